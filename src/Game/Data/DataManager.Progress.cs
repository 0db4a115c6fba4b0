using Zeph;

namespace Korb_Mirel;

/// <summary>How levels open, and what happens when they are completed. All of it is about the current chapter.</summary>
public sealed partial class DataManager
{
    private const int CountedChapters = 44; // The last three came too late for the totals that prices and ranks go by.
    private const int SomeLevels = 3;

    /// <summary>Offers, gifts and recommendations don't come to them yet.</summary>
    public bool IsNewcomer => GetTotalLevelsCompleted() < SomeLevels;

    /// <summary>Null in a chapter that has no levels yet.</summary>
    private ChapterProgress? CurrentChapter => levelData[gameData.CurrentLevelCategory];

    public void InitializeLevelData()
    {
        levelData = new LevelData();
        SetNewLevelData();
    }

    /// <summary>
    /// At every start: each chapter gets an entry for each of its levels, keeping those that it has, and no level stays locked.
    /// </summary>
    public void SetNewLevelData()
    {
        foreach ((Chapter chapter, ChapterProgress progress) in Chapter.All.Zip(levelData.Chapters))
            FitTo(chapter.LevelCount, progress);

        Array.Resize(ref levelData.GoldCoinsSpent, UtilityData.totalLevels);

        // Old saves counted these chapters from 1.
        foreach ((Chapter chapter, ChapterProgress progress) in Chapter.All.Zip(levelData.Chapters).Take(14))
        {
            if (progress.CurrentLevel == 1)
                progress.CurrentLevel = chapter.First;
        }

        SaveLevelData();
    }

    /// <param name="level">Numbered through all chapters.</param>
    public void SetCurrentLevelOnOpen(int level)
    {
        if (CurrentChapter is { } chapter)
        {
            chapter.CurrentLevel = level;
            Put(chapter.LevelState, NumberInChapter(level), UtilityData.CURRENTLY_PLAYING_STATE);
        }

        SaveLevelData();
        SaveToAccount();
    }

    public void UpdateLevelStateOnComplete()
    {
        if (CurrentChapter is { } chapter)
        {
            int number = NumberInChapter(gameData.CurrentLevel);
            Put(chapter.LevelCompleted, number, UtilityData.COMPLETED_STATE);
            Put(chapter.LevelState, number, UtilityData.COMPLETED_STATE);
            if (number >= 1)
                Put(chapter.LevelState, number + 1, UtilityData.UNLOCK_STATE);
            chapter.CurrentLevel++;
        }

        SaveLevelData();
    }

    /// <summary>For a level whose end was the last that the game could write.</summary>
    public void MakeUpForLevelState()
    {
        if (CurrentChapter?.CurrentLevel <= gameData.CurrentLevel)
            UpdateLevelStateOnComplete();
    }

    /// <summary>Opens the level that was just paid for.</summary>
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

    public void OnHintUsed() => AddHelpSpent(1);

    public void OnCoinUsed(int addCoinUsed) => AddHelpSpent(addCoinUsed);

    public int GetTotalLevelsCompleted() => GetTotalLevelsCompleted(levelData);

    public int GetTotalLevelsCompleted(LevelData Ld) => Enumerable.Range(0, CountedChapters).Sum(chapter => Ld.CompletedIn((EnumLevelCategory)chapter));

    public int GetTotalLevelsCompletedOnyEscapeGame() => GetTotalLevelsCompleted();

    /// <summary>Whether a level was announced and is still to come. There is none at present.</summary>
    public bool CheckIsLevelAdded(int level) => false;

    /// <summary>Whether a level is still to come, so that nobody can be challenged to it.</summary>
    public bool CheckIsLevelAddedChallenge(int level) => !LevelContent.IsHere(level);

    private static void FitTo(int levelCount, ChapterProgress progress)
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

    /// <summary>A level of another chapter has no place here and changes nothing.</summary>
    private static void Put(int[] states, int number, int state)
    {
        if (number >= 1 && number <= states.Length)
            states[number - 1] = state;
    }
}
