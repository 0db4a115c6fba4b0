using Zeph;

namespace Korb_Mirel;

/// <summary>The first step of the road into a level, from wherever it is chosen, and the way back if it doesn't open.</summary>
public sealed partial class LoadingPage
{
    private Action? _undo; // Puts the player back to where they were before this road. Once a level has opened, this page is gone, and with it the way back.

    /// <summary>Remembers the level as the one that is being played, and leads there. A second press changes nothing.</summary>
    public void EnterLevel(int level)
    {
        if (isLoading)
            return;
        DataManager hub = DataManager.Instance;
        (EnumLevelCategory category, int current, int playing) = (Data.CurrentLevelCategory, Data.CurrentLevel, Data.currentlyPlayingLevel);
        Data.CurrentLevelCategory = UtilityClass.GetCategoryFromLevelNumber(level);
        Action undoInChapter = UndoOf(hub.levelData[Data.CurrentLevelCategory], UtilityClass.GetCurrentLevelNumberFromCategory(Data.CurrentLevelCategory, level) - 1);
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

    /// <summary>Leads into a level that is the current one already.</summary>
    internal void Load(int level)
    {
        LevelNumber = level;
        showLoadingPage(LevelContent.LoadingId(level));
    }

    /// <summary>What is being downloaded still comes, but doesn't open any more. The player is where they were before.</summary>
    public void unLoadCurrentLoadingScene()
    {
        _road?.Stop();
        homeBtn?.Node.Hide();
        _undo?.Invoke();
        DataManager.Instance.SaveLevelData();
        DataManager.Instance.LeaveLevel();
    }

    private static Action UndoOf(ChapterProgress? chapter, int index)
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
