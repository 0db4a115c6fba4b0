namespace Korb_Mirel;

/// <summary>The friend's challenge that is being played. It is set before its level is loaded, and ends when the player leaves it.</summary>
public static class CurrentActiveChallenge
{
    public static bool IsInChallenge;

    /// <summary>There is one whenever <see cref="IsInChallenge"/> is set.</summary>
    public static ChallengeFriends? CurrentChallenge;

    /// <summary>It is played once more.</summary>
    public static bool IsRetry;

    /// <summary>The friend's time had passed before the level was done.</summary>
    internal static bool IsTimeOver;

    /// <summary>A challenge that was accepted and never played ends when another level begins.</summary>
    internal static void BeginLevel(int level)
    {
        if (CurrentChallenge != null && CurrentChallenge.LevelNo != level)
            Clear();
        if (!IsInChallenge)
            DataManager.Instance.gameData.LevelBeforeChallenge = 0; // The player goes on from here.
    }

    public static void Clear()
    {
        IsInChallenge = IsRetry = IsTimeOver = false;
        CurrentChallenge = null;
    }
}
