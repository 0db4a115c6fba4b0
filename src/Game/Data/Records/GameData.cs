using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// All that the game remembers about its player, apart from the chapters' progress.
/// The fields are the keys of the saved file, spelling and order included: add new ones at the end, and never rename or remove one.
/// Some serve no one any more and stay for that reason.
/// </summary>
[Savable]
public sealed class GameData
{
    /// <summary>The brightness at which the pictures look as on the painter's screen.</summary>
    public const float AsPainted = 0.5f;

    // Where the player is, and the purse.
    public int CurrentLevel = 1;
    public int GoldCoinCount;
    public int SilverCoinCount;
    public int SilverKeyCount;
    public int HintCount = 10;
    public int SkipCount = 1;
    public int VideoCount = 1;
    public int KeyCount;

    // Settings that levels obey as well.
    public float MusicVolume = 1f;
    public float SFXVolume = 1f;
    public bool IsVoiceOverOn = true;
    public bool NeedHintConfirmation = true;
    public bool IsFreeForNow;

    // Packs that were bought. The stamps below are a day on the server's clock.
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
    public int RewardedAdID;
    public EnumLevelCategory CurrentLevelCategory;

    // Rewards collected, one mark for each, and adverts watched.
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
    public int FreeSpinIndex;
    public QuorTimeSpan FreeSpinTimeSpan = new();
    public bool SilverCoinRewardx2;
    public bool SilverCoinRewardx3;
    public bool SilverCoinRewardx4;

    public int vipPurchase;
    public int watchAds;
    public int effectSound = 1;

    // Language: numbered from 1, so that 0 means not chosen yet.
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
    public float musicMover = 1f;
    public float soundMover = 1f;
    public int isXmlDownloaded;

    // News of other games.
    public string promotionCondition = "000";
    public string promotionLevelCompletion = "000";
    public int[] promotionLvlCompletion = new int[2];
    public int numOfTimeAppClose = 3;
    public int promotionappClose;
    public int promotionNormallyGoToLevel;
    public string linkText = UtilityData.defaultPromotionImgUrl;

    // Daily puzzle. Dates aren't saved: make these arrays anew where they are needed.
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
    public int congratulationPageId;
    public int currentLevelForPurchase;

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

    // Codes, offers and what was seen on the first days.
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
    public bool IsOldUsers;
    public int dailyPuzzleStage;
    public int dailyPuzzleStage1;
    public int dailyPuzzleStage2;
    public int dailyPuzzleStage3;

    // Difficulty.
    public bool AlreadyPlayed;
    public bool IsDifficultSelected;
    public bool IsDifficultOfferUsed;
    public bool DifficultBeginner;
    public bool DifficultyExpert;
    public bool LeastCoinPurchase;

    // Mini-games: play time and lives.
    public MemoryGameData memoryGameData = new();
    public bool EarnCoinsP2OnceCompleted;
    public MemoryGameTimeData easyMemoryGameTimeData = new();
    public LifeLeft lifeLeftBallShooterGame = new();

    // Offers that run for a while.
    public bool SubcriptionType2x;
    public bool SubcriptionType3x;
    public bool SubcriptionType4x;
    public QuorTimeSpan SubcriptionRewardedAdsTimeSpan = new();
    public QuorTimeSpan SubcriptionSpinWheelTimeSpan = new();
    public QuorCommonTimeSpan FreeSpinWheelTimeSpan = new();
    public QuorTimeSpanOneDayOffer offer1TimeSpan = new();
    public bool ondayOfferPopUp;
    public QuorTimeSpanNoAds quorTimeSpanNoAds = new();
    public EarnedCoinsLevelCompleteCheck earnedCoinsLevelCompleteCheck = new();

    // One for each level; empty until it was finished once.
    public BestTimeCompletion?[] bestTimeCompletions = new BestTimeCompletion?[UtilityData.totalLevels];

    public BehaviourCoinPurchase behaviourCoinPurchase = new();
    public QuorTimeSpanOneDayOffer DailyGiftOffer = new();
    public int DailyGiftCoinPurchaseCount;
    public int DailyGiftKeyPurchaseCount;
    public int DailyGiftTimer1PurchaseCount;
    public int DailyGiftTimer2PurchaseCount;
    public int DailyGiftLifePurchaseCount;
    public int PlayerEnteredLevelOne;
    public QuorTimeSpanOffer unlimitedOfferTime = new();
    public bool IsNeedToLoadAds;

    // Invitations.
    public bool OneTimeRefferalCheck;
    public bool FirstTimeInstallRefferal;
    public bool DownloadedThroughReferral;
    public bool IsUserShareThroughLink;
    public int InstallThroughLink;
    public string referredPerson = "";

    // Seen for the first time, by level and by chapter.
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
    public QuorTimeSpanNoAds TimeSpanAdsFreeCoins = new();
    public int previousCompletedLevel;
    public EnumLevelCategory previousLevelCategory;

    // Downloaded levels: made on first use.
    public List<LevelFolder>? levelAndFolders;
    public List<int>? CompletedLevels;

    public int referredCount;
    public int dailyrewardCount;
    public bool isInRussia;
    public bool PackType1Free;

    public bool PrivacyPolicyAccepted;
    public RatingValues ratingValues = new();
    public int PlayerSessionCount;
    public int sortState;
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

    // Won with a level and not collected yet.
    public int PromisedCoins;
    public int LevelOfPromisedCoins;

    public List<OwedCoins> Owed = [];

    // Where the player goes on after a friend's challenge; 0 outside of one.
    public int LevelBeforeChallenge;
    public EnumLevelCategory ChapterBeforeChallenge;

    // The shop.
    public List<Order> Orders = [];
    public int OwedCard; // What a card was watched for, until it is collected.
    public List<string> OwedToSmallGames = []; // Products that were paid for when none was open.

    public bool MayCount; // What the player does, into a file on this computer.

    // News.
    public List<int> KnownSmallGames = []; // Opened at least once.
    public bool IsFrontPageDue; // The Gazette has something to say, and hasn't come to it yet.

    public float Brightness = AsPainted;
    public bool WasBrightnessShown;

    public bool IsResultDue; // A level has ended, and its stars and coins wait for the result page.
    public bool IsResultPaid; // They have come into this record, but perhaps not their marks into the level's.

    public bool WasTrayShown; // How things are used that lie in a level's tray.

    public bool HasBoardsOfPlaces; // Boards of small games that were won before anybody counted them.

    public int DayOfLastBoard; // When a board of the day was won, as DateOnly numbers days.

    public bool IsKeyDue; // The level's key lies on the result page, and isn't taken yet.

    public List<int> TakenFromMap = []; // Trunks and parcels, by their numbers.
}
