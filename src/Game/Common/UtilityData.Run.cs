using Korb_Mirel;

namespace Zeph;

// Values that one part of the game leaves for another. They last until the game ends.
public static partial class UtilityData
{
    // Pages.
    public static StorePageID StorePageID; // The tab that the store opens with next.
    public static bool storePageOpen;
    public static bool popUp; // A dialog of PopUpPage is open.
    public static int mainMenuId; // 1: when the main menu opens, it shows the chapter's map.
    public const int MenuOnPier = 2; // 2: it shows the small games.
    public static bool isStart; // The home screen's buttons have moved in once.
    public static bool MainMenuAnimShown; // The player has been in the menu.
    public static string NotificationType = ""; // Type of the notification that the player has pressed; empty for none.
    public static bool SetPortrait; // A downloaded small game has turned the screen upright.

    // Whether something was done in this run of the game, so that it isn't done again.
    public static bool ONE_TIME_SHOW_DAILY_OFFER_CHECK;
    public static bool bIsStartOrderDone; // The pages on which friends have left something were opened.
    public static bool onTimeShowInviteFriends;
    public static bool LoginShowPopUp;
    public static int ONE_TIME_BEHAVIOUR_SHOW;
    public static int ONE_TIME_BEHAVIOUR_SHOW_KEY;
    public static bool DEACTIVATE_BEHAVIOUR_OFFER; // True: players without gold get no offers for it.

    // Mini-games.
    public static int dailyPuzzleState; // Number of the small game that is being played; 0 for none.
    public static bool brightnessCheck; // When the game started, the player hadn't made it brighter yet.
    public static string currentPuzzleName = ""; // Name of the small game that was opened last, for analytics.
    public static string miniGameSceneName = "EarnedCoins_P13_Init"; // Scene of a downloaded small game.
    public static bool InMinigame;

    // The shop.
    public static int FREE_SPIN_COUNT = 5; // Free turns of the wheel each day. Players who have called themselves experts get fewer.
    public static int LEVEL_END_REWARD_VALUE = 1; // Keys that the player has collected after the last level.
    public static int rewardPopUpId; // The factor that is offered for a reward, less 1.
    public static int LeastGoldCoinClickPlace; // 0 the menu, 1 the store.

    // Rewards on their way.
    public static int WatchAdTimesCount; // How many adverts the player still has to watch to get what they lack.

    // Adverts and services.
    public static int firebaseInstantiated; // 1: analytics may count events.
    public static bool IsAdShown; // An advert was shown in this run of the game.
    public static bool rewardedIntertitialAdsShowInLevelLoading;
    public static DateTime LastAdTime;
    public static int bADBlockDetected = -1; // -1: not known yet; 0: adverts' addresses answer; 1: an ad blocker refuses them.
    public static string Token = ""; // The player's access code at the harbour; empty before they have signed in.
    public static string? jsonResponseIpApi; // The server's answer that names the player's country.
    public static bool isInRussia = true; // Downloads come from the places for players in Russia.
    public static int LEVEL_SKIPED; // 1: the last level was skipped, so its time isn't sent to leaderboards.
    public static int newDownload; // 1: the news recommend another game than before, so stored pictures are downloaded again.

    // Other games that are recommended.
    public const string gameName = "vespary";
    public const int NewlastPromotionIndex = 6; // The last step of the schedules in MainMenuPage.Promotion.cs.
    public static string checkNewReleaseOrBetaRelease = "2"; // What the news say of the newest game: 1 finished, 2 still a beta.
    public const string newAdvancedPromotionGameName = "recommended.png";
    public const int lastPromotionIndex = 2; // GameData.newPromotionIndex once the player has seen the announcement.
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
    public static string linkToOpen = ""; // A link that the menu opens as soon as it is there.
}
