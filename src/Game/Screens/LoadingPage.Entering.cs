using Zeph;

namespace Korb_Mirel;

// Makes a level the player's current one before it is loaded, and undoes that if the player cancels the loading.
public sealed partial class LoadingPage
{
    private Action? _undo; // Makes the former level the current one again. Called if the player cancels.

    /// <summary>Makes a level the player's current one, saves that, and loads it. Does nothing if something is being loaded.</summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    public void EnterLevel(int level)
    {
        if (isLoading)
            return;
        DataManager hub = DataManager.Instance;
        (EnumLevelCategory category, int current, int playing) = (Data.CurrentLevelCategory, Data.CurrentLevel, Data.currentlyPlayingLevel);
        Data.CurrentLevelCategory = UtilityClass.GetCategoryFromLevelNumber(level);
        int index = UtilityClass.GetCurrentLevelNumberFromCategory(Data.CurrentLevelCategory, level) - 1;
        Action undoInChapter = CreateUndo(hub.levelData[Data.CurrentLevelCategory], index);
        _undo = () =>
        {
            undoInChapter();
            (Data.CurrentLevelCategory, Data.CurrentLevel, Data.currentlyPlayingLevel) = (category, current, playing);
        };
        hub.SetCurrentLevelOnOpen(level);
        Data.CurrentLevel = level;
        Data.currentlyPlayingLevel = level;
        Data.isPlayerInLevel = 1;
        UtilityClass.CheckPromotionForEnterLevels();
        hub.SaveGameData();
        hub.InvokeUIUpdate();
        UtilityData.rewardedIntertitialAdsShowInLevelLoading = true;
        Load(level);
    }

    /// <summary>Loads a level that was made the player's current one before.</summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    internal void Load(int level)
    {
        LevelNumber = level;
        showLoadingPage(LevelContent.LoadingId(level));
    }

    /// <summary>
    /// Cancels the loading and returns to the menu. The former level is the player's current one again. A download that has begun continues in the background.
    /// </summary>
    public void unLoadCurrentLoadingScene()
    {
        _loading?.Stop();
        homeBtn?.Node.Hide();
        _undo?.Invoke();
        DataManager.Instance.SaveLevelData();
        DataManager.Instance.LeaveLevel();
    }

    /// <summary>Returns an action that restores what <see cref="EnterLevel"/> changes in a chapter: its current level, and the state of one level.</summary>
    /// <param name="chapter">The player's progress in the chapter. Null: the action does nothing.</param>
    /// <param name="index">Index of that level within the chapter, counted from 0.</param>
    private static Action CreateUndo(ChapterProgress? chapter, int index)
    {
        if (chapter == null)
            return () => { };
        (int current, int? state) = (chapter.CurrentLevel, index >= 0 && index < chapter.LevelState.Length ? chapter.LevelState[index] : null);
        return () =>
        {
            chapter.CurrentLevel = current;
            if (state is { } before)
                chapter.LevelState[index] = before;
        };
    }
}
