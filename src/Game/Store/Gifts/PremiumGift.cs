using Engine;

namespace Korb_Mirel;

/// <summary>
/// A gift of the daily basket that is bought with play money, once in each visit to the menu. Each purchase raises the price of the next one, up to that of the
/// last product in its <see cref="Offer"/>.
/// </summary>
public sealed class PremiumGift : Component
{
    public GiftKind Kind;

    /// <summary>True for the second of the two offers of playing time in mini-games, false for the first. Their purchases are counted separately.</summary>
    public bool IsSecond;

    public ForSale? Offer;

    private static DataManager Hub => DataManager.Instance;

    private int Bought => Kind switch
    {
        GiftKind.Gold => Hub.gameData.DailyGiftCoinPurchaseCount,
        GiftKind.Keys => Hub.gameData.DailyGiftKeyPurchaseCount,
        GiftKind.Lives => Hub.gameData.DailyGiftLifePurchaseCount,
        _ => IsSecond ? Hub.gameData.DailyGiftTimer2PurchaseCount : Hub.gameData.DailyGiftTimer1PurchaseCount,
    };

    /// <summary>Counts a purchase, and hides the offer. Call this in the same <see cref="DataManager.SaveTogether"/> that gives the gift.</summary>
    public void Take()
    {
        switch (Kind)
        {
            case GiftKind.Gold: Hub.DailyGiftPurchaseCoin(); break;
            case GiftKind.Keys: Hub.DailyGiftPurchaseKey(); break;
            case GiftKind.Lives: Hub.DailyGiftPurchaseLife(); break;
            case GiftKind.Minutes when IsSecond: Hub.DailyGiftPurchaseTimer2(); break;
            case GiftKind.Minutes: Hub.DailyGiftPurchaseTimer1(); break;
        }

        Hub.AfterSave(Node.Hide);
    }

    protected override void Created() => Node.IsOn = Kind.IsOfUse();

    protected override void Enabled() => Offer?.ProductIndex = Bought;
}
