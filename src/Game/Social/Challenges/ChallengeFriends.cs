using System.Globalization;
using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>A friend's time on a level, to be beaten.</summary>
public sealed record ChallengeFriends
{
    public const int LastLevel = 940, LongestTime = 86_400;

    private static readonly Dictionary<string, int> _levels = Enumerable.Range(1, LastLevel).DistinctBy(SentName).ToDictionary(SentName);

    public string? ChallengeID;
    public float TargetTimer; // Seconds.
    public string TargetType = "Level";
    public string TargetName = "";
    public string ChallengeDescription = "Level Challenge";
    public string ChallengerID = "";
    public string ChallengerName = "";
    public int LevelNo;
    public string ChallengeStatus = "Pending";
    public Art? ChallengerImage;

    /// <summary>The player is done with it, and a victory is paid.</summary>
    internal bool IsOver;

    /// <summary>As the player's language says it, whatever words the sender's game has sent.</summary>
    public string LevelName => NameOf(LevelNo);

    public string TargetTime => UtilityClass.SecondsToHoursFormat((int)TargetTimer);

    /// <summary>With the player's own time on a level.</summary>
    public static ChallengeFriends Make(int level, int seconds)
    {
        UserData player = DataManager.Instance.userData;
        return new ChallengeFriends
        {
            LevelNo = level,
            TargetTimer = Math.Clamp(seconds, 1, LongestTime),
            TargetName = SentName(level),
            ChallengerID = player.PlayerID,
            ChallengerName = player.PlayerUserName,
        };
    }

    /// <returns>Null if no game of ours has sent this.</returns>
    public static ChallengeFriends? Read(Document document)
    {
        IReadOnlyDictionary<string, object?> fields = document.Fields;
        return Number("LevelNo") is >= 1 and <= LastLevel and var level && Number("TargetTimer") is >= 1 and <= LongestTime and var seconds && HarbourPlayer.IsId(Text("ChallengerID"))
            ? new ChallengeFriends
            {
                ChallengeID = document.Id,
                LevelNo = (int)level,
                TargetTimer = (float)seconds,
                TargetName = PlayerText.Line(Text("TargetName")),
                ChallengerID = Text("ChallengerID"),
                ChallengerName = PlayerText.Name(Text("ChallengerName")),
            }
            : null;

        string Text(string name) => fields.GetValueOrDefault(name) as string ?? "";
        double Number(string name) => fields.GetValueOrDefault(name) as double? ?? 0;
    }

    /// <param name="sentName">The <see cref="TargetName"/> of a challenge, which is the same for all players.</param>
    /// <returns>The same in the player's language.</returns>
    public static string Translate(string sentName) => _levels.TryGetValue(sentName, out int level) ? NameOf(level) : sentName;

    public static string NameOf(int level)
    {
        EnumLevelCategory chapter = UtilityClass.GetCategoryFromLevelNumber(level);
        string number = UtilityClass.GetCurrentLevelNumber(chapter, level).ToString(CultureInfo.InvariantCulture);
        return $"{LocalizationManager.Localize(ChapterLook.TitleKey(chapter))} · {LocalizationManager.Localize("Result_Level", number)}";
    }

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
