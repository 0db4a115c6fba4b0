using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using Korb_Mirel;
using SkiaSharp;

namespace Zeph;

// Members that must keep their names and aren't used yet. Move one to the file of its subject when it gets used.
public static partial class UtilityClass
{
    public static bool IsComingSoonLevel(int currentLevel) => currentLevel > UtilityData.comingSoon;

    /// <summary>Whether the player's current level is installed with the game. The parameter isn't used.</summary>
    public static bool CheckIsCurrentIsOffline(int level) => UtilityData.offlineLevels.Contains(DataManager.Instance.gameData.CurrentLevel);

    /// <summary>Whether the chapter is the second part of another.</summary>
    public static bool IsCategoryAvailable(EnumLevelCategory categoryToFind) => GetChapterData(categoryToFind) != null;

    public static string GetQuorLevelTextKey(int level) => $"Assets/Quor/Level {level}/Localization/Quor 1 Level {level}.csv";

    /// <summary>Returns the name that a level had in old versions of the game, whose downloads are still deleted.</summary>
    public static string GetTheAddressableKeyForLevel(int level) => $"Assets/Orvn/Level {level}/Scenes/Orvn_{level}.tamber";

    /// <summary>
    /// Returns the names of <see cref="GetTheAddressableKeyForLevel"/> for a level and all earlier ones, from the last to the first. Levels that are installed
    /// with the game are left out.
    /// </summary>
    public static List<string> GenerateDecreasingAndFilteredLevelNames(int startLevel) =>
        [.. Enumerable.Range(1, Math.Max(0, startLevel)).Reverse().Except(UtilityData.offlineLevels).Select(GetTheAddressableKeyForLevel)];

    public static string LevelAddressableBundleName(int level) => $"level{level}_assets_all";

    public static string GetTheAddressableKeyForMiniGame(int game) =>
        $"Assets/Quor/Earned Coins/Earned Coins P{game}/Scenes/Quor_EarnedCoins_P{game}.tamber";

    /// <summary>The identifier of 32 characters that ends the path of a stored bundle, or an empty text.</summary>
    public static string ExtractIdentifier(string path) => BundleIdentifier().Match(path) is { Success: true } match ? match.Groups[1].Value : "";

    [GeneratedRegex(@"/(\w{32})$")]
    private static partial Regex BundleIdentifier();

    public static bool IsInternetConnected() => IsConnectedToInternet();

    public static int CalculateKey(int level, int levelsPerKey) => levelsPerKey == 0 ? 1 : (level - 1) / levelsPerKey + 1;

    public static int GetRandomSilverCoinRewardValue() => App.Current.Random.Next(25, 50);

    public static bool CheckPuzzleUpdate(string downloadedVersion) =>
        DataManager.Instance.gameData.DailyPuzzleVersion < int.Parse(downloadedVersion, System.Globalization.CultureInfo.InvariantCulture);

    public static AnimationClip? FindAnimation(Animator animator, string name) => animator.Clip(name);

    /// <summary>Makes a picture that can be drawn from one that was downloaded.</summary>
    public static Art TextureToSprite(SKImage texture) => new("", texture);

    public static void SetAlpha(CanvasGroup? group, float alpha) => group?.Alpha = alpha;

    public static int[]? GetLevelStateArrayLevelState(EnumLevelCategory category, LevelData levelData) => levelData[category]?.LevelState;

    public static int[]? GetLevelStateArrayLevelStars(EnumLevelCategory category, LevelData levelData) => levelData[category]?.LevelStars;

    public static int[]? GetLevelStateArrayLevelCompleted(EnumLevelCategory category, LevelData levelData) => levelData[category]?.LevelCompleted;

    public static int GetCurrentLevelFromCategoryValue(EnumLevelCategory category, LevelData levelData) => levelData[category]?.CurrentLevel ?? 1;

    public static bool CheckIsChapterAvailable(EnumLevelCategory category, LevelData levelData) => Chapter.Of(category) is { Released: > 0 };

    public static bool CheckIsLevelAvailable(EnumLevelCategory category, int level, LevelData levelData) => !DataManager.Instance.CheckIsLevelAdded(level);

    public static int NoOfLevelsCompleted(int[] numbers) => numbers.Count(state => state == UtilityData.COMPLETED_STATE);

    /// <summary>Marks the levels as completed that are completed in another copy of the player's progress. Doesn't save: the caller does.</summary>
    public static void ChangeQuorLevelState(LevelData loaded)
    {
        foreach ((ChapterProgress own, ChapterProgress other) in DataManager.Instance.levelData.Chapters.Zip(loaded.Chapters))
        {
            for (int i = 0; i < Math.Min(own.LevelCompleted.Length, other.LevelCompleted.Length); i++)
            {
                if (other.LevelCompleted[i] == UtilityData.COMPLETED_STATE)
                    own.LevelCompleted[i] = UtilityData.COMPLETED_STATE;
            }
        }
    }

    /// <summary>
    /// Marks the levels in the target as completed that are so in the other array, and returns the target. Does nothing if the lengths differ.
    /// </summary>
    public static int[] GainLevelComplete(int[] current, int[] target) =>
        Merge(current, target, (mine, theirs) => mine == UtilityData.COMPLETED_STATE ? mine : theirs);

    /// <summary>
    /// Copies the states of levels into the target, and returns the target. Levels that the player is in become merely unlocked. Does nothing if the lengths
    /// differ.
    /// </summary>
    public static int[] GainLevelState(int[] current, int[] target) => Merge(current, target, (mine, _) => mine switch
    {
        UtilityData.UNLOCK_STATE or UtilityData.CURRENTLY_PLAYING_STATE or UtilityData.RESUME_STATE => UtilityData.UNLOCK_STATE,
        UtilityData.COMPLETED_STATE => UtilityData.COMPLETED_STATE,
        _ => UtilityData.LOCK_STATE,
    });

    public static int[] GainWalkthroughComplete(int[] current, int[] target) => Merge(current, target, (mine, theirs) => mine == 1 ? 1 : theirs);

    private static int[] Merge(int[] current, int[] target, Func<int, int, int> choose)
    {
        if (current.Length == target.Length)
        {
            for (int i = 0; i < target.Length; i++)
                target[i] = choose(current[i], target[i]);
        }

        return target;
    }

    /// <summary>How many pictures there are for a <see cref="FullPromotionType"/>.</summary>
    public static int FullPromotionData(int type) => (FullPromotionType)type switch
    {
        FullPromotionType.LatestGame => 16,
        FullPromotionType.NewReleaseGame => 5,
        FullPromotionType.RecommendedGame => 23,
        FullPromotionType.TrendingGame => 28,
        _ => 0,
    };

    public static bool CheckCharacters(string text, string part) => text.Contains(part, StringComparison.Ordinal);

    public static string ReplaceFirstCharacter(string text, string replacement)
    {
        int at = text.IndexOf('0', StringComparison.Ordinal);
        return at < 0 ? text : text[..at] + replacement + text[(at + 1)..];
    }

    /// <summary>Writes a time as in "2d 0h 0m 5s". Leading parts that are zero are left out.</summary>
    public static string FormatTimeLeft(TimeSpan time)
    {
        string text = "";
        if (time.Days > 0)
            text += $"{time.Days}d ";
        if (time.Hours > 0 || time.Days > 0)
            text += $"{time.Hours}h ";
        if (time.Minutes > 0 || time.Hours > 0 || time.Days > 0)
            text += $"{time.Minutes}m ";
        return text + $"{time.Seconds}s";
    }

    /// <summary>Writes the time until the lives for small games are refilled, such as "5:59:59".</summary>
    public static string CalculateTimeLeft(LifeLeft lives)
    {
        TimeSpan left = LeftOfDay(lives.StartTime);
        return left == TimeSpan.Zero ? "00:00:00" : $"{left.Hours}:{left.Minutes}:{left.Seconds}";
    }

    /// <summary>
    /// Asks the server for its time, and calls back with the seconds that are left until a day after the saved time. 0 if the day is over, or if the server
    /// doesn't answer.
    /// </summary>
    public static void CalculateTimeLeftRetSecondsCallBack(QuorTimeSpan stamp, Action<int> callback) =>
        DataManager.Instance.GetServerDateTime(DataManager.ServerTimeAddress, now =>
        {
            DateTime? end = now == DateTime.MinValue ? null : stamp.StartTime?.AddSeconds(UtilityData.TwentyFourHour);
            callback(end > now ? (int)(end.Value - now).TotalSeconds : 0);
        });

    /// <exception cref="FormatException">The text is no such time.</exception>
    public static DateTime stringtoDateTime(string text) => DateTime.ParseExact(text, SavedTime, CultureInfo.InvariantCulture);

    /// <summary>Returns the time from now until an hour of this year; negative if that is over.</summary>
    public static TimeSpan CompareDateTime(int month, int day, int hours) => new DateTime(Now.Year, month, day, hours, 0, 0) - Now;

    public static void StartOffer(int month, int day, int hours)
    {
        DataManager.Instance.gameData.offerTime = datetimeToString(Now + CompareDateTime(month, day, hours));
        DataManager.Instance.SaveGameData();
        OfferCheck();
    }

    public static void OfferCheck()
    {
        bool isTime = DateTime.TryParseExact(
            DataManager.Instance.gameData.offerTime, SavedTime, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime end);
        UtilityData.offerstatus = isTime && end > Now ? 1 : 0;
    }

    public static void SetTimerForDailyPuzzle()
    {
        GameData data = DataManager.Instance.gameData;
        data.inprogress[data.DAILYPUZZLE] = true;
        data.TimerStart[data.DAILYPUZZLE] = Now;
        data.TimerEnd[data.DAILYPUZZLE] = Now.AddHours(24);
        DataManager.Instance.SaveGameData();
        DataManager.Instance.InvokeUIUpdate();
    }

    public static int CalculateTimeLeftRetSeconds(QuorTimeSpan stamp) => (int)LeftOfDay(stamp.StartTime).TotalSeconds;
}
