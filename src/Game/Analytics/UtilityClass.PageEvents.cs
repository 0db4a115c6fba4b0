
namespace Zeph;

/// <summary>What players do on pages, in the store and with their friends.</summary>
public static partial class UtilityClass
{
    public static void AnalyticsCoinsSpent(string coinCount, string level) => Tell("COINS_SPENT", $"{coinCount}_in_L{level}");

    public static void AnalyticsHintCash() => Tell("HINT_CASH", "HINT_CASH");

    public static void AnalyticsWalkthrough(int currentLevel) => Tell("WALKTHROUGH_CLICKED", $"Level_{currentLevel}");

    public static void AnalyticsPuzzleSkip(int currentLevel, int puzzleNumber) => Tell("PUZZLE_SKIPED", $"Level_{currentLevel}Puzzle_{puzzleNumber}");

    public static void AnalyticsPuzzleVideo(int currentLevel, int puzzleNumber) => Tell("PUZZLE_VIDEO", $"Level_{currentLevel}Puzzle_{puzzleNumber}");

    public static void AnalyticsForMail() => Tell("Mail_Clicked", "Mail_Clicked");

    public static void HintdeductionPopUpOFF() => Tell("HINT_DEDUCTION_POPUP_OFF", "HINT_DEDUCTION_POPUP_OFF");

    public static void HintdeductionPopUpON() => Tell("HINT_DEDUCTION_POPUP_ON", "HINT_DEDUCTION_POPUP_ON");

    public static void VoiceOverON() => Tell("VOICE_OVER_ON", "VOICE_OVER_ON");

    public static void VoiceOverOFF() => Tell("VOICE_OVER_OFF", "VOICE_OVER_OFF");

    public static void AnalyticsTitleShare() => Tell("TITLE_SHARE", "TITLE_SHARE");

    public static void AnalyticsLanguage(string language) => Tell("LANGUAGE", ("LANGUAGE_SELECTED", language));

    public static void AnalyticsRateUs() => Tell("RATE", ("RATING_EVENT", "RATE"));

    public static void AnalyticsChallengeFriendsCompleted() =>
        Tell("CHALLENGE_FRIENDS_COMPLETED", ("CHALLENGE_FRIENDS_COMPLETED", "CHALLENGE_FRIENDS_COMPLETED"));

    public static void AnalyticsChallengeFriendsRetry() => Tell("CHALLENGE_FRIENDS_RETRY", ("CHALLENGE_FRIENDS_RETRY", "CHALLENGE_FRIENDS_RETRY"));

    public static void AnalyticsAdsCount(string value) => Tell("ADS_WATCHED_COUNT", ("ADS_WATCHED_COUNT", $"ADS_WATCHED_COUNT_{value}"));

    public static void AnalyticsClaimReward() => Tell("REFERRAL_REWARD", ("REFERRAL_REWARD", "REFERRAL_REWARD_CLAIMED"));

    public static void AnalyticsReferredCount(string value) => Tell("REFERRED_COUNT", ("REFERRED_COUNT", $"REFERRED_COUNT_{value}"));

    public static void AnalyticsDailyPuzzle() => Tell("DAILY_PUZZLE", "DAILY_PUZZLE");

    public static void AnalyticsNewRelease() => Tell("NEW_RELEASE", "NEW_RELEASE");

    public static void AnalyticsNewReleaseNEWS() => Tell("NEW_RELEASE_NEWS", "NEW_RELEASE_NEWS");

    public static void AnalyticsMoreGamesNews(string gameName) => Tell("NEW_RELEASE_NEWS", ("NEW_RELEASE_NEWS", gameName));

    public static void AnalyticsDifficultyBeginner() => Tell("DIFFICULTY_BEGINNER", ("DIFFICULTY_BEGINNER", "DIFFICULTY_BEGINNER"));

    public static void AnalyticsDifficultyExpert() => Tell("DIFFICULTY_EXPERT", ("DIFFICULTY_EXPERT", "DIFFICULTY_EXPERT"));

    public static void FullPromotionName(string gameName) => Tell($"Promotion_{gameName}", ("Promotion", $"Promotion_{gameName}"));

    public static void FullPromotionDailyRewardGiftN() => Tell("DailyRewardPromotionNew", "DailyRewardPromotionNew");

    public static void FullPromotionDailyRewardGiftOthers() => Tell("DailyRewardPromotionOthers", "DailyRewardPromotionOthers");

    public static void FullPromotionCongGiftN() => Tell("CongratulationPromotion", "CongratulationPromotion");

    public static void FullPromotionCongGiftOthers() => Tell("CongratulationPromotionOthers", "CongratulationPromotionOthers");

    public static void AnalyticsEarnedCoinPuzzleEntry(string puzzleName) => Tell("EARNEDCOINGAMEENTRY", ("EARNEDCOINGAME_SELECTED", puzzleName));

    public static void AnalyticsEarnedCoinPuzzleExit(string puzzleName) => Tell("EARNEDCOINGAMEEXIT", ("EARNEDCOINGAME_SELECTED", puzzleName));
}
