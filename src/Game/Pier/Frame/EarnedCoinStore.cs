using Engine;
using Quor_Common;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// When the player has bought hints, moves or other products, or watched an ad for them, tells the open small game to give them. Its object must always be
/// shown, because it only listens then. Products that were bought while no fitting game was open wait in the player's record.
/// </summary>
public sealed class EarnedCoinStore : Component
{
    public EarnCoinManager? earnCoinManager;
    public Label? starsCountText;
    public Node? starCountObj, homeObj; // Counter of the player's stars, and the button that leads home. Barrows have their own.
    public List<Button> WatchAdsBtns = [];
    public Button? RewardsPurcahseBtn;
    public Label? ProductIDEarnedCoin10Text; // Price of the pack of ten hints.

    private static DataManager Hub => DataManager.Instance;

    private static MyIAPManager Shop => MyIAPManager.GetInstance;

    public void AddWatchAds() => earnCoinManager?.LoadCommonRewardedAd();

    public void PurchaseValue() => Shop.PurchaseProduct(MyIAPManager.ProductIdEarnedCoins10Hint);

    public void UpdateUI()
    {
        starsCountText?.Text = $"{Hub.gameData.TotalStarCount}";
        ProductIDEarnedCoin10Text?.Text = Shop.ReturnProductPrice(MyIAPManager.ProductIdEarnedCoins10Hint) ?? "";
        foreach (Button button in WatchAdsBtns)
            button.Node.IsOn = UtilityClass.isRewardedAdsAvailable();
    }

    protected override void Enabled()
    {
        Hub.GiveEarnedCoinsRewardWatchAds += GiveWatchAdsReward;
        Hub.OnUIUpdate += UpdateUI;
        Shop.EarnedCoinsHint += ReceiveHints;
        Shop.EarnedCoinsPurchased += Receive;
        UpdateUI();
        if (!SmallGame.IsBarrow(UtilityData.dailyPuzzleState))
            return;
        starCountObj?.Hide();
        homeObj?.Hide();
    }

    protected override void Started()
    {
        foreach (Button button in WatchAdsBtns)
            button.OnClick.Add(AddWatchAds);
        RewardsPurcahseBtn?.OnClick.Add(PurchaseValue);
        Later(0, GiveOwedProducts); // By then, EarnedCoinsPuzzleManager listens to the events of the overlay.
    }

    protected override void Disabled()
    {
        Shop.EarnedCoinsHint -= ReceiveHints;
        Shop.EarnedCoinsPurchased -= Receive;
        if (!Hub.Exists())
            return;
        Hub.GiveEarnedCoinsRewardWatchAds -= GiveWatchAdsReward;
        Hub.OnUIUpdate -= UpdateUI;
    }

    private void GiveWatchAdsReward()
    {
        earnCoinManager?.GiveHintsWatchAds?.Invoke();
        earnCoinManager?.EarnedCoins10Objs?.Hide();
        earnCoinManager?.OutOfMovesObj?.Hide();
    }

    private void ReceiveHints() => Receive(MyIAPManager.ProductIdEarnedCoins10Hint);

    /// <summary>
    /// Called when a product for small games was bought. Lets the open game give it, or keeps it for another one if this game has no use for it. The caller
    /// saves the player's record.
    /// </summary>
    private void Receive(string product)
    {
        if (CanTake(product))
            Give(product);
        else
            Hub.gameData.OwedToSmallGames.Add(product);
    }

    /// <summary>Whether the open game listens to the event that tells it to give this product.</summary>
    private bool CanTake(string product) => Node.FindAbove<EarnedCoinsPuzzleManager>() is { } host
        && (product == MyIAPManager.ProductIdEarnedCoins10Hint ? host.GiveHintsPurchase.HasListeners : host.OnPurchaseReceived.HasListeners);

    private void Give(string product)
    {
        if (product == MyIAPManager.ProductIdEarnedCoins10Hint)
        {
            earnCoinManager?.GiveHintsPurchase?.Invoke();
            earnCoinManager?.EarnedCoins10Objs?.Hide();
        }
        else
        {
            earnCoinManager?.GiveRewardedPurchased?.Invoke(product);
        }
    }

    /// <summary>Lets the open game give the products that the player has bought for it while it wasn't open.</summary>
    private void GiveOwedProducts()
    {
        List<string> owed = Hub.gameData.OwedToSmallGames;
        foreach (string product in owed.Where(CanTake).ToList())
        {
            owed.Remove(product);
            Give(product);
            Hub.SaveGameData();
        }
    }
}
