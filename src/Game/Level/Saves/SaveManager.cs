using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// The progress of the level that is being played. Whoever changes a record saves it at once. Only the level's own waits for the end of
/// the frame: one touch changes it in many steps, and a game that is killed between two of them would find what never was.
/// What may reach the disk, and when, is told in SaveManager.Visits.cs.
/// </summary>
public static partial class SaveManager
{
    private const string MiniGames = "Earned Coins";

    private static (string File, LevelData Record)? _changed; // Since the last frame.

    public static LevelData LevelData = new();
    public static LevelTimerData LevelTimerData = new();
    public static LevelHintData LevelHintData = new();
    public static LevelSpotDifference LevelSpotDifference = new();
    public static LevelHiddenGameHintData LevelHiddenGameHintData = new();
    public static LevelSilverManagerData LevelSilverManagerData = new();
    public static EarnedCoinsPuzzleManagerData EarnedCoinsPuzzleManagerData = new();

    public static void SaveLevelData(string folderName, string levelName)
    {
        if (_owner != Owner(folderName, levelName) || !MaySave(folderName)) // Never one level's progress into another's file.
            return;
        (string File, LevelData Record) changed = (FileOf(folderName, $"{levelName}_Data"), LevelData);
        if (_changed == changed)
            return;
        WriteChanged();
        _changed = changed;
        App.Current.Settled += WriteChanged;
    }

    public static void SaveTimerData(string folderName) => Save(folderName, "LevelTimerData", LevelTimerData, "Level Timer Data");

    public static void SaveHintData(string folderName) => Save(folderName, "LevelHintData", LevelHintData, "Level Hint Data");

    public static void SaveSpotDifferenceData(string folderName) =>
        Save(folderName, "LevelSpotDiffData", LevelSpotDifference, "Level Spot Difference Data");

    public static void SaveHiddenGameHintData(string folderName) =>
        Save(folderName, "LevelHiddenGameData", LevelHiddenGameHintData, "Hidden Game Hint Data");

    public static void SaveSilverManagerData(string folderName) =>
        Save(folderName, "LevelSilverManagerData", LevelSilverManagerData, "Silver Manager Data");

    public static void SaveEarnedCoinsPuzzleData(string fileName)
    {
        if (!CurrentActiveChallenge.IsInChallenge)
            Write($"{MiniGames}/{fileName}_Data.json", EarnedCoinsPuzzleManagerData, "Earned Coins Puzzle Data");
    }

    public static void LoadLevelData(string folderName, string levelName)
    {
        if (IsInMemoryOnly || _owner == Owner(folderName, levelName))
            return; // The open level's record is in memory, and never older than its file.
        WriteChanged();
        bool isNew = Load(folderName, $"{levelName}_Data", ref LevelData, "Level Data");
        Own(folderName, levelName);
        if (isNew)
            SaveLevelData(folderName, levelName);
    }

    public static void LoadTimerData(string folderName)
    {
        if (Load(folderName, "LevelTimerData", ref LevelTimerData, "Level Timer Data"))
            SaveTimerData(folderName);
    }

    public static void LoadHintData(string folderName)
    {
        if (Load(folderName, "LevelHintData", ref LevelHintData, "Level Hint Data"))
            SaveHintData(folderName);
    }

    public static void LoadSpotDifferenceData(string folderName)
    {
        if (Load(folderName, "LevelSpotDiffData", ref LevelSpotDifference, "Level Spot Difference Data"))
            SaveSpotDifferenceData(folderName);
    }

    public static void LoadHiddenGameHintData(string folderName)
    {
        if (Load(folderName, "LevelHiddenGameData", ref LevelHiddenGameHintData, "Hidden Game Hint Data"))
            SaveHiddenGameHintData(folderName);
    }

    public static void LoadSilverManagerData(string folderName)
    {
        if (Load(folderName, "LevelSilverManagerData", ref LevelSilverManagerData, "Silver Manager Data"))
            SaveSilverManagerData(folderName);
    }

    public static void LoadEarnedCoinsPuzzleState(string fileName)
    {
        if (!CurrentActiveChallenge.IsInChallenge
            && Read($"{MiniGames}/{fileName}_Data.json", ref EarnedCoinsPuzzleManagerData, "Earned Coins Puzzle Data"))
            SaveEarnedCoinsPuzzleData(fileName);
    }

    /// <summary>Where a small game would go on. The one that is being played keeps its record.</summary>
    public static int PlaceIn(string fileName)
    {
        var record = new EarnedCoinsPuzzleManagerData();
        Read($"{MiniGames}/{fileName}_Data.json", ref record, "Earned Coins Puzzle Data");
        return record.currentPuzzleState;
    }

    private static string FileOf(string folder, string name) => $"{folder}/{folder}_{name}.json";

    private static void WriteChanged()
    {
        if (_changed is not var (file, record))
            return;
        _changed = null;
        App.Current.Settled -= WriteChanged;
        Write(file, record, "Level Data");
    }

    private static bool MaySave(string folder) => !IsInMemoryOnly && !HasEnded && Directory.Exists(Path.Combine(BaseDataManager.Saves.Path, folder));

    private static void Save<T>(string folder, string name, T record, string what)
    {
        if (MaySave(folder))
            Write(FileOf(folder, name), record, what);
    }

    /// <returns>Whether there was nothing to read, so that a new record has begun.</returns>
    private static bool Load<T>(string folder, string name, ref T record, string what) where T : new() =>
        !IsInMemoryOnly && Read(FileOf(folder, name), ref record, what);

    private static void Write<T>(string file, T record, string what)
    {
        try
        {
            if (!BaseDataManager.Saves.IsReadOnly)
                Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(BaseDataManager.Saves.Path, file))!);
            BaseDataManager.Saves.Save(file, record);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"{file} couldn't be saved: {trouble.Message}");
            BaseQuorCommonClass.ShowDebugText($"Failed To Save {what} ERROR : {trouble.Message}", "#FF0000", 2);
        }
    }

    /// <summary>One that can't be read is kept aside, and its level begins anew: never with what another level left here.</summary>
    private static bool Read<T>(string file, ref T record, string what) where T : new()
    {
        RecordFate fate = BaseDataManager.Saves.Load(file, ref record);
        if (fate is RecordFate.Read or RecordFate.Restored)
            return false;
        if (fate == RecordFate.Lost)
            BaseQuorCommonClass.ShowDebugText($"Failed To Load {what} ERROR : the file is damaged", "#FF0000", 2);
        record = new T();
        return true;
    }
}
