using Zeph;

namespace Korb_Mirel;

/// <summary>The first step of the road into a level, from wherever it is chosen, and the last one out of it.</summary>
public sealed partial class DataManager
{
    /// <summary>Remembers the level as the one that is being played, and leads there. A second press changes nothing.</summary>
    public void EnterLevel(int level, LoadingPage loading)
    {
        if (LoadingPage.isLoading)
            return;
        GiveWelcomeCoins(); // Who hasn't taken them from the menu needs them all the same.
        (EnumLevelCategory category, int current, int playing) = (gameData.CurrentLevelCategory, gameData.CurrentLevel, gameData.currentlyPlayingLevel);
        gameData.CurrentLevelCategory = UtilityClass.GetCategoryFromLevelNumber(level);
        (int inChapter, int state) = (CurrentChapter?.CurrentLevel ?? 0, CurrentChapter?.LevelState.ElementAtOrDefault(NumberInChapter(level) - 1) ?? 0);
        loading.Undo = () =>
        {
            if (CurrentChapter is { } chapter)
            {
                chapter.CurrentLevel = inChapter;
                Put(chapter.LevelState, NumberInChapter(level), state);
            }

            (gameData.CurrentLevelCategory, gameData.CurrentLevel, gameData.currentlyPlayingLevel) = (category, current, playing);
        };
        SetCurrentLevelOnOpen(level);
        gameData.CurrentLevel = level;
        gameData.currentlyPlayingLevel = level;
        gameData.isPlayerInLevel = 1;
        UtilityClass.CheckPromotionForEnterLevels();
        SaveGameData();
        InvokeUIUpdate();
        loading.LevelNumber = level;
        UtilityData.rewardedIntertitialAdsShowInLevelLoading = true;
        loading.showLoadingPage(LevelContent.LoadingId(level));
    }

    /// <summary>Should the page not come, the menu does: nobody is left in a level that is over.</summary>
    public void LoadResult() => Scenes.Load(UtilityData.congratulationPage).Done += load =>
    {
        if (load.HasFailed)
            LeaveLevel();
    };

    /// <summary>The level didn't open, and the player gives up: they are where they were before.</summary>
    /// <param name="undo">Takes back what entering it has changed.</param>
    public void LeaveUnopenedLevel(Action? undo)
    {
        undo?.Invoke();
        SaveLevelData();
        LeaveLevel();
    }
}
