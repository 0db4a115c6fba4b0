
namespace Zeph;

/// <summary>What players do for each other, and who brought whom.</summary>
public static partial class UtilityClass
{
    public static void AnalyticsChallengeFriends() => Tell("CHALLENGE_FRIENDS", ("CHALLENGE_FRIENDS", "CHALLENGE_FRIENDS"));

    public static void AnalyticsChallengeFriendsStarted() =>
        Tell("CHALLENGE_FRIENDS_STARTED", ("CHALLENGE_FRIENDS_STARTED", "CHALLENGE_FRIENDS_STARTED"));

    public static void AnalyticsDonate() => Tell("DONATE", ("DONATE", "DONATE"));

    public static void AnalyticsBorrow() => Tell("BORROW", ("BORROW", "BORROW"));

    public static void ReferralShareFirstClick() => Tell("REFERRAL", ("REFERRAL", "REFERRAL_FIRST_SHARED"));

    public static void AnalyticsReferralSharedBtn() => Tell("REFERRAL", ("REFERRAL", "REFERRAL_SHARED"));

    public static void ReferralShareFirstClickLevelComplete() => Tell("REFERRAL", ("REFERRAL", "REFERRAL_FIRST_SHARED_LEVEL_COMPLETE"));

    public static void AnalyticsReferralSharedBtnLevelComplete() => Tell("REFERRAL", ("REFERRAL", "REFERRAL_SHARED_LEVEL_COMPLETE"));

    public static void InstallThroughReferral() => Tell("REFERRAL", ("REFERRAL", "INSTALL_THROUGH_REFERRAL"));

    public static void AnalyticsLevelCategoryLeaderboardShare(int levelCategory, int levelNumber) =>
        TellLevel(levelCategory, levelNumber, "LEADERBOARD_SHARE", "LEADERBOARD_SHARE");
}
