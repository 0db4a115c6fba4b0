using Engine;

namespace Quor_Common;

public sealed partial class EarnedCoinsPuzzleManager
{
    /// <summary>Wins the level without playing it. Only for the small games 1 to 5 (<see cref="Korb_Mirel.SmallGame.Number"/>).</summary>
    public void Skip() => ShowCoinCollectEffect(2f);

    /// <summary>Pays stars while the game goes on. They fly from the middle of the screen. Does nothing in games that only pay for completed levels.</summary>
    public void GiveCoinsRuntime(int coinValue) => Bridge?.AddCoinAtRuntime(coinValue);

    /// <summary>The same as <see cref="reduceCoinCountOfMini"/>.</summary>
    public bool reduceCoinCount(int coinValue, int PuzzleId) => Bridge?.ReduceCoun(coinValue, PuzzleId) ?? false;

    public void LoadIntertitialAds(int level) => Bridge?.LoadIntertitialAds(level);

    public void MiniGamePurchase(string productId) => Bridge?.MiniGamePurchase(productId);

    public void PurchaseLocalizationText(string productId, Label text) => Bridge?.PurchaseLocalizationText(productId, text);

    public int GetStarCount() => Bridge?.GetStarCount() ?? 0;

    public void LoadCommonRewardedAd() => Bridge?.LoadCommonRewardedAd();

    /// <summary>Saves a flag of the game. Other games don't see it.</summary>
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
