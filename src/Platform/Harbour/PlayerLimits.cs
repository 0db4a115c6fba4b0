namespace Platform;

/// <summary>Limits of what games send to the server on which players meet. Games keep to them, and the server refuses anything else.</summary>
public static class PlayerLimits
{
    /// <summary>The highest number of a level, counted from 1 through all chapters.</summary>
    public const int LastLevel = 940;

    /// <summary>Leaderboards only take times that are longer than this, in milliseconds, because nobody can finish a level so fast.</summary>
    public const int ImpossibleLevelTime = 60_000;

    /// <summary>The longest time in seconds that a challenge can give a friend for a level.</summary>
    public const int LongestChallenge = 86_400;

    /// <summary>How many pictures there are from which players choose that of their profile.</summary>
    public const int Avatars = 16;

    /// <summary>How many characters the code has by which a player's other machine gets the same account.</summary>
    public const int AccessCodeLength = 8;
}
