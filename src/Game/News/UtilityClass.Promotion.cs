using Korb_Mirel;

namespace Zeph;

public static partial class UtilityClass
{
    /// <summary>
    /// Restarts the schedule that decides when <see cref="NewReleasePage"/> opens, such as at every third start of the game. Called when the server announces a
    /// newer chapter or small game.
    /// </summary>
    public static void FullPromotionReset()
    {
        DataManager.Instance.gameData.newPromotionIndex = 0;
        DataManager.Instance.gameData.newPromotionScenarioCompleted = 0;
        DataManager.Instance.gameData.afterfirstdayScenarioAppOpenClose = 0; // The schedule counts starts of the game by this field.
        DataManager.Instance.SaveGameData();
    }

    /// <summary>
    /// Counts that the player enters a level, if the schedule that decides when <see cref="NewReleasePage"/> opens is at a step that depends on it. The caller
    /// must save <see cref="GameData"/> afterwards.
    /// </summary>
    public static void CheckPromotionForEnterLevels()
    {
        GameData data = DataManager.Instance.gameData;
        if (!DataManager.HasAnnouncement)
            return;
        if (data.promotionCondition == "110")
        {
            if (data.numOfTimeAppClose < data.promotionNormallyGoToLevel)
                return;
            data.promotionNormallyGoToLevel++;
        }

        int last = data.newPromotionIndex == 1 ? UtilityData.newPromotionAppClose_10
            : data.promotionCondition == "111" ? UtilityData.newPromotionAppClose_6 : -1;
        if (data.promotionNormallyGoToLevel <= last)
            data.promotionNormallyGoToLevel++;
    }
}
