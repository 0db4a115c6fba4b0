using Korb_Mirel;

namespace Zeph;

/// <summary>
/// What the whole game agrees on: names, amounts, times, switches and addresses, and the small facts that pages leave for each other
/// while the game runs (UtilityData.Run.cs). Nothing of it is saved.
/// </summary>
public static partial class UtilityData
{
    // Scenes.
    public const string sceneName = "Quor_"; // A level's number follows.
    public const string popSceneName = "PopUpScene";
    public const string newMainMenuSceneName = "NewMainMenu";
    public const string newMainMenu = newMainMenuSceneName;
    public const string chatSceneName = "ChatSystem";
    public const string congratulationPage = "CongratulationPage";
    public const string MirelAnimationPage = "MirelAnimation";

    // Clips, sound groups and text sheets.
    public const string maincontainerCsv = "Quor_Common";

    // Files in the player's folder, and in the player's account.
    public const string onlineSaveFileName = "OrvaneSavedFile";
    public const string onlineLevelDataSaveFileName = "QuorvaleLevelDataSaveFile";
    public const string LOCALIZATION_FOLDER = "Localization";
    public const string LOCALIZATION_FILE_NAME = "localization_assetbundle_level_"; // A level's number follows.

    // The states of a level as plain numbers: see LevelState.
    public const int UNLOCK_STATE = (int)LevelState.UNLOCK_STATE;
    public const int LOCK_STATE = (int)LevelState.LOCK_STATE;
    public const int COMPLETED_STATE = (int)LevelState.COMPLETED_STATE;
    public const int CURRENTLY_PLAYING_STATE = (int)LevelState.CURRENTLY_PLAYING_STATE;
    public const int RESUME_STATE = (int)LevelState.RESUME_STATE;

    // What the loading page is asked for.
    public const int LOADLEVELONLINEID = 2;
    public const int LOADLEVELOFFLINEID = 3;
    public const int LOADPUZZLEID = 1; // A small game on top of the menu.
    public const int LOADEARNEDCOINSCUSTOMGAME = 4; // One that was downloaded, in place of the menu.

    // Chapters and levels.
    public const EnumLevelCategory CurrentCategory = EnumLevelCategory.Quor37; // The game always opens on this one.
    public const int totalLevels = 1000; // Room for levels to come.
    public static int[] offlineLevels = [716]; // They come with the game; all others are downloaded.
    public static List<EnumLevelCategory> newCategory = [];

    /// <summary>Their buttons count on from the first part.</summary>
    public static List<ChapterDataPart> partTwoChapters =
    [
        new() { levelCategory = EnumLevelCategory.Quor3, startLevel = 27, endLevel = 50 },
        new() { levelCategory = EnumLevelCategory.Quor5, startLevel = 20, endLevel = 35 },
        new() { levelCategory = EnumLevelCategory.Quor18, startLevel = 16, endLevel = 35 },
        new() { levelCategory = EnumLevelCategory.Quor30, startLevel = 11, endLevel = 20 },
    ];

    public const string analytics_type = "TYPE";
}
