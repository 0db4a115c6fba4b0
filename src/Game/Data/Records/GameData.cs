using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The player's main record: coins, keys and helps, purchases, settings, and what they have seen and done. The progress in chapters is in
/// <see cref="LevelData"/>. The fields' names are keys in the saved file: add new fields at the end, and never rename, move or remove one. Some aren't used any
/// more.
/// </summary>
[Savable]
public sealed class GameData
{
    /// <summary>The value of <see cref="Brightness"/> at which the screen shows pictures unchanged.</summary>
    public const float NormalBrightness = 0.5f;

    // The current level, and the purse.
    public int CurrentLevel = 1;
    public int GoldCoinCount;
    public int SilverCoinCount;
    public int SilverKeyCount;
    public int HintCount = 10;
    public int SkipCount = 1;
    public int VideoCount = 1;
    public int KeyCount;

    // Settings that levels use, too.
    public float MusicVolume = 1f;
    public float SFXVolume = 1f;
    public bool IsVoiceOverOn = true;
    public bool NeedHintConfirmation = true;
    public bool IsFreeForNow;

    // Bought packs. PackType1 to 7: passes, see DataManager.Passes.cs. PackTimer: seconds that are left of them; PackDate, PackMonth, PackYear: first day of a
    // pass for several days.
    public bool noAds;
    public bool VIPPurchase1;
    public bool VIPPurchase2;
    public bool VIPPurchase3;
    public bool VIPPurchase4;
    public bool VIPPurchase5;
    public float PackTimer;
    public bool PackType1;
    public bool PackType2;
    public bool PackType3;
    public bool PackType4;
    public bool PackType5;
    public bool PackType6;
    public bool PackType7;
    public int PackDayCount;
    public int PackDate;
    public int PackMonth;
    public int PackYear;

    public int TotalStarCount;
    public int RewardedAdID; // What the present rewarded ad is watched for: a value of AdPurpose.
    public EnumLevelCategory CurrentLevelCategory;

    // VideoCountAdsWatchCount: ads that the player must still watch to get a walkthrough. PiggyBank…: a character for each of six gift drawers, '1' if
    // its reward was given. Watch…Ads: 1 if ads for this give twice as much.
    public int VideoCountAdsWatchCount = 4;
    public string PiggyBankFreeReward1 = "000000";
    public string PiggyBankPaidReward1 = "000000";
    public int WatchGoldCoinAds;
    public int WatchHintAds;
    public int WatchSkipAds;
    public int WatchVideoAds;

    // Spin wheels, passes and subscriptions.
    public int SpinCount;
    public int GoldenPass;
    public bool Subscription;
    public int SubscriptionDayCount;
    public int SubscriptionDate;
    public int SubscriptionMonth;
    public int SubscriptionYear;
    public bool EarnCoinsP3OnceCompleted;
    public bool EarnCoinsP4OnceCompleted;
    public int FreeSpinCount = 5;
    public int PaidSpinCount;
    public int FreeSpinIndex; // Upgrade of the wheel of fortune for free spins, from 1 to 3; 0: none.
    public QuorTimeSpan FreeSpinTimeSpan = new(); // When the last free spin was used.
    public bool SilverCoinRewardx2;
    public bool SilverCoinRewardx3;
    public bool SilverCoinRewardx4;

    public int vipPurchase;
    public int watchAds;
    public int effectSound = 1;

    // currentLanguage: number of the player's language, counted from 1; 0 while the game starts for the first time. startLanguage: 1 when they have chosen one.
    public int currentLanguage;
    public int startLanguage;
    public string currentLang = "ENGLISH";

    public int numTotalLevels = 75;
    public int isPlayerInLevel;
    public int noNeedHintConfirmation;
    public int numTotalLanguage = 25;
    public int percentageOfPlayingLevel;
    public int rateUs;
    public int popUpId;
    public string ReferralLink = "";
    public int _numTotalLevels;
    public int _numTotalLanguage;
    public int lastLevelCompletedTime;
    public int[] playerBestLevelCompletionTime = new int[75];
    public int currentlyPlayingLevel;
    public int[] levelState = new int[75];
    public int[] levelCompleted = new int[75];
    public string uniqueRedeemId = "";
    public int referred;
    public List<string> usedRedeemCode = [];
    public float musicMover = 1f; // 1: heard; 0: muted.
    public float soundMover = 1f; // 1: heard; 0: muted.
    public int isXmlDownloaded;

    // Announcements of other games.
    public string promotionCondition = "000";
    public string promotionLevelCompletion = "000";
    public int[] promotionLvlCompletion = new int[2];
    public int numOfTimeAppClose = 3;
    public int promotionappClose;
    public int promotionNormallyGoToLevel;
    public string linkText = UtilityData.defaultPromotionImgUrl;

    // The daily puzzle. The arrays of dates aren't saved: records can't hold dates.
    public int TOTALDAILYPROCESS;
    public DateTime[] TimerStart = new DateTime[2];
    public DateTime[] TimerEnd = new DateTime[2];
    public bool[] inprogress = new bool[2];
    public int DAILYPUZZLE;
    public int DAILYREWARD = 1;

    public int currentPuchaseId;
    public bool checkPurchase;
    public int[] stars = new int[75];
    public bool ischeckUpdate;
    public int LevelId;
    public int loadingPageId;
    public int congratulationPageId; // How the last level has ended: a value of LevelEnd.
    public int currentLevelForPurchase; // The locked level that the player wants to unlock with keys or gold, counted from 1 through all chapters.

    public int ONE_LEVEL_KEYS_ID = 1;
    public int ONE_LEVEL_KEYS = 1;
    public int DAILY_REWARD_KEYS = 5;
    public bool isFirstDailyReward;
    public bool isVoiceOver = true;
    public bool isGamePaused;
    public int newsVersionXml = 1;
    public int comingSoon = 15;
    public int[] coinsSpent = new int[75];
    public int DailyPuzzleVersion = 1;
    public bool DailyPuzzleVersionBool;
    public int dailyPuzzleState;
    public int[] dailyPuzzlePaidHint = new int[7];
    public bool firstTimeLogin;
    public bool updateChecker_1;
    public bool referralCreated;

    // Promotion codes, offers, and what has happened on the first days.
    public List<string> savepromocode = [];
    public string newPromoCode = "";
    public int firstTimeNoAds;
    public int newPromotionIndex;
    public string referralGiveCoinsID = "";
    public bool isReferred;
    public bool isConsentFormShown;
    public int newPromotionScenario;
    public int newPromotionScenarioCompleted;
    public int afterfirstdayScenarioAppOpenClose;
    public int appOpenClose;
    public int appExit;
    public string firstDayTime = "";
    public string secondDayTime = "";
    public int currentScenarioGameID;
    public int offerID;
    public string offerTime = "";
    public int isIdAddedInDatabase;
    public int isShared;
    public int[] currentint = new int[50];
    public bool IsOldUsers; // Whether the first start is over.
    public int dailyPuzzleStage;
    public int dailyPuzzleStage1;
    public int dailyPuzzleStage2;
    public int dailyPuzzleStage3;

    // The free help that every new player gets once, and whether they have called themselves a beginner or an expert. AlreadyPlayed is true for all new
    // players.
    public bool AlreadyPlayed;
    public bool IsDifficultSelected;
    public bool IsDifficultOfferUsed;
    public bool DifficultBeginner;
    public bool DifficultyExpert;
    public bool LeastCoinPurchase;

    // Small games: multipliers, play time and lives.
    public MemoryGameData memoryGameData = new();
    public bool EarnCoinsP2OnceCompleted;
    public MemoryGameTimeData easyMemoryGameTimeData = new();
    public LifeLeft lifeLeftBallShooterGame = new();

    // Offers and multipliers that end after some time.
    public bool SubcriptionType2x;
    public bool SubcriptionType3x;
    public bool SubcriptionType4x;
    public QuorTimeSpan SubcriptionRewardedAdsTimeSpan = new(); // When the multiplier for ads began.
    public QuorTimeSpan SubcriptionSpinWheelTimeSpan = new(); // When the upgrade of the free wheel began.
    public QuorCommonTimeSpan FreeSpinWheelTimeSpan = new(); // When the free spins were refilled last.
    public QuorTimeSpanOneDayOffer offer1TimeSpan = new(); // The special offer for new players.
    public bool ondayOfferPopUp;
    public QuorTimeSpanNoAds quorTimeSpanNoAds = new(); // A week without ads, bought by itself.
    public EarnedCoinsLevelCompleteCheck earnedCoinsLevelCompleteCheck = new();

    // The player's times in each level, by the level's number − 1. For a level that they haven't completed: null, or an entry without initialCheck.
    public BestTimeCompletion?[] bestTimeCompletions = new BestTimeCompletion?[UtilityData.totalLevels];

    public BehaviourCoinPurchase behaviourCoinPurchase = new();
    public QuorTimeSpanOneDayOffer DailyGiftOffer = new();
    public int DailyGiftCoinPurchaseCount;
    public int DailyGiftKeyPurchaseCount;
    public int DailyGiftTimer1PurchaseCount;
    public int DailyGiftTimer2PurchaseCount;
    public int DailyGiftLifePurchaseCount;
    public int PlayerEnteredLevelOne;
    public QuorTimeSpanOffer unlimitedOfferTime = new(); // A pass of 29 days, in which helps in levels are free.
    public bool IsNeedToLoadAds;

    // Invitations.
    public bool OneTimeRefferalCheck;
    public bool FirstTimeInstallRefferal;
    public bool DownloadedThroughReferral;
    public bool IsUserShareThroughLink; // Whether the player has invited others. Only then is the server asked for coins that invitations have brought.
    public int InstallThroughLink; // 0: the player has followed no invitation; 1: they have; 2: its sender was credited, too.
    public string referredPerson = ""; // The device id of that invitation's sender.

    // FirstTimeTaskShown: 1 if the level has shown its leaderboard. ChaperFirstTimeEntry: by chapter.
    public int[] FirstTimeTaskShown = new int[2000];
    public AchievementData achievementData = new();
    public bool cheated;
    public bool[] ChaperFirstTimeEntry = new bool[2000];
    public bool chapterNewPlayer;
    public List<int> LevelsCompleted = [];

    public QuorTimeSpanSubcription quorSubcription_1 = new();
    public QuorTimeSpanSubcription quorSubcription_2 = new();
    public bool OneTimeRecommendedPopUp;
    public bool FreeSpinBought;
    public List<int> LevelsUnlocked = [];

    public int adsWatchedCount;
    public int adsWatchedState;
    public bool LoginDontShowAgainValue;
    public int offerDataPatern;
    public bool IsUserAddedToDB;

    // Ratings given to chapters.
    public List<int> CategoryRateUsShown = [];
    public List<RatingData> ratingsData = [];
    public EnumLevelCategory TempCurrentLevelCategory;

    public int NumOfDaysCheckCoinsAdsFree;
    public QuorTimeSpanNoAds TimeSpanAdsFreeCoins = new(); // Days without ads that came with a pack.
    public int previousCompletedLevel;
    public EnumLevelCategory previousLevelCategory;

    public List<LevelFolder>? levelAndFolders; // Where the downloaded levels lie; null or empty if there are none.
    public List<int>? CompletedLevels; // Not used any more: see LevelsCompleted.

    public int referredCount; // How often the player got coins for invitations.
    public int dailyrewardCount;
    public bool isInRussia;
    public bool PackType1Free;

    public bool PrivacyPolicyAccepted;
    public RatingValues ratingValues = new();
    public int PlayerSessionCount;
    public int sortState;

    // An invited player becomes a friend of this player id at the first sign-in; submited: that was tried. No invitation of this version sets the id.
    public string referredPlayerId = "";
    public bool submited;

    // Results of mini-games and levels.
    public List<MiniGamesData> miniGames = [];
    public List<LevelCompletionData> AllCompletedLevels = [];
    public MiniGamesData? LastCompletedMinigame;
    public MiniGameLevelData miniLevelData = new();
    public int MiniGameIndex = -1;

    public GamePromotion gamePromotion = new();
    public bool OneTimeReferralCheck;

    // Downloads.
    public List<int> DownloadingQuorChapters = [];
    public List<int> DownloadedQuorChapters = [];
    public List<int> DownloadingQuorLevels = [];
    public List<int> DownloadedQuorLevels = [];
    public bool DontShowDownloadChapterPanel;
    public bool DontShowDeleteChapterPanel;
    public bool DontShowDownloadLevelPanel;
    public bool DontShowDeleteLevelPanel;

    public bool CanShowRateUs;
    public bool DontShowMiniGame;
    public bool StartingWelcomeBonusClaimed;
    public bool FirstTimeAdsShowAppOpen;
    public bool FirstCallForAnalytics;

    public GamePromotion gamePromotionWithOutNewReleaseGift = new();
    public int currentNewReleaseIndexGift;
    public GamePromotion newAdvancedGamePromotion = new();
    public int newAdvancedGamePromotionID;
    public GamePromotion newAdvancedGamePromotionDailyGift = new();
    public GamePromotion newAdvancedGamePromotionOnlyNewReleaseDailyGift = new();

    public bool glitterConfirmation = true;
    public bool FirstInstallRecord;

    // Gold for completed levels and won challenges that the player hasn't taken yet, and the last level for which some was promised.
    public int PromisedCoins;
    public int LevelOfPromisedCoins;

    public List<PendingTransfer> Owed = []; // Payments and results of challenges of which the server must still be told.

    // The level and chapter to which the player returns after a friend's challenge. LevelBeforeChallenge is 0 outside of a challenge.
    public int LevelBeforeChallenge;
    public EnumLevelCategory ChapterBeforeChallenge;

    // The shop.
    public List<Order> Orders = []; // Purchases that the player has paid for and not received yet.
    public int OwedCard; // The reward for a watched ad that the player hasn't collected yet: a value of AdPurpose.
    public List<string> OwedToSmallGames = []; // Products for small games that were bought while no fitting one was open. The next fitting one gives them.

    public bool MayCount; // Whether the player allows statistics about them.

    // News.
    public List<int> KnownSmallGames = []; // Numbers of the small games that the player has opened at least once.
    public bool IsFrontPageDue; // Whether the menu is to open the page that announces a new chapter or small game.

    public float Brightness = NormalBrightness;
    public bool WasBrightnessShown; // Whether the player was asked to set the brightness.

    public bool IsResultDue; // The player has completed or skipped a level, and the page after it hasn't saved its result yet.
    public bool IsResultPaid; // The page after a level has added the rewards to this record, but perhaps not saved the level's progress yet.

    public bool WasTrayShown; // Whether the player was shown how to use things that they have picked up in a level.

    public bool HasBoardsOfPlaces; // Whether miniLevelData also contains levels that were completed before it existed.

    public int DayOfLastBoard; // The last day whose daily board of a small game the player has solved, as DateOnly.DayNumber.

    public bool IsKeyDue; // The player has completed a level, and hasn't taken the key for it yet.

    public List<int> TakenFromMap = []; // Ids of the presents on the chapter's map that the player has taken.

    public string CopySavedBy = ""; // Only read in the copy in the player's account: the id of the installation that has saved the copy.

    public int LevelOfResult; // The level that IsResultDue is about. 0 in older saves: then it is CurrentLevel.

    public bool IsMixedPrizeDue; // The wheel of fortune for bought spins has won its mixed prize, and the player hasn't collected that yet.

    // What was paid last in records that are saved apart from this one. If the game is killed between the two saves, these keep it from being paid again.
    public string PaidSmallGameLevel = ""; // Levels of small games whose stars are paid, while the next level isn't saved yet: "Turnover 3,Floats 2".
    public string LastSilverPiece = ""; // The silver coin or key that was found last in a level: SilverManager.

    // Whether pages have shown how many of these the player has. Then they go on to do so: DataManager.AreKeysShown.
    public bool HasSeenKeys, HasSeenSilverKeys, HasSeenSkips;

    // Only set in older saves, if the progress in levels that the player had finished couldn't be deleted: the last such level, and the files of all. These
    // levels begin anew when the player enters them.
    public int LevelToRestart;
    public List<string> ProgressToDelete = [];
}
