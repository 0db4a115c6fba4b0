using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The friend's challenge that is being played. It is set before its level is loaded, and ends when the player leaves it. Their own game
/// waits meanwhile.
/// </summary>
public static class CurrentActiveChallenge
{
    public static bool IsInChallenge;

    /// <summary>There is one whenever <see cref="IsInChallenge"/> is set.</summary>
    public static ChallengeFriends? CurrentChallenge;

    /// <summary>It is played once more.</summary>
    public static bool IsRetry;

    /// <summary>The friend's time had passed before the level was done.</summary>
    internal static bool IsTimeOver;

    private static GameData Data => DataManager.Instance.gameData;

    /// <summary>Loads its level from the beginning.</summary>
    /// <returns>False if there is none, or the screen is busy with another.</returns>
    public static bool Enter(LoadingPage loading)
    {
        if (LoadingPage.isLoading || !IsInChallenge || CurrentChallenge is not { } challenge)
            return false;
        if (Data.LevelBeforeChallenge == 0)
            (Data.LevelBeforeChallenge, Data.ChapterBeforeChallenge) = (Data.CurrentLevel, Data.CurrentLevelCategory);
        challenge.ChallengeStatus = "Pending";
        IsTimeOver = false;
        Data.CurrentLevelCategory = UtilityClass.GetCategoryFromLevelNumber(challenge.LevelNo);
        Data.CurrentLevel = Data.currentlyPlayingLevel = challenge.LevelNo;
        Data.isPlayerInLevel = 1;
        Quor_Common.SaveManager.ResetAllStaticData();
        loading.Load(challenge.LevelNo);
        return true;
    }

    /// <summary>In the menu the player is where they were before it, even if the game was killed in it.</summary>
    public static void Return()
    {
        if (Data.LevelBeforeChallenge == 0)
            return;
        (Data.CurrentLevel, Data.CurrentLevelCategory) = (Data.LevelBeforeChallenge, Data.ChapterBeforeChallenge);
        Data.currentlyPlayingLevel = Data.CurrentLevel;
        Data.LevelBeforeChallenge = 0;
    }

    /// <summary>A challenge that was accepted and never played ends when another level begins.</summary>
    internal static void BeginLevel(int level)
    {
        if (CurrentChallenge != null && CurrentChallenge.LevelNo != level)
            Clear();
        if (!IsInChallenge)
            Data.LevelBeforeChallenge = 0; // The player goes on from here.
    }

    public static void Clear()
    {
        IsInChallenge = IsRetry = IsTimeOver = false;
        CurrentChallenge = null;
    }
}
