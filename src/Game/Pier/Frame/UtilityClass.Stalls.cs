namespace Zeph;

/// <summary>How a small game is played and pays.</summary>
public static partial class UtilityClass
{
    public static bool IsInLifeLeft(int miniGame) => UtilityData.allLifeLeftSatte.Contains(miniGame);

    public static bool IsInTimerState(int miniGame) => UtilityData.allTimerState.Contains(miniGame);

    public static bool IsInGiveCoinsRuntime(int miniGame) => UtilityData.allGiveCoinsRuntime.Contains(miniGame);
}
