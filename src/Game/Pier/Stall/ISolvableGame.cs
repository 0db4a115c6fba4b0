using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>
/// A small game that knows how its levels are won. The glove that shows the first touch, the films, and the check that plays every
/// level all ask here, so none of them knows any rules.
/// </summary>
public interface ISolvableGame
{
    /// <summary>As the player counts them, from 1.</summary>
    int Level { get; }

    /// <summary>How many there are before they come again. A game without levels has 0.</summary>
    int LevelCount { get; }

    /// <summary>Nothing moves that the next touch should wait for.</summary>
    bool IsReady { get; }

    void OpenLevel(int level);

    /// <summary>The touches that win the level from its beginning. Each is asked for when the game is ready for it.</summary>
    IEnumerable<SolutionTouch> Solve();
}

/// <summary>One touch: a tap at one place, or a drag through several.</summary>
/// <param name="Find">Asked when the touch comes, as things may move until then.</param>
/// <param name="At">Seconds after the level's beginning, where it must wait for its moment.</param>
public readonly record struct SolutionTouch(Func<Vector2[]> Find, float At = 0)
{
    public SolutionTouch(params Vector2[] way)
        : this(() => way)
    {
    }

    /// <summary>Places on the screen, in units.</summary>
    public Vector2[] Way => Find();

    public static SolutionTouch Tap(Node thing, float at = 0) => new(() => [thing.ToScreen(thing.WorldPosition)], at);

    /// <summary>Places in the thing's world.</summary>
    public static SolutionTouch Drag(Node thing, params Vector2[] way) => new([thing.ToScreen(thing.WorldPosition), .. way.Select(thing.ToScreen)]);
}
