using System.Text.RegularExpressions;
using Korb_Mirel;

namespace Zeph;

/// <summary>Where the content of a level is found.</summary>
public static partial class UtilityClass
{
    public static string GetQuorAddressableKeyForLevel(int level) => $"Assets/Quor/Level {level}/Scenes/Quor_{level}.tamber";

    public static string GetQuorLevelTextKey(int level) => $"Assets/Quor/Level {level}/Localization/Quor 1 Level {level}.csv";

    public static string GetQuorAddressableBundleName(int level) => $"quor1level{level}_scenes_all.bundle";

    /// <summary>Older content, which is still removed from players' machines.</summary>
    public static string GetTheAddressableKeyForLevel(int level) => $"Assets/Orvn/Level {level}/Scenes/Orvn_{level}.tamber";

    /// <summary>That of a level and all before it, the newest first; those that come with the game are left out.</summary>
    public static List<string> GenerateDecreasingAndFilteredLevelNames(int startLevel) =>
        [.. Enumerable.Range(1, Math.Max(0, startLevel)).Reverse().Except(UtilityData.offlineLevels).Select(GetTheAddressableKeyForLevel)];

    public static string LevelAddressableBundleName(int level) => $"level{level}_assets_all";

    public static string GetTheAddressableKeyForMiniGame(int game) =>
        $"Assets/Quor/Earned Coins/Earned Coins P{game}/Scenes/Quor_EarnedCoins_P{game}.tamber";

    public static string GetCurrentSceneName(int level) => $"{UtilityData.sceneName}{level}";

    /// <summary>Whether the level that is being played came with the game.</summary>
    public static bool CheckIsCurrentIsOffline(int level) => UtilityData.offlineLevels.Contains(DataManager.Instance.gameData.CurrentLevel);

    public static bool CheckIsCurrentIsOfflineSendedData(int level) => UtilityData.offlineLevels.Contains(level);

    /// <summary>The 32 characters that end the path of a stored bundle, or nothing.</summary>
    public static string ExtractIdentifier(string path) => BundleIdentifier().Match(path) is { Success: true } match ? match.Groups[1].Value : "";

    /// <summary>Removes the texts that were downloaded for a level.</summary>
    public static void DeleteLocalizationFiles(int level)
    {
        string path = Path.Combine(
            Engine.App.Current.Settings.SaveFolder, UtilityData.LOCALIZATION_FOLDER, $"{UtilityData.LOCALIZATION_FILE_NAME}{level}");
        if (File.Exists(path))
            File.Delete(path);
    }

    [GeneratedRegex(@"/(\w{32})$")]
    private static partial Regex BundleIdentifier();
}
