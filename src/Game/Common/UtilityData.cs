using Korb_Mirel;

namespace Zeph;

/// <summary>Constants for the whole game, and values that one part of it sets and another one reads (UtilityData.Run.cs). Nothing of this is saved.</summary>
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

    // The common text sheet.
    public const string maincontainerCsv = "Quor_Common";

    // Files in the player's folder, and in the player's account.
    public const string onlineSaveFileName = "OrvaneSavedFile";
    public const string onlineLevelDataSaveFileName = "QuorvaleLevelDataSaveFile";
    public const string LOCALIZATION_FOLDER = "Localization";
    public const string LOCALIZATION_FILE_NAME = "localization_assetbundle_level_"; // A level's number follows.

    // The values of LevelState as numbers, as saved games contain them.
    public const int UNLOCK_STATE = (int)LevelState.UNLOCK_STATE;
    public const int LOCK_STATE = (int)LevelState.LOCK_STATE;
    public const int COMPLETED_STATE = (int)LevelState.COMPLETED_STATE;
    public const int CURRENTLY_PLAYING_STATE = (int)LevelState.CURRENTLY_PLAYING_STATE;
    public const int RESUME_STATE = (int)LevelState.RESUME_STATE;

    // Ids that tell LoadingPage.showLoadingPage what to load.
    public const int LOADLEVELONLINEID = 2;
    public const int LOADLEVELOFFLINEID = 3;
    public const int LOADPUZZLEID = 1; // A small game that is installed. It opens on top of the menu.
    public const int LOADEARNEDCOINSCUSTOMGAME = 4; // A small game that is downloaded. It replaces the menu.

    // Chapters and levels.
    public const EnumLevelCategory CurrentCategory = EnumLevelCategory.Quor37; // The current chapter whenever the game starts.
    public const int totalLevels = 1000; // Length of arrays with an entry for each level. There is room for later ones.
    public static int[] offlineLevels = [716]; // The levels that are installed with the game. All others are downloaded.
    public static List<EnumLevelCategory> newCategory = [];

    /// <summary>
    /// The chapters that are the second part of another one, with their level numbers, which continue those of the first part. Players see the same numbers,
    /// except in chapter 30, where they are counted from 1.
    /// </summary>
    public static List<ChapterDataPart> partTwoChapters =
    [
        new() { levelCategory = EnumLevelCategory.Quor3, startLevel = 27, endLevel = 50 },
        new() { levelCategory = EnumLevelCategory.Quor5, startLevel = 20, endLevel = 35 },
        new() { levelCategory = EnumLevelCategory.Quor18, startLevel = 16, endLevel = 35 },
        new() { levelCategory = EnumLevelCategory.Quor30, startLevel = 11, endLevel = 20 },
    ];

    public const string analytics_type = "TYPE";
}
