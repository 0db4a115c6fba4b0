using Korb_Mirel;

namespace Zeph;

// Values that one part of the game sets and another one reads. They aren't saved.
public static partial class UtilityData
{
    // Pages.
    public static StorePageID StorePageID; // The page with which the store opens next.
    public static bool storePageOpen; // Whether the store is open.
    public static bool popUp; // Whether a dialog of PopUpPage is open.
    public static int mainMenuId; // What the main menu shows when it opens. 0: the home screen.
    public const int MenuOnMap = 1, MenuOnPier = 2; // For mainMenuId: the map of the current chapter, and the small games.
    public static bool isStart; // Whether the animation with which the home screen's buttons appear has run. It runs only once.
    public static bool MainMenuAnimShown; // Whether the player has been in the menu.
    public static string NotificationType = ""; // Type of the notification that the player has clicked; empty if there is none.
    public static bool SetPortrait; // Whether a downloaded small game has turned the screen upright.

    // Whether something was done in this run of the game, so that it isn't done again.
    public static bool ONE_TIME_SHOW_DAILY_OFFER_CHECK;
    public static bool bIsStartOrderDone; // The menu has looked whether friends have left something for the player.
    public static bool onTimeShowInviteFriends;
    public static bool LoginShowPopUp;
    public static int ONE_TIME_BEHAVIOUR_SHOW;
    public static int ONE_TIME_BEHAVIOUR_SHOW_KEY;
    public static bool DEACTIVATE_BEHAVIOUR_OFFER; // Whether players who have used up their gold get no special offer for more.

    // Mini-games.
    public static int dailyPuzzleState; // Number of the small game that the player has opened last; 0 if none.
    public static bool brightnessCheck; // Whether the menu may ask the player to set the brightness: they hadn't made the game brighter when it started.
    public static string currentPuzzleName = ""; // Name of the small game that the player has opened last, for analytics.
    public static string miniGameSceneName = "EarnedCoins_P13_Init"; // Scene of the downloaded small game that is being opened.
    public static bool InMinigame;

    // The shop.
    public static int FREE_SPIN_COUNT = 5; // Free spins of the wheel of fortune that the player gets each day. Experts get fewer.
    public static int LEVEL_END_REWARD_VALUE = 1; // How many keys the player has taken after the last level: 2 if they have watched an ad for it.
    public static int rewardPopUpId; // The multiplier that is being offered for a reward, minus 1.
    public static int LeastGoldCoinClickPlace; // From where the player has opened the offer of the smallest pack of gold. 0: the menu; 1: the store.

    // Rewards on their way.
    public static int WatchAdTimesCount; // How many ads the player must still watch for what they have too little of.

    // Adverts and services.
    public static int firebaseInstantiated; // 1 if analytics can log events.
    public static bool IsAdShown; // Whether an ad was shown in this run of the game.
    public static bool rewardedIntertitialAdsShowInLevelLoading;
    public static DateTime LastAdTime;
    public static int bADBlockDetected = -1; // −1: not known yet; 0: there is no ad blocker; 1: there is one.
    public static string Token = ""; // Code that signs the player in on the server on which players meet; empty until they are signed in.
    public static string? jsonResponseIpApi; // The server's answer that names the player's country.
    public static bool isInRussia = true; // Whether levels are downloaded from the addresses for players in Russia.
    public static int LEVEL_SKIPED; // 1 if the player has skipped the last level: then its time isn't sent to the leaderboard.
    public static int newDownload; // 1 if the news recommend another game than before: then their stored pictures are downloaded again.

    // Other games that are recommended.
    public const string gameName = "vespary";
    public const int NewlastPromotionIndex = 6; // The last step of the schedules in MainMenuPage.Promotion.cs.
    public static string checkNewReleaseOrBetaRelease = "2"; // Whether the newest game in the news is finished ("1") or a trial version ("2").
    public const string newAdvancedPromotionGameName = "recommended.png";
    public const int lastPromotionIndex = 2; // Value of GameData.newPromotionIndex when the player has seen the announcement.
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
    public static string linkToOpen = ""; // Link to a chapter or small game that the menu opens when it appears.
}
