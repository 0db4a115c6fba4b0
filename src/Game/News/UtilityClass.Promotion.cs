using Korb_Mirel;

namespace Zeph;

public static partial class UtilityClass
{
    public static void FullPromotionReset()
    {
        DataManager.Instance.gameData.newPromotionIndex = 0;
        DataManager.Instance.gameData.newPromotionScenarioCompleted = 0;
        DataManager.Instance.SaveGameData();
    }
}
