namespace Korb_Mirel;

/// <summary>What the store shows when it opens.</summary>
public enum StorePageID
{
    Coin,
    Key,
    Hint,
    Skip,
    Video,
    OfferPack,
    SilverCoin,
    SilverKey,
    EarnedCoins,
}
