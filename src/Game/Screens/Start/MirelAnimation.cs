using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The animation of the studio's logo, with which the game starts.</summary>
public sealed class MirelAnimation : Component
{
    public Label? versionText;

    private static GameData Data => DataManager.Instance.gameData;

    /// <summary>
    /// Loads the menu. If the last run of the game has ended before the result of a completed level was saved, loads the page with that result instead.
    /// </summary>
    public void LoadMainScene()
    {
        if (!Data.IsResultDue)
        {
            Scenes.Load(UtilityData.newMainMenuSceneName);
            return;
        }

        if (Data.LevelOfResult != 0)
            Data.CurrentLevel = Data.LevelOfResult; // In older saves, the player may have entered another level since.
        Data.CurrentLevelCategory = UtilityClass.GetCategoryFromLevelNumber(Data.CurrentLevel);
        DataManager.Instance.RepairLevelState();
        DataManager.Instance.OpenResultPage();
    }

    public void UpdateUi() => versionText?.Text = $"{UtilityClass.GetBundleVersionCode()}";

    protected override void Started()
    {
        DataManager.Instance.SignInSilently();
        UpdateUi();
        SetPromotion();
        UtilityData.brightnessCheck = Data.Brightness <= GameData.NormalBrightness;
        Data.PlayerSessionCount++;
        DataManager.Instance.SaveGameData();
    }

    /// <summary>Counts this start of the game for the schedules that decide when the page with news is due: see MainMenuPage.Promotion.cs.</summary>
    private static void SetPromotion()
    {
        if (Data.newPromotionScenarioCompleted != UtilityData.NewlastPromotionIndex)
            Data.afterfirstdayScenarioAppOpenClose++;
    }
}
