using Engine;

namespace Korb_Mirel;

/// <summary>What the shop, adverts and downloads that are still to come will call and listen to, by these names. Who uses one moves it to its subject.</summary>
public sealed partial class DataManager
{
    // Levels.
    public Action<int>? onLevelEndComplete;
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
    public Action? GiveEarnedCoinsRewardWatchAds;
    public Action? TaskAdsReward;
    public Action? WatchAdSpin;
    public Action<int>? AdsBlockPanelInvoke;
    public Action? consentCheck;
    public Action? enableAdsBtn;
    public Action? enableAdsKeysBtn;

    // Pages.
    public Action? OpenPromotionGames;
    public Action? OpenConvertPage;
    public Action? ActivateCreditPage;

    // The player and the network.
    public Action<bool>? LeaderBoardDataFetched;
    public Action? InternetSlowPopUp;
    public Action? NoInternetPopUp;
    public Action? showConfirmationLoadingCloud;
    public Action? showConfirmationLoadingDevice;

    // Downloads.
    public Action<string>? UrlShow;
    public Action? MiniGamesDownloadStatusChecker;

    // The player said yes on the pop-up page. Levels listen to the events of the base class instead.
    public Action? bgHint;
    public Action? showPuzzleEasy;
    public Action? showPuzzleMedium;
    public Action? showOnlinePuzzleHint;
    public Action? showMiniGameSpecial;
    public Action? levelSkipPaid;

    public bool IsCategoryRateUsShown(int chapter) => gameData.CategoryRateUsShown.Contains(chapter);

    public void OpenScene() => EscapeGame();

    public void SetLandscape() => App.Screen.IsPortrait = false;
}
