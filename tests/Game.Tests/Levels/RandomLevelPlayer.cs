using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Levels;

/// <summary>Plays a level by random touches. It also drops things on objects that need some, and leads dialogues on half of the time.</summary>
internal sealed class RandomLevelPlayer(BuiltLevel game, int seed) : RandomPlayer(game, seed)
{
    /// <summary>Whether a touch has led out of the level or ended the game.</summary>
    private bool IsAway => !game.IsInLevel || Player.App.HasQuit;

    public override void Play(int touches)
    {
        for (int i = 0; i < touches && !game.IsOver; i++)
        {
            Player.Wait(Random.NextSingle());
            if (!game.IsOver && IsAway)
                game.Restart();
            if (!game.IsOver && !(Random.Next(2) == 0 && game.ReadNextLine()))
                Act();
        }

        CloseAll();
    }

    /// <summary>Closes the settings, the store and whatever else lies over the level, until hints can be asked for.</summary>
    private void CloseAll()
    {
        Player.Wait(1); // What the last touch opens may still be loading.
        for (int i = 0; i < 20 && !game.IsOver && (IsAway || Player.FindTouchable("HintButton") == null); i++)
        {
            if (IsAway)
                game.Restart();
            else if (!game.ReadNextLine())
                BackKey.Press();
            Player.Wait(1);
        }
    }

    protected override void Act()
    {
        if (Random.Next(4) == 0 && AnyThing() is { } thing)
            Player.Drag(thing, AnyTarget());
        else
            base.Act();
    }

    /// <summary>Where a random thing in the inventory is, or null if there is none.</summary>
    private Vector2? AnyThing() => Any(game.Level.InventoryObjectManager!.InventoryObject.Select(thing => Player.FindTouchable(thing.Name)).OfType<Node>());

    /// <summary>Where a random object is that still needs a thing, or any place if none is shown.</summary>
    private Vector2 AnyTarget() => Any(game.Level.AnimationManager!.Animations
        .Where(animation => !animation.IsDone && animation.AnimationTypes.Exists(step => step.AnimationTriggerType == AnimationTriggerType.DragDrop))
        .Select(animation => animation.AnimationsControllerScript!.Node)) ?? Anywhere();

    private Vector2? Any(IEnumerable<Node> nodes)
    {
        Node[] shown = [.. nodes.Where(node => node.IsShown)];
        if (shown.Length == 0)
            return null;
        Node node = shown[Random.Next(shown.Length)];
        return Player.TouchPoint(node) ?? node.ToScreen(node.WorldPosition);
    }
}
