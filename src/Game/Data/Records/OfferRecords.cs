using Engine;

namespace Korb_Mirel;

/// <summary>What the player has bought and was offered. The store chooses its next offer by that.</summary>
[Savable]
public sealed class BehaviourCoinPurchase
{
    public bool oneTimeShowOfferPurchased; // Whether the last purchase of gold may still lead to an offer.
    public List<int> coinValue = []; // Amounts that were bought at the usual price.
    public List<int> offerCoinValueShow = []; // Amounts that are being offered.
    public List<int> offerCoinValueForApproximate = []; // Amounts that were offered, and aren't offered again before all others.
    public int currentPurchaseCoin; // The amount that was bought last.
    public int ShowCountCoin; // How many offers the last purchase has led to.
    public bool oneTimeShowOfferKey; // From here on, the same for keys.
    public List<int> keyValue = [];
    public List<int> offerKeyValue = [];
    public List<int> offerKeyValuePurchased = [];
    public int currentPurchaseKey;
    public int ShowCountKey;
}

/// <summary>Which game is shown next in one place for recommended games: its list, and the position in each list.</summary>
[Savable]
public sealed class GamePromotion
{
    public FullPromotionType currentType;
    public int currentIndexLatestGame;
    public int currentIndexNewReleaseGame;
    public int currentIndexRecommendedGame;
    public int currentIndexTrendingGame;
}

/// <summary>The player's ratings of all chapters: a digit for each, from 1 to 5 stars, or 0 if it isn't rated.</summary>
[Savable]
public sealed class RatingValues
{
    public string rating_1_50 = "";
    public string rating_51_100 = "";
    public string rating_101_150 = "";
}

/// <summary>The player's rating of one chapter.</summary>
[Savable]
public sealed class RatingData
{
    public int Chapter;
    public int StarCount;
}
