namespace Korb_Mirel;

/// <summary>
/// The pages of the store. The first five sell one kind of thing each. OfferPack: passes for free help; SilverCoin and SilverKey: exchange of silver;
/// EarnedCoins: presents between friends.
/// </summary>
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
