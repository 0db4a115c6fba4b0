using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The friend's challenge that the player has accepted. Cleared when the player leaves its level, or closes the page on which it starts. Meanwhile,
/// <see cref="GameData"/> keeps the number of the level that the player was playing before; the menu makes it the current one again.
/// </summary>
public static class CurrentActiveChallenge
{
    public static bool IsInChallenge;

    /// <summary>The challenge that is being played. Never null while <see cref="IsInChallenge"/> is true.</summary>
    public static ChallengeFriends? CurrentChallenge;

    /// <summary>Whether the player plays the challenge again after losing it.</summary>
    public static bool IsRetry;

    /// <summary>
    /// Whether the challenge is lost because the player has needed longer for the level than the friend who has sent it. The level has ended then.
    /// </summary>
    internal static bool IsTimeOver;

    private static GameData Data => DataManager.Instance.gameData;

    /// <summary>Loads the level of the challenge from its beginning, and remembers the player's own level.</summary>
    /// <returns>False if there is no challenge, or if another scene is loading.</returns>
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

    /// <summary>
    /// Sets the player's current level back to the one before the challenge. Does nothing if there was none. The menu calls this when it opens, so it also
    /// works after a crash.
    /// </summary>
    public static void Return()
    {
        if (Data.LevelBeforeChallenge == 0)
            return;
        (Data.CurrentLevel, Data.CurrentLevelCategory) = (Data.LevelBeforeChallenge, Data.ChapterBeforeChallenge);
        Data.currentlyPlayingLevel = Data.CurrentLevel;
        Data.LevelBeforeChallenge = 0;
    }

    /// <summary>Clears the challenge if it is for another level than the one that begins.</summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    internal static void BeginLevel(int level)
    {
        if (CurrentChallenge != null && CurrentChallenge.LevelNo != level)
            Clear();
        if (!IsInChallenge)
            Data.LevelBeforeChallenge = 0; // This is an own level, so the player continues from here.
    }

    public static void Clear()
    {
        IsInChallenge = IsRetry = IsTimeOver = false;
        CurrentChallenge = null;
    }
}
