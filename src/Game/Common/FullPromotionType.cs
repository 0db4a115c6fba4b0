namespace Korb_Mirel;

/// <summary>The four lists from which the menu recommends chapters and small games of this game.</summary>
public enum FullPromotionType
{
    LatestGame,
    NewReleaseGame,
    RecommendedGame,
    TrendingGame,
}
