using Engine;

namespace Quor_Common;

public sealed partial class QuorEarnCoinManager
{
    public void AddCoinAtRuntime(int coinValue) => Manager?.AddCoinAndAnimateRuntime(coinValue);

    public bool ReduceCoun(int coinValue, int PuzzleID) => Manager?.CoinReduce(coinValue, PuzzleID) ?? false;

    public void LoadIntertitialAds(int level) => Manager?.LoadIntertitialAds(level);

    public void MiniGamePurchase(string productId) => Manager?.MiniGamePurchase(productId);

    public void PurchaseLocalizationText(string productId, Label text) => Manager?.PurchaseLocalizationText(productId, text);

    public int GetStarCount() => Manager?.GetStarCount() ?? 0;

    public void LoadCommonRewardedAd() => Manager?.LoadCommonRewardedAd();
}
