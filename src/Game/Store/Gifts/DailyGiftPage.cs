using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The daily gift: a basket in the menu with free gifts, and further ones for watching ads or for sand dollars, the store's play money. This component is
/// always active; <see cref="DailyPagePanel"/> is the page that opens.
/// </summary>
public sealed class DailyGiftPage : PursePage, IAutoOpenPage
{
    private const float NewDaySeconds = 60; // How often the open menu looks whether a new day has begun.

    public Node? DailyPagePanel;

    /// <summary>The button in the menu that opens the page. Hidden once the day's gift is taken.</summary>
    public Node? Basket;

    /// <summary>The two parts of the page. FreeGifts is shown first; MoreGifts, with those for ads and play money, once the free ones are taken.</summary>
    public Node? FreeGifts, MoreGifts;

    public List<GiftTrack> Tracks = [];
    public Shopkeeper? Cook;

    // The gift for which an ad is being watched, and the one that is being bought. At least one of them is null.
    private GiftBowl? _bowl;
    private PremiumGift? _premium;

    private readonly Dictionary<GiftKind, int> _bought = []; // How many were bought in this visit to the menu, for analytics.

    /// <summary>
    /// Whether the page is to open by itself in the menu: today's gift hasn't been taken, and the player isn't a newcomer
    /// (<see cref="DataManager.IsNewcomer"/>). <see cref="GameData.ondayOfferPopUp"/> must be true, too, as it always is once the menu has appeared.
    /// </summary>
    public bool IsDue => Hub.gameData.ondayOfferPopUp && IsWaiting && !Hub.IsNewcomer;

    private static bool IsWaiting => !Hub.gameData.DailyGiftOffer.completed;

    private static bool HasFinishedLevel => Hub.GetTotalLevelsCompleted() > 0;

    private IEnumerable<GiftSubscription> Subscriptions => DailyPagePanel?.FindAll<GiftSubscription>() ?? [];

    public void AutoOpen() => ShowDailyGift();

    public void ShowDailyGift()
    {
        if (IsWaiting) // A new day can begin while the menu is open.
        {
            Tracks.ForEach(static track => track.Fill());
            foreach (GiftSubscription subscription in Subscriptions)
                subscription.Fill();
        }

        DailyPagePanel?.Show();
        NativeNotificationController.Instance.Alive()?.ScheduleAndroidNotification();
        FreeGifts?.Show();
        MoreGifts?.Hide();
        UpdateUI();
        Cook?.Say(HasFinishedLevel ? "Basket_Sit" : "Basket_Soup"); // The first level is about cooking for the town.
    }

    /// <summary>
    /// Gives the player the free gift of each kind that is of use, all in one save, then shows the further gifts. Does nothing if they were taken before.
    /// </summary>
    public void ClaimFree()
    {
        bool isNew = false;
        Hub.SaveTogether(() =>
        {
            foreach (GiftTrack track in Tracks.Where(track => track.Kind.IsOfUse()))
                isNew |= track.ClaimFree();
            if (!isNew)
                return;
            Hub.CompleteDailyGift();
            Hub.gameData.dailyrewardCount++;
        });
        if (!isNew)
            return;
        UtilityClass.AnalyticsDailyRewardCount($"{Hub.gameData.dailyrewardCount}");
        FreeGifts?.Hide();
        MoreGifts?.Show();
        DrawBowls();
        Cook?.Say("Basket_More", "glad");
    }

    /// <summary>Closes the page. First claims the free gifts and the day's gold of a subscription, if the player hasn't taken them.</summary>
    public void HideDailyGift()
    {
        if (FreeGifts is { IsShown: true })
            ClaimFree();
        foreach (GiftSubscription subscription in Subscriptions)
            subscription.Claim();
        DailyPagePanel?.Hide();
        Basket?.Hide();
        UtilityClass.AnalyticsDailyReward(
            Count(GiftKind.Gold), Count(GiftKind.Keys), Count(GiftKind.Minutes), Count(GiftKind.Lives),
            Bought(GiftKind.Gold), Bought(GiftKind.Keys), Bought(GiftKind.Minutes), Bought(GiftKind.Lives));
        Hub.InvokeUIUpdate();
    }

    public void WatchAdFor(GiftBowl bowl)
    {
        if (bowl.IsClaimed)
            return;
        (_bowl, _premium) = (bowl, null);
        Hub.gameData.RewardedAdID = AdPurpose.DailyGift;
        RewardedIntertitialAds.instance.ShowRewardedIntertitialAdsCorForStore();
    }

    public void Buy(PremiumGift gift)
    {
        (_bowl, _premium) = (null, gift);
        gift.Offer?.Purchase();
    }

    public void UpdateUI()
    {
        ShowPurse();
        Basket?.IsOn = IsWaiting;
        DrawBowls();
    }

    protected override void Enabled()
    {
        Hub.OnUIUpdate += UpdateUI;
        Hub.OnDailyGiftAdWatched += OnDailyGiftAdWatched;
        Hub.OnGoldCoinCollectEffect += ShowGold;
        Hub.OnKeyCollectEffect += ShowKeys;
        UpdateUI();
    }

    protected override void Started() => Every(0, NewDaySeconds, CheckNewDay);

    protected override void Disabled()
    {
        if (!Hub.Exists())
            return;
        Hub.OnUIUpdate -= UpdateUI;
        Hub.OnDailyGiftAdWatched -= OnDailyGiftAdWatched;
        Hub.OnGoldCoinCollectEffect -= ShowGold;
        Hub.OnKeyCollectEffect -= ShowKeys;
        Hub.gameData.ondayOfferPopUp = true;
    }

    /// <summary>Closes an open page when the game ends, so that its free gifts are claimed.</summary>
    protected override void Quitting()
    {
        if (DailyPagePanel is { IsShown: true })
            HideDailyGift();
    }

    /// <summary>
    /// Counts a watched ad for the gift that the player has chosen, and gives that after the last ad needed. Also called after the purchase of a gift: then
    /// only marks it as taken, since <see cref="ProductGrants"/> gives it. Called within <see cref="DataManager.SaveTogether"/>.
    /// </summary>
    private void OnDailyGiftAdWatched()
    {
        if (_premium != null)
        {
            _premium.Take();
            _bought[_premium.Kind] = Bought(_premium.Kind) + 1;
            _premium = null;
        }

        if (_bowl == null)
            return;
        Tracks.Find(track => track.Bowls.Contains(_bowl))?.Watch(_bowl);
        _bowl = null;
        Hub.AfterSave(DrawBowls);
    }

    /// <summary>
    /// Makes the gift available again if a new day has begun since it was taken, as for players who leave the game open overnight. Asks the server for the time.
    /// </summary>
    private async void CheckNewDay()
    {
        if (!IsWaiting && await Hub.AskServerTime() is { } now && Hub.Exists())
            Hub.CheckDailyGift(now);
    }

    private void DrawBowls()
    {
        foreach (GiftTrack track in Tracks)
        {
            track.Node.IsOn = track.Kind.IsOfUse();
            track.Draw();
        }
    }

    // Play the animation of gold and keys that were bought or came with a subscription, if the page is open.
    private void ShowGold(int amount) => Show(GiftKind.Gold, amount);

    private void ShowKeys(int amount) => Show(GiftKind.Keys, amount);

    private void Show(GiftKind kind, int amount)
    {
        if (DailyPagePanel is { IsShown: true })
            Tracks.Find(track => track.Kind == kind)?.Show(amount);
    }

    private int Bought(GiftKind kind) => _bought.GetValueOrDefault(kind);

    private int Count(GiftKind kind) => Tracks.Find(track => track.Kind == kind)?.CollectCount ?? 0;
}
