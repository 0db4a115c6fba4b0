using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Ninepence &amp; Co., over a level or the menu. It opens on the page that <see cref="UtilityData.StorePageID"/> names.
/// What is for sale stands in its scene and says itself whether it is listed; what was won flies to the counters here.
/// </summary>
public sealed partial class StorePage : PursePage
{
    private const int FriendsShelf = 5;

    /// <summary>The shelves: gold, keys, hints, skips, films, friends. Each brings its own lit name plate.</summary>
    public List<Node> StateObjects = [];

    /// <summary>Leads to the shelf for friends; who has none doesn't see it.</summary>
    public Node? FriendsPlate;

    /// <summary>Free help, in place of the shelf.</summary>
    public Node? OfferPage;

    /// <summary>The buttons of the seven passes, in the order of their types.</summary>
    public List<Button> OfferPacks = [];

    public Node? ConverterPage;

    /// <summary>What Ninepence says.</summary>
    public Label? Speech;

    /// <summary>Something timed was bought, and nobody knows yet what time it is.</summary>
    public Node? WaitingForClock;

    /// <summary>No card could be had.</summary>
    public Node? NoAdsAvailablePopUp;

    public CollectEffect? GoldCoinCollectEffect, KeyCollectEffect, HintCollectEffect, SkipCollectEffect, VideoCollectEffect;
    public CollectEffect? SilverCoinCollectEffect, SilverKeyCollectEffect;

    /// <summary>What held still behind it goes on.</summary>
    public Action? OnStoreClosed;

    public void OpenStorePage() => Node.Show();

    public override void OpenStorePage(StorePageID page)
    {
        OpenStorePage();
        switch (page)
        {
            case StorePageID.OfferPack: OpenOfferPage(); break;
            case StorePageID.SilverCoin or StorePageID.SilverKey: OpenConverterPage(); break;
            case StorePageID.EarnedCoins: ShowClickedType(FriendsShelf); break;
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

    /// <summary>What friends give each other.</summary>
    public void EarnCoinRewardBtnFunc()
    {
        ShowClickedType(FriendsShelf);
        UtilityClass.AnalyticsEarnedCoinPuzzleBtn();
    }

    public void OpenOfferPage()
    {
        ShowClickedType(-1);
        OfferPage?.Show();
    }

    public void CloseOfferPage() => OfferPage?.Hide();

    public void OpenConverterPage()
    {
        OpenStorePage(); // A counter outside leads here, too.
        ConverterPage?.Show();
    }

    public void CloseConverterPage() => ConverterPage?.Hide();

    public void UpdateUI()
    {
        GameData data = Hub.gameData;
        ShowPurse();
        ShowCounters();
        ShowCounter(KeyCountText, data.KeyCount > 0 || AreKeysOfUse || IsSold(StorePageID.Key)); // A card brings one, also to who has spent the last.
        ShowCounter(SkipCountText, data.SkipCount > 0);
        ShowCounter(HintCountText, IsSold(StorePageID.Hint)); // Otherwise these two are of no use: levels take gold.
        ShowCounter(VideoCountText, IsSold(StorePageID.Video));
        WaitingForClock?.IsOn = Orders.AreWaitingForClock;
        ShowPasses(data);
    }

    protected override void Enabled()
    {
        UtilityData.storePageOpen = true;
        UtilityData.LeastGoldCoinClickPlace = 1;
        Speech?.Key = MyIAPManager.GetInstance.IsInitialized ? "Store_Ninepence" : "Store_Counting";
        MyIAPManager.GetInstance.Purchased += ThankPlayer;
        Listen(true);
        UpdateUI();
        FriendsPlate?.IsOn = QuorUserProfileData.PlayerFriends.Count > 0 || UtilityData.StorePageID == StorePageID.EarnedCoins; // Whoever was led there finds it again.
        OpenStorePage(UtilityData.StorePageID);
        AskClock();
    }

    protected override void Disabled()
    {
        UtilityData.storePageOpen = false;
        UtilityData.StorePageID = StorePageID.Coin;
        CloseConverterPage();
        MyIAPManager.GetInstance.Purchased -= ThankPlayer;
        if (Hub.Exists())
            Listen(false);
    }

    /// <summary>In a level, the pass runs on.</summary>
    protected override void EachFrameLate()
    {
        if (Hub.gameData.isPlayerInLevel == 1)
            ShowPassTime();
    }

    /// <summary>Counters lead to the shelves that have no name plate.</summary>
    private bool IsSold(StorePageID shelf) => StateObjects.ElementAtOrDefault((int)shelf)?.FindAll<ForSale>().Any(pack => pack.IsOffered) == true;

    /// <summary>A pass isn't sold again while it runs, nor one that counts hours beside one that counts days.</summary>
    private void ShowPasses(GameData data)
    {
        bool[] isRunning = [data.PackType1, data.PackType2, data.PackType3, data.PackType4, data.PackType5, data.PackType6, data.PackType7];
        bool countsDays = data.PackType3 || data.PackType4;
        for (int i = 0; i < Math.Min(OfferPacks.Count, isRunning.Length); i++)
        {
            bool isWaiting = isRunning[i] || countsDays || (i is 2 or 3 && isRunning.Contains(true));
            OfferPacks[i].Interactable = !isWaiting;
            Node button = OfferPacks[i].Node;
            button.FindNode("Sign")?.IsOn = !isWaiting;
            button.FindNode("Price")?.IsOn = !isWaiting;
            button.FindNode("Why")?.IsOn = isWaiting;
            button.FindNode("Why")?.Get<Label>()?.Key = isRunning[i] ? "Store_Running" : "Gazette_Later";
        }
    }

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

    /// <summary>With its answer, what waits for it begins, and cards stop paying more when their day is over.</summary>
    private async void AskClock()
    {
        if (await Hub.AskClock() is not { } now || !Hub.Exists())
            return;
        Hub.CheckCommon2x(now);
        Hub.InvokeUIUpdate();
    }

    private void ThankPlayer() => Speech?.Key = "Store_Sold";

    private void OpenNoAdsAvailablePopUp() => NoAdsAvailablePopUp?.Show();

    private void OnGoldCoinCollectEffect(int amount) => GoldCoinCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, amount);

    private void OnKeyCollectEffect(int amount) => KeyCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, amount);

    private void OnSilverCoinCollectEffect(int amount) => SilverCoinCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, amount);

    private void OnSilverKeyCollectEffect(int amount) => SilverKeyCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, amount);

    private void OnHintCollectEffect() => HintCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate);

    private void OnSkipCollectEffect() => SkipCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate);

    private void OnVideoCollectEffect() => VideoCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate);
}
