using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// Loads and saves the player's progress in levels. Records are written at once, except <see cref="LevelData"/>: one touch changes it in many steps, so it is
/// written at the end of the frame.
/// </summary>
public static partial class SaveManager
{
    private const string MiniGames = "Earned Coins";

    private static (string File, LevelData Record)? _unsaved; // To be written at the end of this frame.

    public static LevelData LevelData = new();
    public static LevelTimerData LevelTimerData = new();
    public static LevelHintData LevelHintData = new();
    public static LevelSpotDifference LevelSpotDifference = new();
    public static LevelHiddenGameHintData LevelHiddenGameHintData = new();
    public static LevelSilverManagerData LevelSilverManagerData = new();
    public static EarnedCoinsPuzzleManagerData EarnedCoinsPuzzleManagerData = new();

    public static void SaveLevelData(string folderName, string levelName)
    {
        if (_owner != Owner(folderName, levelName) || !CanSave) // LevelData may belong to another level, and mustn't get into this one's file.
            return;
        (string File, LevelData Record) unsaved = (ProgressFile(folderName, levelName), LevelData);
        if (_unsaved == unsaved)
            return;
        WriteUnsaved();
        _unsaved = unsaved;
        App.Current.FrameUpdated += WriteUnsaved;
    }

    // The records that all levels of a chapter share. folderName is the chapter's name: see BaseLevelManager.GetFolderName.
    public static void SaveTimerData(string folderName) => Save(folderName, "LevelTimerData", LevelTimerData);

    public static void SaveHintData(string folderName) => Save(folderName, "LevelHintData", LevelHintData);

    public static void SaveSpotDifferenceData(string folderName) => Save(folderName, "LevelSpotDiffData", LevelSpotDifference);

    public static void SaveHiddenGameHintData(string folderName) => Save(folderName, "LevelHiddenGameData", LevelHiddenGameHintData);

    public static void SaveSilverManagerData(string folderName) => Save(folderName, "LevelSilverManagerData", LevelSilverManagerData);

    public static void SaveEarnedCoinsPuzzleData(string fileName)
    {
        if (!CurrentActiveChallenge.IsInChallenge)
            BaseDataManager.Saves.Save(MiniGameFile(fileName), EarnedCoinsPuzzleManagerData);
    }

    public static void LoadLevelData(string folderName, string levelName)
    {
        if (IsInMemoryOnly || _owner == Owner(folderName, levelName))
            return; // LevelData is this level's already, and never older than the file.
        WriteUnsaved();
        bool isNew = Load(folderName, $"{levelName}_Data", ref LevelData, "Level Data");
        SetOwner(folderName, levelName);
        if (isNew)
            SaveLevelData(folderName, levelName);
    }

    public static void LoadTimerData(string folderName) => LoadOrCreate(folderName, "LevelTimerData", ref LevelTimerData, "Level Timer Data");

    public static void LoadHintData(string folderName) => LoadOrCreate(folderName, "LevelHintData", ref LevelHintData, "Level Hint Data");

    public static void LoadSpotDifferenceData(string folderName) =>
        LoadOrCreate(folderName, "LevelSpotDiffData", ref LevelSpotDifference, "Level Spot Difference Data");

    public static void LoadHiddenGameHintData(string folderName) =>
        LoadOrCreate(folderName, "LevelHiddenGameData", ref LevelHiddenGameHintData, "Hidden Game Hint Data");

    public static void LoadSilverManagerData(string folderName) =>
        LoadOrCreate(folderName, "LevelSilverManagerData", ref LevelSilverManagerData, "Silver Manager Data");

    public static void LoadEarnedCoinsPuzzleState(string fileName)
    {
        if (!CurrentActiveChallenge.IsInChallenge
            && Read(MiniGameFile(fileName), ref EarnedCoinsPuzzleManagerData, "Earned Coins Puzzle Data"))
            SaveEarnedCoinsPuzzleData(fileName);
    }

    /// <summary>
    /// Returns which level the player has reached in a small game; each game decides whether it counts from 0 or 1. 0 if nothing was saved.
    /// <see cref="EarnedCoinsPuzzleManagerData"/> doesn't change.
    /// </summary>
    /// <param name="fileName">See <see cref="EarnedCoinsPuzzleManager.CurrentPuzzleName"/>.</param>
    public static int ReadMiniGameState(string fileName)
    {
        var record = new EarnedCoinsPuzzleManagerData();
        Read(MiniGameFile(fileName), ref record, "Earned Coins Puzzle Data");
        return record.currentPuzzleState;
    }

    private static string MiniGameFile(string fileName) => $"{MiniGames}/{fileName}_Data.json";

    private static string ProgressFile(string folder, string level) => FileOf(folder, $"{level}_Data");

    private static string FileOf(string folder, string name) => $"{folder}/{folder}_{name}.json";

    private static void WriteUnsaved()
    {
        if (IsInOpening || _unsaved is not var (file, record))
            return;
        _unsaved = null;
        App.Current.FrameUpdated -= WriteUnsaved;
        BaseDataManager.Saves.Save(file, record);
    }

    private static bool CanSave => !IsInMemoryOnly && !HasEnded;

    private static void Save<T>(string folder, string name, T record)
    {
        if (CanSave)
            BaseDataManager.Saves.Save(FileOf(folder, name), record);
    }

    private static void LoadOrCreate<T>(string folder, string name, ref T record, string title) where T : new()
    {
        if (Load(folder, name, ref record, title))
            Save(folder, name, record);
    }

    /// <returns>True if there was no readable file, and the record is a new one.</returns>
    private static bool Load<T>(string folder, string name, ref T record, string title) where T : new() =>
        !IsInMemoryOnly && Read(FileOf(folder, name), ref record, title);

    /// <summary>
    /// Reads a record. If there is no file, or it is damaged, the record becomes an empty one, so that nothing of another level stays in it. Damaged files are
    /// kept under another name.
    /// </summary>
    /// <param name="file">Path within the folder of saved games.</param>
    /// <param name="title">What the record is called in messages for authors.</param>
    /// <returns>True if the record has become an empty one.</returns>
    private static bool Read<T>(string file, ref T record, string title) where T : new()
    {
        RecordFate fate = BaseDataManager.Saves.Load(file, ref record);
        if (fate is RecordFate.Read or RecordFate.Restored)
            return false;
        if (fate == RecordFate.Lost)
            BaseQuorCommonClass.ShowDebugText($"Failed To Load {title} ERROR : the file is damaged", "#FF0000", 2);
        record = new T();
        return true;
    }
}
