namespace Zeph;

// Events of challenges, presents and invitations between players.
public static partial class UtilityClass
{
    public static void AnalyticsChallengeFriends() => LogEvent("CHALLENGE_FRIENDS", ("CHALLENGE_FRIENDS", "CHALLENGE_FRIENDS"));

    public static void AnalyticsChallengeFriendsStarted() =>
        LogEvent("CHALLENGE_FRIENDS_STARTED", ("CHALLENGE_FRIENDS_STARTED", "CHALLENGE_FRIENDS_STARTED"));

    public static void AnalyticsDonate() => LogEvent("DONATE", ("DONATE", "DONATE"));

    public static void AnalyticsBorrow() => LogEvent("BORROW", ("BORROW", "BORROW"));

    public static void ReferralShareFirstClick() => LogEvent("REFERRAL", ("REFERRAL", "REFERRAL_FIRST_SHARED"));

    public static void AnalyticsReferralSharedBtn() => LogEvent("REFERRAL", ("REFERRAL", "REFERRAL_SHARED"));

    public static void ReferralShareFirstClickLevelComplete() => LogEvent("REFERRAL", ("REFERRAL", "REFERRAL_FIRST_SHARED_LEVEL_COMPLETE"));

    public static void AnalyticsReferralSharedBtnLevelComplete() => LogEvent("REFERRAL", ("REFERRAL", "REFERRAL_SHARED_LEVEL_COMPLETE"));

    public static void InstallThroughReferral() => LogEvent("REFERRAL", ("REFERRAL", "INSTALL_THROUGH_REFERRAL"));

    public static void AnalyticsLevelCategoryLeaderboardShare(int levelCategory, int levelNumber) =>
        LogLevelEvent(levelCategory, levelNumber, "LEADERBOARD_SHARE", "LEADERBOARD_SHARE");
}
