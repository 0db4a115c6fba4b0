using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>A picture of what was achieved, for friends who aren't here yet.</summary>
public abstract class MilestoneShare : Component
{
    /// <summary>What needn't be in the picture.</summary>
    public List<Node> hideObjects = [];

    /// <summary>Whoever plays alone isn't bothered with it.</summary>
    public Node? Share;

    protected static DataManager Hub => DataManager.Instance;

    private static bool IsReachable => Hub.Harbour.State is HarbourState.Open or HarbourState.Joined;

    public void AddScreenShot()
    {
        if (!Hub.gameData.IsUserShareThroughLink)
            UtilityClass.ReferralShareFirstClickLevelComplete();
        UtilityClass.AnalyticsReferralSharedBtnLevelComplete();
        Offer();
    }

    protected void Offer()
    {
        Hub.gameData.IsUserShareThroughLink = true;
        Hub.SaveGameData();
        string text = IsReachable ? $"{LocalizationManager.Localize("Share_Join")} {ShareSheet.Invitation}" : LocalizationManager.Localize("Share_Met");
        ShareSheet.Instance?.OpenPicture("Share_Picture", text, hideObjects);
    }

    protected override void Started() => Share?.IsOn = IsReachable || QuorUserProfileData.PlayerFriends.Count > 0;
}

/// <summary>Of the finished level, or of its best times.</summary>
public sealed class LevelCompleteRewardShare : MilestoneShare
{
    public void LeaderboardShare()
    {
        GameData game = Hub.gameData;
        UtilityClass.AnalyticsLevelCategoryLeaderboardShare((int)game.CurrentLevelCategory, UtilityClass.GetCurrentLevelNumberFromCategory(game.CurrentLevelCategory, game.CurrentLevel));
        Offer();
    }
}

/// <summary>Of a challenge that was won.</summary>
public sealed class ChallengeShare : MilestoneShare;
