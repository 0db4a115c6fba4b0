namespace Zeph;

// Events of the pages around the levels: settings, news, small games.
public static partial class UtilityClass
{
    public static void AnalyticsCoinsSpent(string coinCount, string level) => LogEvent("COINS_SPENT", $"{coinCount}_in_L{level}");

    public static void AnalyticsHintCash() => LogEvent("HINT_CASH", "HINT_CASH");

    public static void AnalyticsWalkthrough(int currentLevel) => LogEvent("WALKTHROUGH_CLICKED", $"Level_{currentLevel}");

    public static void AnalyticsPuzzleSkip(int currentLevel, int puzzleNumber) => LogEvent("PUZZLE_SKIPED", $"Level_{currentLevel}Puzzle_{puzzleNumber}");

    public static void AnalyticsPuzzleVideo(int currentLevel, int puzzleNumber) => LogEvent("PUZZLE_VIDEO", $"Level_{currentLevel}Puzzle_{puzzleNumber}");

    public static void AnalyticsForMail() => LogEvent("Mail_Clicked", "Mail_Clicked");

    public static void HintdeductionPopUpOFF() => LogEvent("HINT_DEDUCTION_POPUP_OFF", "HINT_DEDUCTION_POPUP_OFF");

    public static void HintdeductionPopUpON() => LogEvent("HINT_DEDUCTION_POPUP_ON", "HINT_DEDUCTION_POPUP_ON");

    public static void VoiceOverON() => LogEvent("VOICE_OVER_ON", "VOICE_OVER_ON");

    public static void VoiceOverOFF() => LogEvent("VOICE_OVER_OFF", "VOICE_OVER_OFF");

    public static void AnalyticsTitleShare() => LogEvent("TITLE_SHARE", "TITLE_SHARE");

    public static void AnalyticsLanguage(string language) => LogEvent("LANGUAGE", ("LANGUAGE_SELECTED", language));

    public static void AnalyticsRateUs() => LogEvent("RATE", ("RATING_EVENT", "RATE"));

    public static void AnalyticsChallengeFriendsCompleted() =>
        LogEvent("CHALLENGE_FRIENDS_COMPLETED", ("CHALLENGE_FRIENDS_COMPLETED", "CHALLENGE_FRIENDS_COMPLETED"));

    public static void AnalyticsChallengeFriendsRetry() => LogEvent("CHALLENGE_FRIENDS_RETRY", ("CHALLENGE_FRIENDS_RETRY", "CHALLENGE_FRIENDS_RETRY"));

    public static void AnalyticsAdsCount(string value) => LogEvent("ADS_WATCHED_COUNT", ("ADS_WATCHED_COUNT", $"ADS_WATCHED_COUNT_{value}"));

    public static void AnalyticsClaimReward() => LogEvent("REFERRAL_REWARD", ("REFERRAL_REWARD", "REFERRAL_REWARD_CLAIMED"));

    public static void AnalyticsReferredCount(string value) => LogEvent("REFERRED_COUNT", ("REFERRED_COUNT", $"REFERRED_COUNT_{value}"));

    public static void AnalyticsDailyPuzzle() => LogEvent("DAILY_PUZZLE", "DAILY_PUZZLE");

    public static void AnalyticsNewRelease() => LogEvent("NEW_RELEASE", "NEW_RELEASE");

    public static void AnalyticsNewReleaseNEWS() => LogEvent("NEW_RELEASE_NEWS", "NEW_RELEASE_NEWS");

    public static void AnalyticsMoreGamesNews(string gameName) => LogEvent("NEW_RELEASE_NEWS", ("NEW_RELEASE_NEWS", gameName));

    public static void AnalyticsDifficultyBeginner() => LogEvent("DIFFICULTY_BEGINNER", ("DIFFICULTY_BEGINNER", "DIFFICULTY_BEGINNER"));

    public static void AnalyticsDifficultyExpert() => LogEvent("DIFFICULTY_EXPERT", ("DIFFICULTY_EXPERT", "DIFFICULTY_EXPERT"));

    public static void FullPromotionName(string gameName) => LogEvent($"Promotion_{gameName}", ("Promotion", $"Promotion_{gameName}"));

    public static void FullPromotionDailyRewardGiftN() => LogEvent("DailyRewardPromotionNew", "DailyRewardPromotionNew");

    public static void FullPromotionDailyRewardGiftOthers() => LogEvent("DailyRewardPromotionOthers", "DailyRewardPromotionOthers");

    public static void FullPromotionCongGiftN() => LogEvent("CongratulationPromotion", "CongratulationPromotion");

    public static void FullPromotionCongGiftOthers() => LogEvent("CongratulationPromotionOthers", "CongratulationPromotionOthers");

    public static void AnalyticsEarnedCoinPuzzleEntry(string puzzleName) => LogEvent("EARNEDCOINGAMEENTRY", ("EARNEDCOINGAME_SELECTED", puzzleName));

    public static void AnalyticsEarnedCoinPuzzleExit(string puzzleName) => LogEvent("EARNEDCOINGAMEEXIT", ("EARNEDCOINGAME_SELECTED", puzzleName));
}
