using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Gudrun Bisk leaves a basket on her doorstep, once a day. What lies on top is free; for more, there are cards.
/// This object is always there, and its panel opens.
/// </summary>
public sealed class DailyGiftPage : PursePage, IMenuCaller
{
    public Node? DailyPagePanel;

    /// <summary>On the doorstep while a gift waits.</summary>
    public Node? Basket;

    /// <summary>What lies on top, and what is below.</summary>
    public Node? Top, More;

    public List<GiftTrack> Tracks = [];
    public Keeper? Cook;

    // What a card is being watched for, or what is being bought.
    private GiftBowl? _bowl;
    private PremiumGift? _premium;

    private readonly Dictionary<GiftKind, int> _bought = []; // In this visit to the menu.

    /// <summary>Newcomers find the basket alone.</summary>
    public bool IsDue => Hub.gameData.ondayOfferPopUp && IsWaiting && !Hub.IsNewcomer;

    private static bool IsWaiting => !Hub.gameData.DailyGiftOffer.completed;

    private static bool HasCooked => Hub.GetTotalLevelsCompleted() > 0;

    public void Call() => ShowDailyGift();

    public void ShowDailyGift()
    {
        foreach (GiftTrack track in Tracks)
            track.Fill();
        DailyPagePanel?.Show();
        NativeNotificationController.Instance.Alive()?.ScheduleAndroidNotification();
        Top?.Show();
        More?.Hide();
        UpdateUI();
        Cook?.Say(HasCooked ? "Basket_Sit" : "Basket_Soup"); // She thanks for a meal.
    }

    /// <summary>All that is free, at one tap and in one save.</summary>
    public void ClaimFree()
    {
        bool isNew = false;
        Hub.Together(() =>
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
        Top?.Hide();
        More?.Show();
        DrawBowls();
        Cook?.Say("Basket_More", "glad");
    }

    /// <summary>Nobody leaves hungry.</summary>
    public void HideDailyGift()
    {
        if (Top is { IsShown: true })
            ClaimFree();
        foreach (GiftSubscription week in DailyPagePanel?.FindAll<GiftSubscription>() ?? [])
            week.Claim(); // It was paid for, and lies below.
        DailyPagePanel?.Hide();
        Basket?.Hide();
        UtilityClass.AnalyticsDailyReward(Count(GiftKind.Gold), Count(GiftKind.Keys), Count(GiftKind.Minutes), Count(GiftKind.Lives), Bought(GiftKind.Gold), Bought(GiftKind.Keys), Bought(GiftKind.Minutes), Bought(GiftKind.Lives));
        Hub.InvokeUIUpdate();
    }

    public void WatchCardFor(GiftBowl bowl)
    {
        if (bowl.IsEaten)
            return;
        (_bowl, _premium) = (bowl, null);
        Hub.gameData.RewardedAdID = CardPurpose.DailyGift;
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

    /// <summary>Newcomers look round for themselves. From their second visit on, the basket may come to them.</summary>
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

    /// <summary>Whoever closes the window has closed the basket, too.</summary>
    protected override void Quitting()
    {
        if (DailyPagePanel is { IsShown: true })
            HideDailyGift();
    }

    /// <summary>Within the save that counts the card, or gives what was bought.</summary>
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
        Hub.Afterwards(DrawBowls);
    }

    private void DrawBowls()
    {
        foreach (GiftTrack track in Tracks)
        {
            track.Node.IsOn = track.Kind.IsOfUse();
            track.Draw();
        }
    }

    // What was bought here flies to the page's own counters.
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
