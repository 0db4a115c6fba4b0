using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>
/// A small game that knows how its levels are won. By this, walkthroughs can be made, tests can play all levels, and <see cref="FirstTouchHint"/> can show the
/// first touch, without knowing the game's rules.
/// </summary>
public interface ISolvableGame
{
    /// <summary>Number of the present level, from 1. Of no meaning in games without levels.</summary>
    int Level { get; }

    /// <summary>
    /// Number of levels that <c>workbench stalls check</c> tries to win. 0 for games that are different each time, so that there is nothing to check.
    /// </summary>
    int LevelCount { get; }

    /// <summary>Whether the game is ready for the next touch: nothing moves any more that would disturb it.</summary>
    bool IsReady { get; }

    /// <summary>Begins a level, also one that the player hasn't reached yet.</summary>
    /// <param name="level">From 1.</param>
    void OpenLevel(int level);

    /// <summary>
    /// The touches that win the level from its start; in endless games, those of a careful player. Each is read only when the game is ready for it, so it can
    /// depend on the present state.
    /// </summary>
    IEnumerable<SolutionTouch> Solve();
}

/// <summary>A touch in the solution of a small game: a tap at one place, or a drag through several.</summary>
/// <param name="Find">
/// Returns these places, in units from the middle of the screen. Called when it is time for the touch, as things may move until then.
/// </param>
/// <param name="At">Earliest time of the touch, in seconds after the solution has begun.</param>
public readonly record struct SolutionTouch(Func<Vector2[]> Find, float At = 0)
{
    public SolutionTouch(params Vector2[] way)
        : this(() => way)
    {
    }

    /// <summary>Where to tap, or the places through which to drag, in units from the middle of the screen.</summary>
    public Vector2[] Way => Find();

    /// <summary>A tap on a thing, wherever it is when its time comes.</summary>
    /// <param name="at">Earliest time of the tap, in seconds after the solution has begun.</param>
    public static SolutionTouch Tap(Node thing, float at = 0) => new(() => [thing.ToScreen(thing.WorldPosition)], at);

    /// <summary>A drag that begins where a thing is now.</summary>
    /// <param name="way">World positions through which it leads after that. The finger lifts at the last one.</param>
    public static SolutionTouch Drag(Node thing, params Vector2[] way) => new([thing.ToScreen(thing.WorldPosition), .. way.Select(thing.ToScreen)]);
}
