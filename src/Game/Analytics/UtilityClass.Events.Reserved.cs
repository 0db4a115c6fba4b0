namespace Zeph;

// Events that nothing logs yet. Their names are fixed. When you use one, move it to the file of its subject.
public static partial class UtilityClass
{
    public static void AnalyticsLevelCategoryLevelStateEventEnd(int levelCategory, int levelNumber) =>
        LogLevelEvent(levelCategory, levelNumber, "LEVEL_END", "LEVEL_END");

    public static void AnalyticsLevelCategoryFirstTimeLevelCompletedEventWithDifficultyBeginner(int levelCategory, int levelNumber) =>
        LogLevelEvent(levelCategory, levelNumber, "LEVEL_COMPLETED_BEGINNER", "LEVEL_COMPLETED_BEGINNER");

    public static void AnalyticsLevelCategoryFirstTimeLevelCompletedEventWithDifficultyExpert(int levelCategory, int levelNumber) =>
        LogLevelEvent(levelCategory, levelNumber, "LEVEL_COMPLETED_EXPERT", "LEVEL_COMPLETED_EXPERT");

    public static void AnalyticsRating(int levelCategory, int star) =>
        LogEvent($"CATEGORY_{GetLevelCategoryName(levelCategory)}_RATING_{star}", ("RATING", "RATING"));

    public static void AnalyticsLevelExitToLevelsWithGoldEvent(int levelCategory, int levelNumber, int progress, int goldCoin) =>
        LogLevelEvent(levelCategory, levelNumber, $"LEVEL_EXIT_TO_LEVELS_{levelNumber}", $"LEVEL_PROGRESS_{ReturnProgressToString(progress)}_GOLD_COIN_{goldCoin}");

    public static void AnalyticsLevelExitToHomeWithGoldEvent(int levelCategory, int levelNumber, int progress, int goldCoin) =>
        LogLevelEvent(levelCategory, levelNumber, $"LEVEL_EXIT_TO_HOME_{levelNumber}", $"LEVEL_PROGRESS_{ReturnProgressToString(progress)}_GOLD_COIN_{goldCoin}");

    public static void AnalyticsLevelExitToLevelQuitWithGoldEvent(int levelCategory, int levelNumber, int progress, int goldCoin) =>
        LogLevelEvent(levelCategory, levelNumber, $"LEVEL_EXIT_LEVEL_QUIT_{levelNumber}", $"LEVEL_PROGRESS_{ReturnProgressToString(progress)}_GOLD_COIN_{goldCoin}");

    public static void AnalyticsLevelMiniGameVideoEvent(int levelCategory, int levelNumber, int minigameNumber) =>
        LogLevelEvent(levelCategory, levelNumber, "MINIGAME_VIDEO", $"MINIGAME_NUMBER_{minigameNumber}");

    public static void AnalyticsLevelSolvingVideoEvent(int levelCategory, int levelNumber, int solvingNumber) =>
        LogLevelEvent(levelCategory, levelNumber, "SOLVING_VIDEO", $"SOLVING_NUMBER_{solvingNumber}");

    public static void AnalyticsLevelSolvingPaidHintEvent(int levelCategory, int levelNumber, int solvingNumber) =>
        LogLevelEvent(levelCategory, levelNumber, "SOLVING_PAID_HINT", $"SOLVING_NUMBER_{solvingNumber}");

    public static void AnalyticsLevelHiddenGameVideoEvent(int levelCategory, int levelNumber, int hiddenGameNumber) =>
        LogLevelEvent(levelCategory, levelNumber, "HIDDEN_GAME_VIDEO", $"HIDDEN_GAME_NUMBER_{hiddenGameNumber}");

    public static void AnalyticsLevelGamePlayHintEvent(int levelCategory, int levelNumber) =>
        LogLevelEvent(levelCategory, levelNumber, "GAMEPLAY_HINT", "GAMEPLAY_HINT");

    public static void AnalyticsMoreGames() => LogEvent("MOREGAMES", "MOREGAMES_CLICKED");

    public static void AnalyticsPlayerEntry() => LogEvent("APP_OPEN", "PLAYER_ENTRY");

    public static void AnalyticsFullPromotion(string value) => LogEvent("FULL_PROMOTION", value);

    public static void AnalyticsReferralReceive() => LogEvent("REFFERAL_RECEIVED", "REFFERAL_RECEIVED");

    public static void AnalyticsForWhatsAppNumber() => LogEvent("WhatsApp_Number_Clicked", "WhatsApp_Number_Clicked");

    public static void AnalyticsForInstagram() => LogEvent("Instagram_Clicked", "Instagram_Clicked");

    public static void AnalyticsForFaceBook() => LogEvent("FaceBook_Clicked", "FaceBook_Clicked");

    public static void AnalyticsForTwitter() => LogEvent("Twitter_Clicked", "Twitter_Clicked");

    public static void AnalyticsForWhatsAppChannel() => LogEvent("WhatsApp_Channel_Clicked", "WhatsApp_Channel_Clicked");

    public static void AnalyticsPromoCoinGet() => LogEvent("COINS_RECEIVED_PROMO_CODE", "COINS_RECEIVED_PROMO_CODE");

    public static void AnalyticsForInstagramPromoCode() => LogEvent("Instagram_PromoCode", "Instagram_PromoCode");

    public static void AnalyticsForWhatsappPromoCode() => LogEvent("WhatsApp_PromoCode", "WhatsApp_PromoCode");

    public static void AnalyticsForTwitterPromoCode() => LogEvent("Twitter_PromoCode", "Twitter_PromoCode");

    public static void AnalyticsForFacebookPromoCode() => LogEvent("FaceBook_Promocode", "FaceBook_Promocode");

    public static void AnalyticsInterstitialFail() => LogEvent("INTERSTITIAL_AD_FAIL", ("INTERSTITIAL_AD_FAIL", "INTERSTITIAL_AD"));

    public static void AnalyticsKeySuperDeal() => LogEvent("KEY_SUPER_DEAL_BUY", ("KEY_SUPER_DEAL_BUY", "KEY_SUPER_DEAL"));

    public static void AnalyticsSubscription() => LogEvent("SUBSCRIPTION_BUY", ("SUBSCRIPTION_BUY", "SUBSCRIPTION"));

    public static void AnalyticsDailyPuzzleCompleted(int currentPuzzle) =>
        LogEvent("DAILY_PUZZLE_COMPLETED", ("DAILY_PUZZLE_COMPLETED", $"DailyPuzzle_{currentPuzzle}"));

    public static void AddAchievementsAnalytics(int id) => LogEvent("ACHIEVEMENTS", ("ACHIEVEMENTS", UtilityData.AchievementsNames[id]));

    public static void AnalyticsLevelStart() => LogEvent("LEVEL_START", ("LEVEL_STARTED", "LEVEL_START"));

    public static void AnalyticsLevelEnd() => LogEvent("LEVEL_END", ("LEVEL_ENDED", "LEVEL_END"));

    public static void AnalyticsRewardedHuaweiAdsBtnClicked() => LogEvent("REWARDED_AD_CLICKED_HUAWEI", "REWARDED_AD_CLICKED_HUAWEI");

    public static void AnalyticsCheatedPerson() => LogEvent("CHEATEDPERSON", ("CHEATEDPERSON", "CHEATEDPERSON"));
}
