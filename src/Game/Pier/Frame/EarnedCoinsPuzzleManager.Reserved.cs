using Engine;

namespace Quor_Common;

public sealed partial class EarnedCoinsPuzzleManager
{
    public void Skip() => ShowCoinCollectEffect(2f);

    /// <summary>Pays at once, while the game goes on.</summary>
    public void GiveCoinsRuntime(int coinValue) => Bridge?.AddCoinAtRuntime(coinValue);

    public bool reduceCoinCount(int coinValue, int PuzzleId) => Bridge?.ReduceCoun(coinValue, PuzzleId) ?? false;

    public void LoadIntertitialAds(int level) => Bridge?.LoadIntertitialAds(level);

    public void MiniGamePurchase(string productId) => Bridge?.MiniGamePurchase(productId);

    public void PurchaseLocalizationText(string productId, Label text) => Bridge?.PurchaseLocalizationText(productId, text);

    public int GetStarCount() => Bridge?.GetStarCount() ?? 0;

    public void LoadCommonRewardedAd() => Bridge?.LoadCommonRewardedAd();

    public void AddCustomStringToSaveData(string customValue)
    {
        if (Record.customSave.Contains(customValue))
            return;
        Record.customSave.Add(customValue);
        Save();
    }

    public void RemoveCustomStringFromSaveData(string customValue)
    {
        if (Record.customSave.Remove(customValue))
            Save();
    }
}
