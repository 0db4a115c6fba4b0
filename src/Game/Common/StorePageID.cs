namespace Korb_Mirel;

/// <summary>The pages of the store. Each sells one kind of thing.</summary>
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
