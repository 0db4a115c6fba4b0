using Engine;

namespace Korb_Mirel;

/// <summary>Offers new players their welcome coins, until they are collected.</summary>
public sealed class RRMainMenu : PlayerDataView
{
    public Node? WelcomeBonus;
    public CollectEffect? CoinCollectEffect;

    public void CollectCoin()
    {
        WelcomeBonus?.Hide();
        if (Hub.GiveWelcomeCoins())
            CoinCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, DataManager.WelcomeCoins);
    }

    protected override void Draw() => WelcomeBonus?.IsOn = !Hub.gameData.StartingWelcomeBonusClaimed;
}
