using Engine;

namespace Korb_Mirel;

/// <summary>A gift for sand dollars, once in a visit. Whoever has bought one is offered the next better price step.</summary>
public sealed class PremiumGift : Component
{
    public GiftKind Kind;

    /// <summary>Minutes are offered twice, and counted apart.</summary>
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

    /// <summary>It was given, and is counted in the same save.</summary>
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

        Hub.Afterwards(Node.Hide);
    }

    protected override void Created() => Node.IsOn = Kind.IsOfUse();

    protected override void Enabled() => Offer?.Step = Bought;
}
