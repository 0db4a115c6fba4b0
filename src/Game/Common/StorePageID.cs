namespace Korb_Mirel;

/// <summary>
/// The pages of the store. Coin, Key, Hint, Skip and Video sell only that; a "video" is a walkthrough, a page that shows how a level is solved. OfferPack:
/// passes for free help; SilverCoin and SilverKey: exchange of silver; EarnedCoins: presents between friends.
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
