using Engine;

namespace Korb_Mirel;

/// <summary>On the shelf for the player alone: an offer that they have been shown and haven't taken since.</summary>
public sealed class SeenOffer : Component
{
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

    private void Draw() => Node.IsOn = Hub.gameData.behaviourCoinPurchase.offerCoinValueShow.Contains(Amount);
}
