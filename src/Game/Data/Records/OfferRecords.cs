using Engine;

namespace Korb_Mirel;

/// <summary>
/// Which amounts of gold and keys the player has bought, and which special offers they were shown. When they have used up what they have bought,
/// <see cref="ActionBasedOffer"/> offers a similar amount.
/// </summary>
[Savable]
public sealed class BehaviourCoinPurchase
{
    public bool oneTimeShowOfferPurchased; // Whether the last purchase of gold may still lead to a special offer.
    public List<int> coinValue = []; // Amounts of gold that were bought at the usual price.
    public List<int> offerCoinValueShow = []; // Amounts of gold that are being offered now.
    public List<int> offerCoinValueForApproximate = []; // Special offers of gold that were shown twice or bought. Others are offered first.
    public int currentPurchaseCoin; // The amount of gold that was bought last.
    public int ShowCountCoin; // How many special offers were shown since then; 0 again after the second one.
    public bool oneTimeShowOfferKey; // This and the following fields are the same for keys.
    public List<int> keyValue = [];
    public List<int> offerKeyValue = [];
    public List<int> offerKeyValuePurchased = [];
    public int currentPurchaseKey;
    public int ShowCountKey;
}

/// <summary>Which chapter or small game a tile in the menu recommends next: the list that it is taken from, and the next position in each list.</summary>
[Savable]
public sealed class GamePromotion
{
    public FullPromotionType currentType;
    public int currentIndexLatestGame;
    public int currentIndexNewReleaseGame;
    public int currentIndexRecommendedGame;
    public int currentIndexTrendingGame;
}

/// <summary>
/// The player's ratings of all chapters, in three texts for 50 chapters each. Each chapter has a digit: 1 to 5 stars, or 0 if it isn't rated. The texts are
/// empty until the first start is over.
/// </summary>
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
