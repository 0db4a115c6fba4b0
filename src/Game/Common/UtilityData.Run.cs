using Korb_Mirel;

namespace Zeph;

/// <summary>What one part of the game leaves here for another. It lasts as long as the game runs.</summary>
public static partial class UtilityData
{
    // Pages.
    public static StorePageID StorePageID; // The tab that the store opens with next.
    public static bool storePageOpen;
    public static bool popUp;
    public static bool isStoreOpen;
    public static int mainMenuId; // 1: the main menu goes straight on to the chapter's map.
    public static bool isStart;
    public static bool MainMenuAnimShown;
    public static bool brightnessCheck;
    public static bool bIsStartOrderDone;
    public static string NotificationType = ""; // Of the message that the player tapped.
    public static bool SetPortrait;

    // Done once, and not again in this run.
    public static bool ONE_TIME_SHOW_DAILY_OFFER_CHECK;
    public static bool onTimeShowInviteFriends;
    public static bool inappUpdate;
    public static bool LoginShowPopUp;
    public static int ONE_TIME_BEHAVIOUR_SHOW;
    public static int ONE_TIME_BEHAVIOUR_SHOW_KEY;

    // Mini-games.
    public static bool InMinigame;
    public static int dailyPuzzleState; // The one that is being played; 0 for none.
    public static string currentPuzzleName = "";
    public static int FREE_SPIN_COUNT = 5;

    // Rewards on their way.
    public static int LEVEL_END_REWARD_VALUE = 1;
    public static int WatchAdTimesCount;
    public static int rewardPopUpId;
    public static int REFERRAL_GIVE_COINS;
    public static int LeastGoldCoinClickPlace;
    public static int offerstatus;

    // Adverts and services.
    public static int firebaseInstantiated; // 1: events may be counted.
    public static bool IsAdShown;
    public static bool rewardedIntertitialAdsShowInLevelLoading;
    public static DateTime LastAdTime;
    public static int bADBlockDetected = -1;
    public static int bIsAdmin;
    public static string Token = "";
    public static string? jsonResponseIpApi;
    public static bool isInRussia = true;
    public static int LEVEL_SKIPED;
    public static int newDownload;

    // Other games that are recommended.
    public const string gameName = "vespary";
    public const string newAdvancedPromotionGameName = "recommended.png";
    public const int lastPromotionIndex = 2;
    public const int NewlastPromotionIndex = 6;
    public const int newPromotionAppClose_6 = 6;
    public const int newPromotionAppClose_10 = 10;
    public const FullPromotionType currentFullPromotionType = FullPromotionType.RecommendedGame;
    public const int GameIDPromotionGift = 0;
    public static string defaultPromotionImgUrl = "";
    public static string checkNewReleaseOrBetaRelease = "2";
    public static int promocodeCoins = 50;
    public static FullPromotionType defaultFullPromotionType = FullPromotionType.NewReleaseGame;
    public static string currentFullPromotionLink = "";
    public static string currentFullPromotionLinkCongratualtionPage = "";
    public static string currentGameName = gameName;
    public static string currentNewAdvancedFullPromotionLink = "";
    public static string CurrentNewAdvancedNewReleaseLinkGift = "";
    public static string CurrentNewAdvancedWithoutNewReleaseLinkGift = "";
    public static FullPromotionType CurrentNewAdvancedWithoutNewReleaseLinkGiftDefault = FullPromotionType.LatestGame;
}
