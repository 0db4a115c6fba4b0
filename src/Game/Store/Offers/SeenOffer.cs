using Engine;

namespace Korb_Mirel;

/// <summary>
/// Shows a special offer of gold in the store after <see cref="ActionBasedOfferManager"/> has offered it to the player, until it is bought or no longer sold.
/// </summary>
public sealed class SeenOffer : Component
{
    /// <summary>How much gold the offer holds.</summary>
    public int Amount;

    private static DataManager Hub => DataManager.Instance;

    protected override void Created()
    {
        Hub.OnUIUpdate += Draw;
        Draw();
    }

    protected override void Destroyed()
    {
        if (Hub.Exists())
            Hub.OnUIUpdate -= Draw;
    }

    private void Draw() => Node.IsOn = Hub.gameData.behaviourCoinPurchase.offerCoinValueShow.Contains(Amount) && Node.Find<ForSale>() is { IsOffered: true };
}
