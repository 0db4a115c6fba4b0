using Zeph;

namespace Korb_Mirel;

/// <summary>The first step of the road into a level, from wherever it is chosen.</summary>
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
}
