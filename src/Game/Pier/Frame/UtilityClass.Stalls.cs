// What differs between the small games. Their numbers are those of SmallGame.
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
}
