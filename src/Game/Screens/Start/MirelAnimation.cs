using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The studio's logo, with which every run of the game begins.</summary>
public sealed class MirelAnimation : Component
{
    public Label? versionText;

    private static GameData Data => DataManager.Instance.gameData;

    /// <summary>Loads the menu. If the game had ended after a level before its result was saved, loads the result page first.</summary>
    public void LoadMainScene()
    {
        if (!Data.IsResultDue)
        {
            Scenes.Load(UtilityData.newMainMenuSceneName);
            return;
        }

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

    /// <summary>Counts this start of the game for the schedules that make the news page due (MainMenuPage.Promotion.cs).</summary>
    private static void SetPromotion()
    {
        if (Data.newPromotionScenarioCompleted != UtilityData.NewlastPromotionIndex)
            Data.afterfirstdayScenarioAppOpenClose++;
    }
}
