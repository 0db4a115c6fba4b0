using Engine;

namespace Korb_Mirel;

/// <summary>Present on the home screen with gold for new players. Shown until they have taken it.</summary>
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
