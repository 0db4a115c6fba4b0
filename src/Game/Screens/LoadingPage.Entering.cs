using Zeph;

namespace Korb_Mirel;

// Makes a level the current one before it is loaded, and undoes that if the player cancels.
public sealed partial class LoadingPage
{
    private Action? _undo; // Restores what the current level was before EnterLevel. Called if the player cancels.

    /// <summary>Makes a level the current one, saves that, and loads it. Does nothing while another one is loading.</summary>
    public void EnterLevel(int level)
    {
        if (isLoading)
            return;
        DataManager hub = DataManager.Instance;
        (EnumLevelCategory category, int current, int playing) = (Data.CurrentLevelCategory, Data.CurrentLevel, Data.currentlyPlayingLevel);
        Data.CurrentLevelCategory = UtilityClass.GetCategoryFromLevelNumber(level);
        Action undoInChapter = CreateUndo(hub.levelData[Data.CurrentLevelCategory], UtilityClass.GetCurrentLevelNumberFromCategory(Data.CurrentLevelCategory, level) - 1);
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

    /// <summary>Loads a level that is the current one already.</summary>
    internal void Load(int level)
    {
        LevelNumber = level;
        showLoadingPage(LevelContent.LoadingId(level));
    }

    /// <summary>Cancels the loading, restores the former current level, and returns to the menu. A running download goes on in the background.</summary>
    public void unLoadCurrentLoadingScene()
    {
        _loading?.Stop();
        homeBtn?.Node.Hide();
        _undo?.Invoke();
        DataManager.Instance.SaveLevelData();
        DataManager.Instance.LeaveLevel();
    }

    /// <summary>An action that restores the chapter's current level, and the state of the level at this index, as they are now.</summary>
    private static Action CreateUndo(ChapterProgress? chapter, int index)
    {
        if (chapter == null)
            return () => { };
        (int current, int? state) = (chapter.CurrentLevel, (uint)index < (uint)chapter.LevelState.Length ? chapter.LevelState[index] : null);
        return () =>
        {
            chapter.CurrentLevel = current;
            if (state is { } before)
                chapter.LevelState[index] = before;
        };
    }
}
