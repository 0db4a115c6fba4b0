// What differs between the small games, and how long players have to wait for the next lives. The games' numbers are those of SmallGame.
using Korb_Mirel;

namespace Zeph;

public static partial class UtilityClass
{
    /// <summary>Whether a game is one of those that need lives, which are filled up each day.</summary>
    /// <param name="miniGame">See <see cref="Korb_Mirel.SmallGame.Number"/>.</param>
    public static bool IsInLifeLeft(int miniGame) => UtilityData.allLifeLeftSatte.Contains(miniGame);

    /// <summary>Whether a game is one of those that can only be played for some time each day.</summary>
    /// <param name="miniGame">See <see cref="Korb_Mirel.SmallGame.Number"/>.</param>
    public static bool IsInTimerState(int miniGame) => UtilityData.allTimerState.Contains(miniGame);

    /// <summary>Whether a game is one of those that pay stars while they go on, not only for a completed level.</summary>
    /// <param name="miniGame">See <see cref="Korb_Mirel.SmallGame.Number"/>.</param>
    public static bool IsInGiveCoinsRuntime(int miniGame) => UtilityData.allGiveCoinsRuntime.Contains(miniGame);

    /// <summary>
    /// Returns how many seconds are left until the lives for small games are refilled, a day after the last time. 0 if that is over, or if they were never
    /// refilled.
    /// </summary>
    /// <param name="stamp">The record with the time of the last refill.</param>
    public static int CalculateTimeLeftRetSeconds(LifeLeft stamp) => (int)LeftOfDay(stamp.StartTime).TotalSeconds;

    /// <summary>
    /// Returns how many seconds are left until the play time for small games is refilled, a day after the last time. 0 if that is over, or if it was never
    /// refilled.
    /// </summary>
    /// <param name="stamp">The record with the time of the last refill.</param>
    public static int CalculateTimeLeftRetSeconds(MemoryGameTimeData stamp) => (int)LeftOfDay(stamp.StartTime).TotalSeconds;
}
