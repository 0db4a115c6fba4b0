namespace Quor_Common;

// Deletes progress.
public static partial class SaveManager
{
    /// <summary>Replaces the progress in a level with an empty record, and saves that.</summary>
    /// <param name="folderName">Name of the level's chapter, which is also that of the folder with its files.</param>
    /// <param name="levelName">See <see cref="BaseLevelManager.CurrentLevelName"/>.</param>
    public static void InitializeLevelSaveData(string folderName, string levelName)
    {
        EndOpening();
        LevelData = new LevelData();
        SetOwner(folderName, levelName);
        SaveLevelData(folderName, levelName);
    }

    /// <summary>
    /// Deletes a level's progress and time, and which hints were shown. Silver that was taken stays taken, and a spot-the-difference game that was won stays
    /// won. Also empties the record in memory, so call this only for the level that is open. Does nothing in a friend's challenge.
    /// </summary>
    /// <param name="folderName">Name of the level's chapter, which is also that of the folder with its files.</param>
    /// <param name="levelName">See <see cref="BaseLevelManager.CurrentLevelName"/>.</param>
    public static void ResetLevelData(string folderName, string levelName)
    {
        if (IsInMemoryOnly)
            return;
        InitializeLevelSaveData(folderName, levelName);
        ResetLevelTimer(folderName, levelName);
        ResetLevelHintData(folderName, levelName);
        ResetHiddenGameHintData(folderName, levelName);
    }

    public static void ResetLevelTimer(string folderName, string levelName)
    {
        LoadTimerData(folderName);
        RemoveFirst(LevelTimerData.JSONLevelTimer, entry => entry.key == levelName);
        SaveTimerData(folderName);
    }

    public static void ResetLevelHintData(string folderName, string levelName)
    {
        LoadHintData(folderName);
        RemoveFirst(LevelHintData.JSONShownHint, entry => entry.key == levelName);
        SaveHintData(folderName);
    }

    public static void ResetHiddenGameHintData(string folderName, string levelName)
    {
        LoadHiddenGameHintData(folderName);
        RemoveFirst(LevelHiddenGameHintData.JSONShownHint, entry => entry.key == levelName);
        SaveHiddenGameHintData(folderName);
    }

    public static void ResetLevelSilverManagerData(string folderName, string levelName)
    {
        LoadSilverManagerData(folderName);
        RemoveFirst(LevelSilverManagerData.JSONCoins, entry => entry.key == levelName);
        RemoveFirst(LevelSilverManagerData.JSONKeys, entry => entry.key == levelName);
        SaveSilverManagerData(folderName);
    }

    private static void RemoveFirst<T>(List<T> entries, Predicate<T> matches)
    {
        int index = entries.FindIndex(matches);
        if (index >= 0)
            entries.RemoveAt(index);
    }
}
