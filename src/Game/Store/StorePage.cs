using System.Numerics;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The store, which opens over a level or the menu. It has a shelf for each kind of goods, of which one is shown; <see cref="UtilityData.StorePageID"/> names
/// the first. The scene puts the products on the shelves, each with a <see cref="ForSale"/>. While the store is open, it plays the animations of all rewards.
/// </summary>
public sealed partial class StorePage : PursePage
{
    private const int FriendsShelf = 5;
    private const float AchievementX = -6.67f; // Over the store's name. In the middle, where other pages announce achievements, the store has its tabs.

    /// <summary>The shelves, of which one is shown. 0: gold; 1: keys; 2: hints; 3: skips of puzzles; 4: walkthroughs; 5: presents from friends.</summary>
    public List<Node> StateObjects = [];

    /// <summary>
    /// The button that opens the shelf with presents from friends. Hidden from players without friends, unless a present waits or the store opens with it.
    /// Null in levels, where that shelf doesn't exist.
    /// </summary>
    public Node? FriendsPlate;

    /// <summary>The page that sells passes, with which hints, skips and walkthroughs are free for a time. Shown in place of a shelf.</summary>
    public Node? OfferPage;

    /// <summary>
    /// The buttons that buy the seven passes for free hints, skips and walkthroughs, in the order of <c>PackType1</c> to <c>PackType7</c> in
    /// <see cref="GameData"/>.
    /// </summary>
    public List<Button> OfferPacks = [];

    /// <summary>The page on which the player exchanges one kind of money for another (<see cref="ExchangePage"/>).</summary>
    public Node? ConverterPage;

    /// <summary>The speech bubble of the store's shopkeeper.</summary>
    public Label? Speech;

    /// <summary>The message that bought days without ads, or another timed product, haven't begun yet, because the server hasn't told the time.</summary>
    public Node? WaitingForClock;

    /// <summary>Message that no ad could be loaded.</summary>
    public Node? NoAdsAvailablePopUp;

    public CollectEffect? GoldCoinCollectEffect, KeyCollectEffect, HintCollectEffect, SkipCollectEffect, VideoCollectEffect;
    public CollectEffect? SilverCoinCollectEffect, SilverKeyCollectEffect;

    /// <summary>Called each time the store is closed. The level that was paused behind it resumes by this callback, so add to it with +=.</summary>
    public Action? OnStoreClosed;

    private Node? _directPage; // The page over the store to which a counter elsewhere has led the player. The store closes with it. Null if there is none.

    /// <summary>The extra page, such as a wheel of fortune, on which the player has clicked a counter that led them here. Null if they haven't.</summary>
    internal Node? PageBefore { get; set; }

    /// <summary>The shelf that is shown now, or the page that sells passes. If none is, the shelf with gold.</summary>
    internal StorePageID OpenShelf => OfferPage is { IsOn: true } ? StorePageID.OfferPack : StateObjects.FindIndex(static shelf => shelf.IsOn) switch
    {
        FriendsShelf => StorePageID.EarnedCoins,
        int shelf => (StorePageID)Math.Max(0, shelf),
    };

    public void OpenStorePage() => Node.Show();

    public override void OpenStorePage(StorePageID page)
    {
        OpenStorePage();
        switch (page)
        {
            case StorePageID.OfferPack: OpenOfferPage(); break;
            case StorePageID.SilverCoin or StorePageID.SilverKey: OpenWith(ConverterPage); break;
            case StorePageID.EarnedCoins: ShowClickedType(FriendsShelf); break;
            default: ShowClickedType((int)page); break;
        }
    }

    /// <summary>Closes the store, or returns to <see cref="PageBefore"/> if there is one.</summary>
    public void CloseStorePage()
    {
        if (PageBefore is { } page)
        {
            page.Show();
            return;
        }

        Node.Hide();
        OnStoreClosed?.Invoke();
    }

    /// <summary>Opens a page that covers the store, for players who haven't asked for the store itself. When they close the page, the store closes, too.</summary>
    public void OpenWith(Node? page)
    {
        OpenStorePage();
        page?.Show();
        _directPage = page;
    }

    /// <summary>Closes a page that covers the store. The store stays open, unless it has opened only for this page (<see cref="OpenWith"/>).</summary>
    public void ClosePage(Node? page)
    {
        page?.Hide();
        if (page == null || page != _directPage)
            return;
        _directPage = null;
        CloseStorePage();
    }

    /// <summary>Shows one shelf, and hides the others and the page with passes.</summary>
    /// <param name="shelf">Index in <see cref="StateObjects"/>; -1 hides all.</param>
    public void ShowClickedType(int shelf)
    {
        CloseOfferPage();
        Speech?.Key = Greeting;
        for (int i = 0; i < StateObjects.Count; i++)
            StateObjects[i].IsOn = i == shelf;
    }

    /// <summary>Opens the shelf with the presents that friends send each other. Called by its button.</summary>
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

    public void OpenConverterPage() => ConverterPage?.Show();

    public void CloseConverterPage() => ClosePage(ConverterPage);

    /// <summary>Shows the shopkeeper's usual line, in place of one about something that the player did before, such as giving a present.</summary>
    public void ShowUsualSpeech() => Speech?.Key = UsualSpeech;

    public void UpdateUI()
    {
        GameData data = Hub.gameData;
        ShowPurse();
        ShowCounters();
        ShowCounter(KeyCountText, data.KeyCount > 0 || Hub.AreKeysShown || IsSold(StorePageID.Key)); // An ad can bring a key even to players without any.
        ShowCounter(SkipCountText, data.SkipCount > 0);
        ShowCounter(HintCountText, IsSold(StorePageID.Hint)); // Levels take gold for hints and walkthroughs: the player needs these only if packs are sold.
        ShowCounter(VideoCountText, IsSold(StorePageID.Video));
        WaitingForClock?.IsOn = Orders.AreWaitingForClock;
        ShowPasses(data);
    }

    protected override void Enabled()
    {
        UtilityData.storePageOpen = true;
        UtilityData.LeastGoldCoinClickPlace = 1;
        AchievementManager.Instance.Alive()?.Node.Position = new Vector2(AchievementX, 0);
        Speech?.Key = Greeting;
        MyIAPManager.GetInstance.Purchased += ThankPlayer;
        Subscribe(true);
        UpdateUI();
        OpenStorePage(UtilityData.StorePageID);
        Hub.FriendsLoaded += ShowFriendsPlate;
        ShowFriendsPlate();
        AskClock();
    }

    protected override void Disabled()
    {
        UtilityData.storePageOpen = false;
        AchievementManager.Instance.Alive()?.Node.Position = Vector2.Zero;
        UtilityData.StorePageID = StorePageID.Coin;
        PageBefore = _directPage = null;
        ConverterPage?.Hide();
        MyIAPManager.GetInstance.Purchased -= ThankPlayer;
        if (!Hub.Exists())
            return;
        Hub.FriendsLoaded -= ShowFriendsPlate;
        Subscribe(false);
    }

    private static string UsualSpeech => MyIAPManager.GetInstance.IsInitialized ? "Store_Ninepence" : "Store_Counting";

    /// <summary>
    /// Key of what the shopkeeper says when the store or a shelf opens. If presents or requests for them wait, she mentions these, except in levels, whose store
    /// doesn't have them.
    /// </summary>
    private string Greeting => FriendsPlate == null ? UsualSpeech
        : PendingCounts.Count([PendingKind.Presents]) > 0 ? "Quor_C_B352"
        : PendingCounts.Count([PendingKind.Wishes]) > 0 ? "Quor_C_B351"
        : UsualSpeech;

    /// <summary>Shows or hides the button for the shelf with presents. Called when the store opens, and whenever the player's friends were loaded.</summary>
    private void ShowFriendsPlate() => FriendsPlate?.IsOn = QuorUserProfileData.PlayerFriends.Count > 0 || PendingCounts.Count([PendingKind.Presents]) > 0
        || StorePageID.EarnedCoins == OpenShelf || StorePageID.EarnedCoins == UtilityData.StorePageID; // That shelf is open, or the store was opened with it.

    /// <summary>Whether a shelf has any product that can be bought now.</summary>
    private bool IsSold(StorePageID shelf) => StateObjects.ElementAtOrDefault((int)shelf)?.FindAll<ForSale>().Any(pack => pack.IsOffered) == true;

    /// <summary>
    /// Disables the passes that can't be bought now: one that is running, all others while a pass for several days (type 3 or 4) is running, and those for
    /// several days while any pass is running.
    /// </summary>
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

    private void Subscribe(bool isOn)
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

        void Set<T>(ref T? handlers, T handler) where T : Delegate =>
            handlers = (T?)(isOn ? Delegate.Combine(handlers, handler) : Delegate.Remove(handlers, handler));
    }

    /// <summary>
    /// Asks the server for the time. Its answer begins bought products that have waited for it, and ends multipliers of ad rewards whose time is over. It also
    /// brings the day's free turns of the wheel of fortune, as for players who leave the game open overnight.
    /// </summary>
    private async void AskClock()
    {
        if (await Hub.AskServerTime() is not { } now || !Hub.Exists())
            return;
        Hub.CheckCommon2x(now);
        Hub.CheckFreeSpinWheel(now);
        Hub.InvokeUIUpdate();
    }

    private void ThankPlayer() => Speech?.Key = "Store_Sold";

    private void OpenNoAdsAvailablePopUp() => NoAdsAvailablePopUp?.Show();

    private void OnGoldCoinCollectEffect(int amount) => GoldCoinCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, amount);

    private void OnKeyCollectEffect(int amount) => KeyCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, amount);

    private void OnSilverCoinCollectEffect(int amount)
    {
        CollectEffect? flight = ConverterPage is { IsShown: true } exchange
            ? exchange.Get<ExchangePage>()?.ConverterPageSilverCoinCollectEffect // The exchange covers the store's counters.
            : SilverCoinCollectEffect;
        flight?.ScaleAndMove(Hub.InvokeUIUpdate, amount);
    }

    private void OnSilverKeyCollectEffect(int amount) => SilverKeyCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, amount);

    private void OnHintCollectEffect() => HintCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate);

    private void OnSkipCollectEffect() => SkipCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate);

    private void OnVideoCollectEffect() => VideoCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate);
}
