// Unlocking and completing levels. Methods without a chapter are about the current one.
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const int CountedChapters = 44; // Prices and ranks go by the levels of these chapters. The last three came later.
    private const int NewcomerLevels = 3;

    /// <summary>Whether the player has completed fewer than three levels. Until then there are no offers, gifts or recommendations.</summary>
    public bool IsNewcomer => GetTotalLevelsCompleted() < NewcomerLevels;

    /// <summary>Progress in the current chapter; null if it has no levels yet.</summary>
    private ChapterProgress? CurrentChapter => levelData[gameData.CurrentLevelCategory];

    public void InitializeLevelData()
    {
        levelData = new LevelData();
        SetNewLevelData();
    }

    /// <summary>Called at each start. Fits the arrays of each chapter to its number of levels, and unlocks all levels. Known progress stays.</summary>
    public void SetNewLevelData()
    {
        foreach ((Chapter chapter, ChapterProgress progress) in Chapter.All.Zip(levelData.Chapters))
            FitArrays(chapter.LevelCount, progress);

        Array.Resize(ref levelData.GoldCoinsSpent, UtilityData.totalLevels);

        // Old versions saved 1 for the first level of these chapters, instead of its number through all chapters.
        foreach ((Chapter chapter, ChapterProgress progress) in Chapter.All.Zip(levelData.Chapters).Take(14))
        {
            if (progress.CurrentLevel == 1)
                progress.CurrentLevel = chapter.First;
        }

        SaveLevelData();
    }

    /// <summary>Notes that a level is being played.</summary>
    /// <param name="level">Its number through all chapters.</param>
    public void SetCurrentLevelOnOpen(int level)
    {
        if (CurrentChapter is { } chapter)
        {
            chapter.CurrentLevel = level;
            SetState(chapter.LevelState, NumberInChapter(level), UtilityData.CURRENTLY_PLAYING_STATE);
        }

        SaveLevelData();
        SaveToAccount();
    }

    /// <summary>Marks the current level as completed, and unlocks the next one.</summary>
    public void UpdateLevelStateOnComplete()
    {
        if (CurrentChapter is { } chapter)
        {
            int number = NumberInChapter(gameData.CurrentLevel);
            SetState(chapter.LevelCompleted, number, UtilityData.COMPLETED_STATE);
            SetState(chapter.LevelState, number, UtilityData.COMPLETED_STATE);
            if (number >= 1)
                SetState(chapter.LevelState, number + 1, UtilityData.UNLOCK_STATE);
            chapter.CurrentLevel++;
        }

        SaveLevelData();
    }

    /// <summary>Marks the current level as completed, if the game ended between the end of the level and the save of that.</summary>
    public void RepairLevelState()
    {
        if (CurrentChapter?.CurrentLevel <= gameData.CurrentLevel)
            UpdateLevelStateOnComplete();
    }

    /// <summary>Unlocks the level that the player has just paid for: <c>currentLevelForPurchase</c> of the record.</summary>
    public void EnableLevel()
    {
        int index = NumberInChapter(gameData.currentLevelForPurchase) - 1;
        if (CurrentChapter?.LevelState.ElementAtOrDefault(index) == UtilityData.LOCK_STATE)
            CurrentChapter.LevelState[index] = UtilityData.UNLOCK_STATE;

        SaveLevelData();
        InvokeUIUpdate();
        SaveToAccount();
        OnLevelUnlocked?.Invoke();
    }

    // A help in the current level was paid with a hint, or with gold.
    public void OnHintUsed() => AddHelpSpent(1);

    public void OnCoinUsed(int addCoinUsed) => AddHelpSpent(addCoinUsed);

    public int GetTotalLevelsCompleted() => GetTotalLevelsCompleted(levelData);

    public int GetTotalLevelsCompleted(LevelData Ld) => Enumerable.Range(0, CountedChapters).Sum(chapter => Ld.CompletedIn((EnumLevelCategory)chapter));

    public int GetTotalLevelsCompletedOnyEscapeGame() => GetTotalLevelsCompleted();

    /// <summary>Whether a level is announced but can't be played yet. The name says the opposite. At present this is false for all levels.</summary>
    public bool CheckIsLevelAdded(int level) => false;

    /// <summary>Whether a level can't be played yet, so that nobody can be challenged to it. The name says the opposite.</summary>
    public bool CheckIsLevelAddedChallenge(int level) => !LevelContent.IsAvailable(level);

    private static void FitArrays(int levelCount, ChapterProgress progress)
    {
        Array.Resize(ref progress.LevelState, levelCount);
        for (int i = 0; i < levelCount; i++)
        {
            if (progress.LevelState[i] is 0 or UtilityData.LOCK_STATE)
                progress.LevelState[i] = UtilityData.UNLOCK_STATE;
        }

        Array.Resize(ref progress.LevelCompleted, levelCount);
        Array.Resize(ref progress.LevelStars, levelCount);
        Array.Resize(ref progress.HintSpent, levelCount);
        Array.Resize(ref progress.HintRewardGiven, levelCount);
        Array.Resize(ref progress.LevelSilverCoin, levelCount);
        Array.Resize(ref progress.LevelSilverKey, levelCount);
    }

    /// <summary>Adds to what helps have cost in the current level. The reward for completing the level depends on that. Challenges don't count.</summary>
    private void AddHelpSpent(int amount)
    {
        if (CurrentActiveChallenge.IsInChallenge)
            return;
        int index = NumberInChapter(gameData.CurrentLevel) - 1;
        if (CurrentChapter is { } chapter && (uint)index < (uint)chapter.HintSpent.Length)
            chapter.HintSpent[index] += amount;
        SaveLevelData();
    }

    private int NumberInChapter(int level) => UtilityClass.GetCurrentLevelNumberFromCategory(gameData.CurrentLevelCategory, level);

    /// <summary>Sets the state of a level of the chapter. Ignores numbers that the chapter doesn't have.</summary>
    private static void SetState(int[] states, int number, int state)
    {
        if (number >= 1 && number <= states.Length)
            states[number - 1] = state;
    }
}
