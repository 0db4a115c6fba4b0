namespace Quor_Common;

public static partial class SaveManager
{
    // Replace a record with an empty one, and save that. The records of a chapter lose the entries of all its levels.
    public static void InitializeLevelTimerData(string folderName)
    {
        LevelTimerData = new LevelTimerData();
        SaveTimerData(folderName);
    }

    public static void InitializeLevelHintData(string folderName)
    {
        LevelHintData = new LevelHintData();
        SaveHintData(folderName);
    }

    public static void InitializeLevelSpotDifferenceData(string folderName)
    {
        LevelSpotDifference = new LevelSpotDifference();
        SaveSpotDifferenceData(folderName);
    }

    public static void InitializeLevelHiddenGameHintData(string folderName)
    {
        LevelHiddenGameHintData = new LevelHiddenGameHintData();
        SaveHiddenGameHintData(folderName);
    }

    public static void InitializeLevelSilverManagerData(string folderName)
    {
        LevelSilverManagerData = new LevelSilverManagerData();
        SaveSilverManagerData(folderName);
    }

    public static void InitializeEarnedCoinsPuzzleData(string fileName)
    {
        EarnedCoinsPuzzleManagerData = new EarnedCoinsPuzzleManagerData();
        SaveEarnedCoinsPuzzleData(fileName);
    }

    /// <summary>Forgets that the level's game with two pictures that differ was won. Only in memory; the file stays as it is.</summary>
    public static void ResetSpotDifference(string folderName, string levelName)
    {
        LoadSpotDifferenceData(folderName);
        LevelSpotDifference.JSONSpotDifference.Remove(levelName);
    }
}
