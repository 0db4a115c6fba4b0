namespace Zeph;

// Names of the scenes and files of levels.
public static partial class UtilityClass
{
    public static string GetCurrentSceneName(int level) => $"{UtilityData.sceneName}{level}";

    /// <summary>Deletes the text file of a level that old versions of the game have downloaded. Does nothing if there is none.</summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    public static void DeleteLocalizationFiles(int level)
    {
        string path = Path.Combine(
            Engine.App.Current.Settings.SaveFolder, UtilityData.LOCALIZATION_FOLDER, $"{UtilityData.LOCALIZATION_FILE_NAME}{level}");
        if (File.Exists(path))
            File.Delete(path);
    }

    public static string GetQuorAddressableKeyForLevel(int level) => $"Assets/Quor/Level {level}/Scenes/Quor_{level}.tamber";

    public static string GetQuorAddressableBundleName(int level) => $"quor1level{level}_scenes_all.bundle";

    /// <summary>Whether a level is installed with the game. All others are downloaded.</summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    public static bool CheckIsCurrentIsOfflineSendedData(int level) => UtilityData.offlineLevels.Contains(level);
}
