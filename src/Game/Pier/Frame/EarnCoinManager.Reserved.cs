using Engine;

namespace Korb_Mirel;

public sealed partial class EarnCoinManager
{
    public override void LoadIntertitialAds(int levelIndex) => ShowInterstitial(levelIndex, Game == 16 ? 2 : 3);

    public override void ShowResetPurchasePanel() => timerPurchasePanel?.Show();

    public override void MiniGamePurchase(string purchaseId) => Shop.PurchaseProduct(purchaseId);

    public override void PurchaseLocalizationText(string purchaseId, Label text)
    {
        if (Shop.ReturnProductPrice(purchaseId) is { } price)
            text.Text = price;
    }

    public override void AddCoinAndAnimateRuntime(int coinValue) => PayAtOnce(coinValue, giveCoinsEffectRuntime);

    public override bool CoinReduce(int coinValue, int PuzzleID) => reduceCoinCount(coinValue, PuzzleID);

    public override int GetStarCount() => Data.TotalStarCount;
}
