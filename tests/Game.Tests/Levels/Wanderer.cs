using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Levels;

/// <summary>A player without any plan: touches whatever is there, drops things where they may or may not belong, leaves and comes back.</summary>
public sealed class Wanderer(BuiltLevel game, int seed)
{
    private readonly Random _random = new(seed);

    private ScriptedPlayer Player => game.Player;

    public void Play(int touches)
    {
        for (int i = 0; i < touches && !game.IsOver; i++)
        {
            Player.Wait(_random.NextSingle());
            if (!game.IsOver && !game.IsInLevel)
                game.Restart(); // They went home.
            if (!game.IsOver && !(_random.Next(2) == 0 && game.Listen()))
                Act();
        }

        CloseAll();
    }

    /// <summary>Settings, the shop and whatever else lies over the level. What can't be closed this way must end by itself.</summary>
    private void CloseAll()
    {
        for (int i = 0; i < 20 && !game.IsOver && Player.FindTouchable("HintButton") == null; i++)
        {
            if (!game.IsInLevel)
                game.Restart();
            else if (!game.Listen())
                BackKey.Press();
            Player.Wait(1);
        }
    }

    private void Act()
    {
        switch (_random.Next(100))
        {
            case < 50:
                Player.Tap(AnyButton());
                break;
            case < 75 when AnyThing() is { } thing:
                Player.Drag(thing, AnyAim());
                break;
            case < 90:
                Player.Drag(AnyButton(), AnyButton());
                break;
            case < 98:
                Player.Tap(Anywhere());
                break;
            default:
                game.Restart(isKilled: _random.Next(2) == 0);
                break;
        }
    }

    private Vector2 Anywhere() => new(_random.NextSingle() * 20 - 10, _random.NextSingle() * 11.25f - 5.625f);

    private Vector2 AnyButton() => Any(Player.App.Scenes.Active.FindAll<Button>().Select(button => button.Node)) ?? Anywhere();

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
        Node node = shown[_random.Next(shown.Length)];
        return Player.TouchPoint(node) ?? node.ToScreen(node.WorldPosition);
    }
}
