using Engine;

namespace Korb_Mirel;

/// <summary>Offers that follow what a player buys: amounts that were offered, amounts that were taken, and the one that is running.</summary>
[Savable]
public sealed class BehaviourCoinPurchase
{
    public bool oneTimeShowOfferPurchased;
    public List<int> coinValue = [];
    public List<int> offerCoinValueShow = [];
    public List<int> offerCoinValueForApproximate = [];
    public int currentPurchaseCoin;
    public int ShowCountCoin;
    public bool oneTimeShowOfferKey;
    public List<int> keyValue = [];
    public List<int> offerKeyValue = [];
    public List<int> offerKeyValuePurchased = [];
    public int currentPurchaseKey;
    public int ShowCountKey;
}

/// <summary>Where one place for recommended games has got to in each of its lists.</summary>
[Savable]
public sealed class GamePromotion
{
    public FullPromotionType currentType;
    public int currentIndexLatestGame;
    public int currentIndexNewReleaseGame;
    public int currentIndexRecommendedGame;
    public int currentIndexTrendingGame;
}

/// <summary>The average rating of each chapter, one character for each.</summary>
[Savable]
public sealed class RatingValues
{
    public string rating_1_50 = "";
    public string rating_51_100 = "";
    public string rating_101_150 = "";
}

/// <summary>The player's own rating of a chapter.</summary>
[Savable]
public sealed class RatingData
{
    public int Chapter;
    public int StarCount;
}
