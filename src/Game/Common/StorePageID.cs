namespace Korb_Mirel;

/// <summary>The pages of the store, one of which is shown first.</summary>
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
