namespace Korb_Mirel;

/// <summary>
/// What pages tell each other, beside the events that levels know too. Anybody may raise one;
/// a page listens from when it is enabled until it is disabled.
/// </summary>
public sealed partial class DataManager
{
    // Something was won: let it fly to its counter. The number is how much.
    public Action<int>? OnGoldCoinCollectEffect;
    public Action<int>? OnSilverCoinCollectEffect;
    public Action<int>? OnSilverKeyCollectEffect;
    public Action<int>? OnKeyCollectEffect;
    public Action<int>? OnTimerCollectEffect;
    public Action<int>? OnLifeCollectEffect;
    public Action? OnHintCollectEffect;
    public Action? OnSkipCollectEffect;
    public Action? OnVideoCollectEffect;

    // Bought.
    public Action? OnFreeSpinUpgraded;
    public Action? OnVIP1Purchase;
    public Action? OnVIP2Purchase;
    public Action? OnVIP4Purchase;
    public Action? OnVIP5Purchase;
    public Action? SubcriptionPurchased;
    public Action? timerPuchaseBtn;
    public Action? lifeLeftPuchaseBtn;
    public Action<int>? onLevelEndComplete; // 0 keys, 1 gold, 2 free help.

    // Levels.
    public Action? OnLevelUnlocked;
    public Action? OnShowInLevelAd;

    // A card was watched to its end, and pays for this.
    public Action? OnFreeGoldCoinWatchedAd;
    public Action? OnFreeSilverCoinWatchedAd;
    public Action? OnFreeKeyDoubleWatchedAd;
    public Action? OnDailyGiftAdWatched;
    public Action? GiveEarnedCoinsRewardWatchAds;
    public Action? RewardedIntertitialAdsDoubleEvent;
    public Action? TaskAdsReward;
    public Action? WatchAdSpin;

    // Cards. After one, the buttons that lead to the next are in use again.
    public Action? enableAdsBtn;
    public Action? enableAdsKeysBtn;
    public Action? RewardedIntertitialAdsClosed;
    public Action<int>? AdsBlockPanelInvoke; // 0 before a card that pays nothing, 1 after it.
    public Action? GiveRewardedIntertitialAds;
    public Action? NoAdsAvailable;

    // Pages.
    public Action? OpenConvertPage;
    public Action? openBtn;
    public Action? popUpExit;
    public Action? popUpAddtiveLevelQuit;
    public Action? popUpAddtiveGameQuit;
    public Action? popUpAdditiveRateUs;

    // The player and the network.
    public Action? NoInternetPopUp;
    public Action<int>? AchievementUnlocked;
    public Action<string>? UrlShow; // Where something is downloaded from.
}
