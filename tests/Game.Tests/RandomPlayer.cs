using System.Numerics;
using Engine;

namespace Game.Tests;

/// <summary>
/// Plays by random touches, drags, keys and restarts. What was touched least so far is touched first. Each seed gives another play, which is always the same.
/// </summary>
public abstract class RandomPlayer(TestGame game, int seed)
{
    private const int Tries = 12; // How many objects are tried, as some are covered by others.

    private readonly Dictionary<string, int> _touched = [];

    protected Random Random { get; } = new(seed);
    protected ScriptedPlayer Player => game.Player;

    public virtual void Play(int touches)
    {
        for (int i = 0; i < touches; i++)
        {
            Player.Wait(Random.NextSingle());
            if (Player.App.HasQuit)
                game.Restart(isKilled: false);
            else
                Act();
        }
    }

    /// <summary>Does one random thing.</summary>
    protected virtual void Act()
    {
        switch (Random.Next(100))
        {
            case < 70:
                Player.Tap(AnyTouchable());
                break;
            case < 80:
                Player.Drag(AnyTouchable(), Random.Next(2) == 0 ? AnyTouchable() : Anywhere());
                break;
            case < 88:
                Player.Tap(Anywhere());
                break;
            case < 91:
                Player.Wheel(Anywhere(), Random.Next(-5, 6));
                break;
            case < 95:
                Player.Type("Äb 7");
                Player.Press(Key.Enter);
                break;
            case < 99:
                Player.Press(Key.Escape);
                break;
            default:
                game.Restart(isKilled: Random.Next(2) == 0);
                break;
        }
    }

    /// <summary>A random place on the screen.</summary>
    protected Vector2 Anywhere() => new Vector2(Random.NextSingle() - 0.5f, Random.NextSingle() - 0.5f) * Player.App.Screen.Size / Screen.CanvasPerUnit;

    /// <summary>A place where a touch reaches one of the objects that were touched least so far, or any place if there is none.</summary>
    protected Vector2 AnyTouchable()
    {
        foreach (Node node in Player.Touchable().OrderBy(node => (_touched.GetValueOrDefault($"{node}"), Random.Next())).Take(Tries))
        {
            _touched[$"{node}"] = _touched.GetValueOrDefault($"{node}") + 1;
            if (Player.TouchPoint(node) is { } place)
                return place;
        }

        return Anywhere();
    }
}
