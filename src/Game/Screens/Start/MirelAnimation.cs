using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The studio's emblem, with which every run of the game begins.</summary>
public sealed class MirelAnimation : Component
{
    public Label? versionText;

    private static GameData Data => DataManager.Instance.gameData;

    /// <summary>To the menu, or first to what a level has brought, if the game ended before that was seen.</summary>
    public void LoadMainScene()
    {
        if (!Data.IsResultDue)
        {
            Scenes.Load(UtilityData.newMainMenuSceneName);
            return;
        }

        Data.CurrentLevelCategory = UtilityClass.GetCategoryFromLevelNumber(Data.CurrentLevel);
        DataManager.Instance.MakeUpForLevelState();
        DataManager.Instance.LoadResult();
    }

    public void UpdateUi() => versionText?.Text = $"{UtilityClass.GetBundleVersionCode()}";

    protected override void Started()
    {
        DataManager.Instance.SignInSilently();
        UpdateUi();
        SetPromotion();
        UtilityData.brightnessCheck = Data.Brightness <= GameData.AsPainted;
        Data.PlayerSessionCount++;
        DataManager.Instance.SaveGameData();
    }

    /// <summary>New games are announced after so many starts, until the last announcement was made.</summary>
    private static void SetPromotion()
    {
        if (Data.newPromotionScenarioCompleted != UtilityData.NewlastPromotionIndex)
            Data.afterfirstdayScenarioAppOpenClose++;
    }
}
