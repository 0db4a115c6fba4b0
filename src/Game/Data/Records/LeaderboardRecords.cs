namespace Korb_Mirel;

/// <summary>A friend's challenge to finish a level within a time, as it comes with the link of an invitation. It is never saved.</summary>
public sealed class ChallengeData
{
    public string ChallengerName = "";
    public string ChallengerID = "";
    public int LevelNumber;
    public int Timer; // Seconds.
}

/// <summary>A player's place and time on a leaderboard.</summary>
public sealed class PlayerData
{
    public string PlayerId { get; set; } = "";
    public string PlayerName { get; set; } = "";
    public int Rank { get; set; }
    public double Score { get; set; }
    public DateTime UpdatedTime { get; set; }
    public object? Metadata { get; set; }
}

public sealed class ScoresResponse
{
    public int Limit { get; set; }
    public int Total { get; set; }
    public List<PlayerData> Results { get; set; } = [];
}
