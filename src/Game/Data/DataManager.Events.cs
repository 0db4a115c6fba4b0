// Events between pages; those that levels need, too, are in BaseDataManager. Any page can invoke them, and must unsubscribe when it closes.
namespace Korb_Mirel;

public sealed partial class DataManager
{
    // The player has got something: a page lets its picture fly to the counter. The number is the amount.
    public Action<int>? OnGoldCoinCollectEffect;
    public Action<int>? OnSilverCoinCollectEffect;
    public Action<int>? OnSilverKeyCollectEffect;
    public Action<int>? OnKeyCollectEffect;
    public Action<int>? OnTimerCollectEffect;
    public Action<int>? OnLifeCollectEffect;
    public Action? OnHintCollectEffect;
    public Action? OnSkipCollectEffect;
    public Action? OnVideoCollectEffect;

    // Something was bought.
    public Action? OnFreeSpinUpgraded; // The wheel of fortune for free spins was upgraded.
    public Action? OnVIP1Purchase;
    public Action? OnVIP2Purchase;
    public Action? OnVIP4Purchase;
    public Action? OnVIP5Purchase;
    public Action? SubcriptionPurchased;
    public Action? timerPuchaseBtn;
    public Action? lifeLeftPuchaseBtn;
    public Action<int>? onLevelEndComplete; // The offer on the page after a level was bought. 0: keys; 1: gold; 2: a pass for free help.

    // Levels.
    public Action? OnLevelUnlocked;
    public Action? OnShowInLevelAd; // An ad opens in a moment.

    // A rewarded ad was watched to its end. Each event is for one kind of reward.
    public Action? OnFreeGoldCoinWatchedAd;
    public Action? OnFreeSilverCoinWatchedAd;
    public Action? OnFreeKeyDoubleWatchedAd;
    public Action? OnDailyGiftAdWatched;
    public Action? GiveEarnedCoinsRewardWatchAds;
    public Action? RewardedIntertitialAdsDoubleEvent;
    public Action? TaskAdsReward;
    public Action? WatchAdSpin;

    // Ads. After the first two, buttons that open ads can be pressed again.
    public Action? enableAdsBtn;
    public Action? enableAdsKeysBtn;
    public Action? RewardedIntertitialAdsClosed;
    public Action<int>? AdsBlockPanelInvoke; // 0: an ad without a reward opens; 1: it has closed.
    public Action? GiveRewardedIntertitialAds;
    public Action? NoAdsAvailable;

    // Pages.
    public Action? OpenConvertPage;
    public Action? openBtn; // The page for earning coins has closed.
    public Action? popUpExit; // Closes the pop-up page.
    // The pop-up scene has loaded: it now shows the dialog to leave a level, to leave the game, or to rate the game.
    public Action? popUpAddtiveLevelQuit;
    public Action? popUpAddtiveGameQuit;
    public Action? popUpAdditiveRateUs;

    public Action? NoInternetPopUp;
    public Action<int>? AchievementUnlocked;
    public Action<string>? UrlShow; // Gets the address of a folder from which a level is about to be downloaded.
}
