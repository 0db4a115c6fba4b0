using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Levels;

/// <summary>Drops things where they may or may not belong, and hears people out half of the time.</summary>
internal sealed class RandomLevelPlayer(BuiltLevel game, int seed) : RandomPlayer(game, seed)
{
    /// <summary>They went home, or switched the game off.</summary>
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

    /// <summary>Settings, the shop and whatever else lies over the level. What can't be closed this way must end by itself.</summary>
    private void CloseAll()
    {
        Player.Wait(1); // What the last touch has asked for may still be on its way.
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
            Player.Drag(thing, AnyAim());
        else
            base.Act();
    }

    /// <summary>Out of the tray.</summary>
    private Vector2? AnyThing() => Any(game.Level.InventoryObjectManager!.InventoryObject.Select(thing => Player.FindTouchable(thing.Name)).OfType<Node>());

    /// <summary>Where any thing still belongs.</summary>
    private Vector2 AnyAim() => Any(game.Level.AnimationManager!.Animations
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
