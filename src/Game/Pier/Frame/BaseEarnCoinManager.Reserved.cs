using Engine;

namespace Korb_Mirel;

public abstract partial class BaseEarnCoinManager
{
    /// <summary>The same as <see cref="reduceCoinCount"/>.</summary>
    public abstract bool CoinReduce(int coinValue, int PuzzleID);

    /// <summary>Pays stars while the game goes on. They fly from the middle of the screen. Does nothing in games that only pay for completed levels.</summary>
    public abstract void AddCoinAndAnimateRuntime(int coinValue);

    /// <summary>Opens the panel that sells more play time.</summary>
    public abstract void ShowResetPurchasePanel();

    /// <summary>Shows a full-screen ad after a level, if one is due. The first levels have none.</summary>
    public abstract void LoadIntertitialAds(int levelIndex);

    public abstract void MiniGamePurchase(string purchaseId);

    /// <summary>Writes the price of a product into a label. If the price isn't known, the label stays as it is.</summary>
    public abstract void PurchaseLocalizationText(string purchaseId, Label text);

    public abstract int GetStarCount();
}
