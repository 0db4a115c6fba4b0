using Korb_Mirel;

namespace Zeph;

/// <summary>When other games are recommended.</summary>
public static partial class UtilityClass
{
    /// <summary>How many pictures there are of each kind.</summary>
    public static int FullPromotionData(int type) => (FullPromotionType)type switch
    {
        FullPromotionType.LatestGame => 16,
        FullPromotionType.NewReleaseGame => 5,
        FullPromotionType.RecommendedGame => 23,
        FullPromotionType.TrendingGame => 28,
        _ => 0,
    };

    public static void FullPromotionReset()
    {
        DataManager.Instance.gameData.newPromotionIndex = 0;
        DataManager.Instance.gameData.newPromotionScenarioCompleted = 0;
        DataManager.Instance.SaveGameData();
    }
}
