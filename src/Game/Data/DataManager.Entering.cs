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
        gameData.CurrentLevelCategory = UtilityClass.GetCategoryFromLevelNumber(level);
        SetCurrentLevelOnOpen(level);
        gameData.CurrentLevel = level;
        gameData.currentlyPlayingLevel = level;
        gameData.isPlayerInLevel = 1;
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
}
