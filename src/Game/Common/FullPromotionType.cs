namespace Korb_Mirel;

/// <summary>The lists of games that can be recommended on a whole page.</summary>
public enum FullPromotionType
{
    LatestGame,
    NewReleaseGame,
    RecommendedGame,
    TrendingGame,
}
