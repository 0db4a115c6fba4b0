// Unlocking and completing levels. Methods without a parameter for the chapter are about the current one.
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const int CountedChapters = 44; // Prices and ranks depend on the completed levels of these chapters. The last three came later.
    private const int NewcomerLevels = 3;

    /// <summary>
    /// Whether the player has completed or skipped fewer than three levels. Until then, the special offer for new players is hidden, and the pages with the
    /// daily gift and with recommendations don't open by themselves.
    /// </summary>
    public bool IsNewcomer => GetTotalLevelsCompleted() < NewcomerLevels;

    /// <summary>
    /// The player's progress in the current chapter, even if its levels are still to come. Null for the values of <see cref="EnumLevelCategory"/> that have no
    /// chapter.
    /// </summary>
    private ChapterProgress? CurrentChapter => levelData[gameData.CurrentLevelCategory];

    public void InitializeLevelData()
    {
        levelData = new LevelData();
        SetNewLevelData();
    }

    /// <summary>
    /// Called at each start. Adapts the saved progress to the present number of levels in each chapter, and unlocks all locked levels. Completed levels stay
    /// completed.
    /// </summary>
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

    /// <summary>Saves that the player is in this level, also in their account.</summary>
    /// <param name="level">The level's number, counted from 1 through all chapters. The level must belong to the current chapter.</param>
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

    /// <summary>Marks the current level as completed, even if it was skipped, unlocks the next one of the chapter, and saves both.</summary>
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

    /// <summary>
    /// Called at the start if the last run of the game has ended after the player had finished a level, but before its result was saved. Marks that level,
    /// <see cref="GameData.CurrentLevel"/>, as completed, unless that was saved.
    /// </summary>
    public void RepairLevelState()
    {
        if (CurrentChapter?.CurrentLevel <= gameData.CurrentLevel)
            UpdateLevelStateOnComplete();
    }

    /// <summary>
    /// Unlocks the level that the player has just paid for, <see cref="GameData.currentLevelForPurchase"/>, saves that, also in their account, and invokes
    /// <see cref="OnLevelUnlocked"/>.
    /// </summary>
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

    // Called when the player has paid for a help in the current level: with a hint, or with gold.
    public void OnHintUsed() => AddHelpSpent(1);

    public void OnCoinUsed(int addCoinUsed) => AddHelpSpent(addCoinUsed);

    public int GetTotalLevelsCompleted() => GetTotalLevelsCompleted(levelData);

    public int GetTotalLevelsCompleted(LevelData Ld) => Enumerable.Range(0, CountedChapters).Sum(chapter => Ld.CompletedIn((EnumLevelCategory)chapter));

    /// <summary>How many levels the player has completed in the first 44 chapters, in spite of the name. Prices in levels depend on it.</summary>
    public int GetTotalLevelsCompletedOnyEscapeGame() => GetTotalLevelsCompleted();

    /// <summary>Whether a level is announced, but can't be played yet. In spite of the name, true means that it is missing. At present always false.</summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    public bool CheckIsLevelAdded(int level) => false;

    /// <summary>
    /// The opposite of <see cref="LevelContent.IsAvailable"/>: whether a level isn't released yet, so that no friend can be challenged to it. In spite of the
    /// name, true means that it is missing.
    /// </summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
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

    /// <summary>
    /// Adds to what the player has spent on helps in the current level. A part of that is given back as gold when the level is completed. In a friend's
    /// challenge, nothing is added.
    /// </summary>
    /// <param name="amount">Gold, or a number of hints: both are added up in the same number.</param>
    private void AddHelpSpent(int amount)
    {
        if (CurrentActiveChallenge.IsInChallenge)
            return;
        int index = NumberInChapter(gameData.CurrentLevel) - 1;
        if (CurrentChapter is { } chapter && index >= 0 && index < chapter.HintSpent.Length)
            chapter.HintSpent[index] += amount;
        SaveLevelData();
    }

    private int NumberInChapter(int level) => UtilityClass.GetCurrentLevelNumberFromCategory(gameData.CurrentLevelCategory, level);

    /// <summary>Sets the state of a level in one of the chapter's arrays. Does nothing if the chapter has no such level.</summary>
    /// <param name="number">The level's number in the chapter, counted from 1.</param>
    /// <param name="state">One of the constants such as <see cref="UtilityData.UNLOCK_STATE"/>.</param>
    private static void SetState(int[] states, int number, int state)
    {
        if (number >= 1 && number <= states.Length)
            states[number - 1] = state;
    }
}
