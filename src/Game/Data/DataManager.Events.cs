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

    // Levels.
    public Action? OnLevelUnlocked;
    public Action<int>? onLevelEndComplete;
    public Action? OnShowInLevelAd;
    public Action? OnShowBuyAdsPopUp;

    // Purchases and passes.
    public Action? OnFreeSpinUpgraded;
    public Action? OnVIP1Purchase;
    public Action? OnVIP2Purchase;
    public Action? OnVIP4Purchase;
    public Action? OnVIP5Purchase;
    public Action? SubcriptionPurchased;
    public Action? timerPuchaseBtn;
    public Action? lifeLeftPuchaseBtn;
    public Action<int>? redirectPurchase;
    public Action? PurchaseFailed;

    // Adverts.
    public Action? OnDailyGiftAdWatched;
    public Action? OnFreeSilverCoinWatchedAd;
    public Action? OnFreeGoldCoinWatchedAd;
    public Action? OnFreeKeyDoubleWatchedAd;
    public Action? RewardedIntertitialAdsClosed;
    public Action? RewardedIntertitialAdsDoubleEvent;
    public Action? GiveRewardedIntertitialAds;
    public Action? GiveEarnedCoinsRewardWatchAds;
    public Action? TaskAdsReward;
    public Action? WatchAdSpin;
    public Action<int>? AdsBlockPanelInvoke;
    public Action? consentCheck;
    public Action? enableAdsBtn;
    public Action? enableAdsKeysBtn;
    public Action? NoAdsAvailable;

    // Pages.
    public Action? OpenPromotionGames;
    public Action? OpenConvertPage;
    public Action? ActivateCreditPage;
    public Action? openBtn;
    public Action? popUpExit;
    public Action? popUpAddtiveLevelQuit;
    public Action? popUpAddtiveGameQuit;
    public Action? popUpAdditiveRateUs;

    // The player and the network.
    public Action? SignInCompleted;
    public Action<bool>? LeaderBoardDataFetched;
    public Action<int>? AchievementUnlocked;
    public Action? InternetSlowPopUp;
    public Action? NoInternetPopUp;
    public Action? showConfirmationLoadingCloud;
    public Action? showConfirmationLoadingDevice;

    // Downloads.
    public Action<string>? UrlShow;
    public Action<int, float>? MiniGamesProgressUpdater;
    public Action? MiniGamesDownloadStatusChecker;
    public Action<int, bool>? DownloadCompleted;

    // The player said yes on the pop-up page. Levels listen to the events of the base class instead.
    public Action? showHint;
    public Action? showWalkthrough;
    public Action? showPuzzleVideoPaid;
    public Action? skipPuzzle;
    public Action? bgHint;
    public Action? miniGameSkip;
    public Action? showPuzzleEasy;
    public Action? showPuzzleMedium;
    public Action? showOnlinePuzzleHint;
    public Action? showPuzzleHint;
    public Action? showMiniGameSpecial;
    public Action? levelSkip;
    public Action? levelSkipPaid;
    public Action? solvingSkip;
}
