using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The studio's emblem, with which every run of the game begins.</summary>
public sealed class MirelAnimation : Component
{
    public Label? versionText;

    private static GameData Data => DataManager.Instance.gameData;

    public void LoadMainScene() => Scenes.Load(UtilityData.newMainMenuSceneName);

    protected override void Started()
    {
        UpdateUi();
        SetPromotion();
        Data.PlayerSessionCount++;
        DataManager.Instance.SaveGameData();
    }

    private void UpdateUi() => versionText?.Text = $"{UtilityClass.GetBundleVersionCode()}";

    /// <summary>New games are announced after so many starts, until the last announcement was made.</summary>
    private static void SetPromotion()
    {
        if (Data.newPromotionScenarioCompleted != UtilityData.NewlastPromotionIndex)
            Data.afterfirstdayScenarioAppOpenClose++;
    }
}
