using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Ninepence &amp; Co., over a level or the menu. It opens on the page that <see cref="UtilityData.StorePageID"/> names.
/// What is for sale stands in its scene and says itself whether it is listed; what was won flies to the counters here.
/// </summary>
public sealed partial class StorePage : PursePage
{
    private const int FewSilverKeys = 9; // Fewer buy nothing.

    /// <summary>The shelves: gold, keys, hints, skips, films, friends. Each brings its own lit name plate.</summary>
    public List<Node> StateObjects = [];

    /// <summary>Free help, in place of the shelf.</summary>
    public Node? OfferPage;

    public Node? ConverterPage;

    /// <summary>Something timed was bought, and nobody knows yet what time it is.</summary>
    public Node? WaitingForClock;

    /// <summary>A pass is running; its clock.</summary>
    public Node? PackTimer;
    public Label? PackTimerText;

    /// <summary>No card could be had.</summary>
    public Node? NoAdsAvailablePopUp;

    public CollectEffect? GoldCoinCollectEffect, KeyCollectEffect, HintCollectEffect, SkipCollectEffect, VideoCollectEffect;
    public CollectEffect? SilverCoinCollectEffect, SilverKeyCollectEffect;

    /// <summary>What held still behind it goes on.</summary>
    public Action? OnStoreClosed;

    public void OpenStorePage() => Node.Show();

    public void OpenStorePage(StorePageID page)
    {
        OpenStorePage();
        switch (page)
        {
            case StorePageID.OfferPack: OpenOfferPage(); break;
            case StorePageID.SilverCoin or StorePageID.SilverKey: OpenConverterPage(); break;
            case StorePageID.EarnedCoins: ShowClickedType(5); break;
            default: ShowClickedType((int)page); break;
        }
    }

    public void CloseStorePage()
    {
        Node.Hide();
        OnStoreClosed?.Invoke();
    }

    /// <summary>One of <see cref="StateObjects"/>.</summary>
    public void ShowClickedType(int shelf)
    {
        CloseOfferPage();
        for (int i = 0; i < StateObjects.Count; i++)
            StateObjects[i].IsOn = i == shelf;
    }

    public void OpenOfferPage()
    {
        ShowClickedType(-1);
        OfferPage?.Show();
    }

    public void CloseOfferPage() => OfferPage?.Hide();

    public void OpenConverterPage() => ConverterPage?.Show();

    public void CloseConverterPage() => ConverterPage?.Hide();

    /// <summary>Owners of the golden pass get the larger pack for the same price, where there is one.</summary>
    public void Buy(string product)
    {
        MyIAPManager shop = MyIAPManager.GetInstance;
        string? larger = Hub.gameData.GoldenPass == 1 ? LargerPack(product) : null;
        shop.PurchaseProduct(larger != null && shop.IsListed(larger) ? larger : product);
    }

    public void UpdateUI()
    {
        GameData data = Hub.gameData;
        ShowPurse();
        ShowCounter(SkipCountText, data.SkipCount > 0);
        ShowCounter(KeyCountText, data.KeyCount > 0);
        ShowCounter(SilverCoinCountText, data.SilverCoinCount > 0);
        ShowCounter(SilverKeyCountText, data.SilverKeyCount > FewSilverKeys);
        WaitingForClock?.IsOn = Hub.IsWaitingForClock;
        PackTimer?.IsOn = data.IsFreeForNow;
        ShowPassTime();
    }

    protected override void Enabled()
    {
        UtilityData.storePageOpen = true;
        Listen(true);
        UpdateUI();
        OpenStorePage(UtilityData.StorePageID);
        _ = Hub.AskClock(); // What waits for it begins.
    }

    protected override void Disabled()
    {
        UtilityData.storePageOpen = false;
        UtilityData.StorePageID = StorePageID.Coin;
        CloseConverterPage();
        if (Hub.Exists())
            Listen(false);
    }

    /// <summary>In a level, the pass runs on.</summary>
    protected override void EachFrameLate()
    {
        if (Hub.gameData.isPlayerInLevel == 1)
            ShowPassTime();
    }

    private void ShowPassTime() => PackTimerText?.Text = UtilityClass.SecondsToHoursFormat((int)Hub.gameData.PackTimer);

    /// <summary>The label lies in its counter.</summary>
    private static void ShowCounter(Label? count, bool isShown) => count?.Node.Parent?.IsOn = isShown;

    private static string? LargerPack(string product) => product switch
    {
        MyIAPManager.ProductIDGoldCoin50 => MyIAPManager.ProductIDGoldCoin65,
        MyIAPManager.ProductIDGoldCoin110 => MyIAPManager.ProductIDGoldCoin135,
        MyIAPManager.ProductIDGoldCoin165 => MyIAPManager.ProductIDGoldCoin205,
        MyIAPManager.ProductIDGoldCoin300 => MyIAPManager.ProductIDGoldCoin365,
        MyIAPManager.ProductIDGoldCoin650 => MyIAPManager.ProductIDGoldCoin775,
        MyIAPManager.ProductIDGoldCoin1400 => MyIAPManager.ProductIDGoldCoin1650,
        MyIAPManager.ProductIDGoldCoin2250 => MyIAPManager.ProductIDGoldCoin2625,
        MyIAPManager.ProductIDGoldCoin4375 => MyIAPManager.ProductIDGoldCoin5470,
        MyIAPManager.ProductIDGoldCoin10000 => MyIAPManager.ProductIDGoldCoin12500,
        _ => null,
    };

    private void Listen(bool isListening)
    {
        Set(ref Hub.OnUIUpdate, UpdateUI);
        Set(ref Hub.OpenConvertPage, OpenConverterPage);
        Set(ref Hub.NoAdsAvailable, OpenNoAdsAvailablePopUp);
        Set(ref Hub.OnGoldCoinCollectEffect, OnGoldCoinCollectEffect);
        Set(ref Hub.OnKeyCollectEffect, OnKeyCollectEffect);
        Set(ref Hub.OnSilverCoinCollectEffect, OnSilverCoinCollectEffect);
        Set(ref Hub.OnSilverKeyCollectEffect, OnSilverKeyCollectEffect);
        Set(ref Hub.OnHintCollectEffect, OnHintCollectEffect);
        Set(ref Hub.OnSkipCollectEffect, OnSkipCollectEffect);
        Set(ref Hub.OnVideoCollectEffect, OnVideoCollectEffect);
        Set(ref Hub.OnFreeGoldCoinWatchedAd, ShowGoldReward);
        Set(ref Hub.OnFreeSilverCoinWatchedAd, ShowSilverCoinRewardedAdPanel);
        Set(ref Hub.OnFreeKeyDoubleWatchedAd, ShowKeyDoubleRewardedAdPanel);

        void Set<T>(ref T? told, T handler) where T : Delegate =>
            told = (T?)(isListening ? Delegate.Combine(told, handler) : Delegate.Remove(told, handler));
    }

    private void OpenNoAdsAvailablePopUp() => NoAdsAvailablePopUp?.Show();

    private void OnGoldCoinCollectEffect(int amount) => GoldCoinCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, amount);

    private void OnKeyCollectEffect(int amount) => KeyCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, amount);

    private void OnSilverCoinCollectEffect(int amount) => SilverCoinCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, amount);

    private void OnSilverKeyCollectEffect(int amount) => SilverKeyCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, amount);

    private void OnHintCollectEffect() => HintCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate);

    private void OnSkipCollectEffect() => SkipCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate);

    private void OnVideoCollectEffect() => VideoCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate);
}
