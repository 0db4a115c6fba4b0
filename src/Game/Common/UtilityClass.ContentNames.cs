namespace Zeph;

/// <summary>Where the content of a level is found.</summary>
public static partial class UtilityClass
{
    public static string GetCurrentSceneName(int level) => $"{UtilityData.sceneName}{level}";

    /// <summary>Removes the texts that older versions fetched beside a level.</summary>
    public static void DeleteLocalizationFiles(int level)
    {
        string path = Path.Combine(
            Engine.App.Current.Settings.SaveFolder, UtilityData.LOCALIZATION_FOLDER, $"{UtilityData.LOCALIZATION_FILE_NAME}{level}");
        if (File.Exists(path))
            File.Delete(path);
    }

    public static string GetQuorAddressableKeyForLevel(int level) => $"Assets/Quor/Level {level}/Scenes/Quor_{level}.tamber";

    public static string GetQuorAddressableBundleName(int level) => $"quor1level{level}_scenes_all.bundle";

    public static bool CheckIsCurrentIsOfflineSendedData(int level) => UtilityData.offlineLevels.Contains(level);
}
