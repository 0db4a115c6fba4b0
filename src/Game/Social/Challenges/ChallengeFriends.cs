using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>A challenge to a friend: to finish a level faster than the sender did. Sent as a document on the server.</summary>
public sealed record ChallengeFriends
{
    private static readonly Dictionary<string, int> _levels = Enumerable.Range(1, PlayerLimits.LastLevel).DistinctBy(SentName).ToDictionary(SentName);

    public string? ChallengeID;
    public float TargetTimer; // The sender's time in seconds.
    public string TargetType = "Level";
    public string TargetName = "";
    public string ChallengeDescription = "Level Challenge";
    public string ChallengerID = "";
    public string ChallengerName = "";
    public int LevelNo;
    public string ChallengeStatus = "Pending";
    public Art? ChallengerImage;

    /// <summary>Whether the player, who has received this challenge, has won it and got the reward. Stays false if the player loses.</summary>
    internal bool IsOver;

    /// <summary>The chapter and number of the level, in the player's language.</summary>
    public string LevelName => NameOf(LevelNo);

    public string TargetTime => UtilityClass.SecondsToHoursFormat((int)TargetTimer);

    /// <summary>Creates a challenge with the player's own time on a level. <see cref="ChallengeFriendsManager.SaveChallenge"/> sends it to a friend.</summary>
    /// <param name="level">The level's number among all levels of the game, from 1.</param>
    /// <param name="seconds">The player's time. It is kept between one second and a day, as the server requires.</param>
    public static ChallengeFriends Make(int level, int seconds)
    {
        UserData player = DataManager.Instance.userData;
        return new ChallengeFriends
        {
            LevelNo = level,
            TargetTimer = Math.Clamp(seconds, 1, PlayerLimits.LongestChallenge),
            TargetName = SentName(level),
            ChallengerID = player.PlayerID,
            ChallengerName = player.NameForOthers(),
        };
    }

    /// <returns>Null if the document isn't a valid challenge.</returns>
    public static ChallengeFriends? Read(Document document)
    {
        IReadOnlyDictionary<string, object?> fields = document.Fields;
        double level = Number("LevelNo"), seconds = Number("TargetTimer");
        if (level is not (>= 1 and <= PlayerLimits.LastLevel) || seconds is not (>= 1 and <= PlayerLimits.LongestChallenge) || !HarbourPlayer.IsId(Text("ChallengerID")))
            return null;
        return new ChallengeFriends
        {
            ChallengeID = document.Id,
            LevelNo = (int)level,
            TargetTimer = (float)seconds,
            TargetName = PlayerText.Line(Text("TargetName")),
            ChallengerID = Text("ChallengerID"),
            ChallengerName = PlayerText.Name(Text("ChallengerName")),
        };

        string Text(string name) => fields.GetValueOrDefault(name) as string ?? "";
        double Number(string name) => fields.GetValueOrDefault(name) as double? ?? 0;
    }

    /// <summary>Translates the name of a level, which is sent in English, into the player's language. An unknown name is returned as it is.</summary>
    /// <param name="sentName">The <see cref="TargetName"/> of a challenge.</param>
    public static string Translate(string sentName) => _levels.TryGetValue(sentName, out int level) ? NameOf(level) : sentName;

    /// <summary>The chapter and number of a level, in the player's language, such as "The Inn at the End of the Ladder · Level 5".</summary>
    /// <param name="level">The level's number among all levels of the game, from 1.</param>
    public static string NameOf(int level) =>
        $"{LocalizationManager.Localize(ChapterInfo.TitleKey(UtilityClass.GetCategoryFromLevelNumber(level)))} · {ChapterInfo.LevelName(level)}";

    private static string SentName(int level)
    {
        EnumLevelCategory chapter = UtilityClass.GetCategoryFromLevelNumber(level);
        return $"{UtilityClass.GetLevelCategoryProperName(chapter)} Level {UtilityClass.GetCurrentLevelNumber(chapter, level)}";
    }

    public Dictionary<string, object?> ToFields() => new()
    {
        ["TargetTimer"] = TargetTimer,
        ["TargetType"] = TargetType,
        ["TargetName"] = TargetName,
        ["ChallengeDescription"] = ChallengeDescription,
        ["ChallengerID"] = ChallengerID,
        ["ChallengerName"] = ChallengerName,
        ["LevelNo"] = LevelNo,
        ["ChallengeStatus"] = ChallengeStatus,
    };
}
