using Engine;

namespace Korb_Mirel;

public abstract partial class BaseEarnCoinManager
{
    public abstract bool CoinReduce(int coinValue, int PuzzleID);

    /// <summary>Pays at once, while the game goes on.</summary>
    public abstract void AddCoinAndAnimateRuntime(int coinValue);

    public abstract void ShowResetPurchasePanel();

    public abstract void LoadIntertitialAds(int levelIndex);

    public abstract void MiniGamePurchase(string purchaseId);

    public abstract void PurchaseLocalizationText(string purchaseId, Label text);

    public abstract int GetStarCount();
}
