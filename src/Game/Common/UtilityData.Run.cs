using Korb_Mirel;

namespace Zeph;

/// <summary>What one part of the game leaves here for another. It lasts as long as the game runs.</summary>
public static partial class UtilityData
{
    // Pages.
    public static StorePageID StorePageID; // The tab that the store opens with next.
    public static bool storePageOpen;
    public static bool popUp;
    public static int mainMenuId; // 1: the main menu goes straight on to the chapter's map.
    public const int MenuOnPier = 2; // Or to the small games.
    public static bool isStart;
    public static bool MainMenuAnimShown; // The player has been in the menu.
    public static string NotificationType = ""; // Of the message that the player tapped.
    public static bool SetPortrait;

    // Done once, and not again in this run.
    public static bool ONE_TIME_SHOW_DAILY_OFFER_CHECK;
    public static bool bIsStartOrderDone; // What friends have left was shown.
    public static bool onTimeShowInviteFriends;
    public static bool LoginShowPopUp;
    public static int ONE_TIME_BEHAVIOUR_SHOW;
    public static int ONE_TIME_BEHAVIOUR_SHOW_KEY;
    public static bool DEACTIVATE_BEHAVIOUR_OFFER; // Those for gold.

    // Mini-games.
    public static int dailyPuzzleState; // The one that is being played; 0 for none.
    public static bool brightnessCheck; // The game began no brighter than it was painted.
    public static string currentPuzzleName = "";
    public static string miniGameSceneName = "EarnedCoins_P13_Init"; // Of one that was downloaded.
    public static bool InMinigame;

    // The shop.
    public static int FREE_SPIN_COUNT = 5; // A day; experts get fewer.
    public static int LEVEL_END_REWARD_VALUE = 1;
    public static int rewardPopUpId; // Which multiplier is offered: one less than its factor.
    public static int LeastGoldCoinClickPlace; // 0 the menu, 1 the store.

    // Rewards on their way.
    public static int WatchAdTimesCount;

    // Adverts and services.
    public static int firebaseInstantiated; // 1: events may be counted.
    public static bool IsAdShown;
    public static bool rewardedIntertitialAdsShowInLevelLoading;
    public static DateTime LastAdTime;
    public static int bADBlockDetected = -1;
    public static string Token = "";
    public static string? jsonResponseIpApi;
    public static bool isInRussia = true;
    public static int LEVEL_SKIPED;
    public static int newDownload;

    // Other games that are recommended.
    public const string gameName = "vespary";
    public const int NewlastPromotionIndex = 6;
    public static string checkNewReleaseOrBetaRelease = "2";
    public const string newAdvancedPromotionGameName = "recommended.png";
    public const int lastPromotionIndex = 2;
    public const int newPromotionAppClose_6 = 6;
    public const int newPromotionAppClose_10 = 10;
    public static FullPromotionType defaultFullPromotionType = FullPromotionType.NewReleaseGame;
    public static FullPromotionType CurrentNewAdvancedWithoutNewReleaseLinkGiftDefault = FullPromotionType.LatestGame;
    public static string defaultPromotionImgUrl = "";
    public static string currentFullPromotionLink = "";
    public static string currentFullPromotionLinkCongratualtionPage = "";
    public static string currentNewAdvancedFullPromotionLink = "";
    public static string CurrentNewAdvancedNewReleaseLinkGift = "";
    public static string CurrentNewAdvancedWithoutNewReleaseLinkGift = "";
    public static string currentNewAdvancedGameName = "";
    public static string linkToOpen = ""; // The menu goes straight on to it.
}
