using Engine;

namespace Korb_Mirel;

/// <summary>Tells what a newcomer's first coins are for, until they are taken.</summary>
public sealed class RRMainMenu : Component
{
    public Node? WelcomeBonus;
    public CollectEffect? CoinCollectEffect;

    private static DataManager Hub => DataManager.Instance;

    public void CollectCoin()
    {
        WelcomeBonus?.Hide();
        if (Hub.GiveWelcomeCoins())
            CoinCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, DataManager.WelcomeCoins);
    }

    protected override void Enabled() => WelcomeBonus?.IsOn = !Hub.gameData.StartingWelcomeBonusClaimed;
}
