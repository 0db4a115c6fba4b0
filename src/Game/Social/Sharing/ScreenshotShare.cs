using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// A button that offers to send a screenshot of what the player has achieved, with a text. If others can join the player, the text has an invitation.
/// </summary>
public abstract class ScreenshotShare : Component
{
    /// <summary>Objects that are left out of the screenshot.</summary>
    public List<Node> hideObjects = [];

    /// <summary>The button. Hidden if the player has no friends and others can't join their game.</summary>
    public Node? Share;

    protected static DataManager Hub => DataManager.Instance;

    private static bool CanInvite => Hub.Harbour.State is HarbourState.Open or HarbourState.Joined;

    /// <summary>Takes the screenshot, and opens the page from which it can be sent. Called by the button.</summary>
    public void AddScreenShot()
    {
        if (!Hub.gameData.IsUserShareThroughLink)
            UtilityClass.ReferralShareFirstClickLevelComplete();
        UtilityClass.AnalyticsReferralSharedBtnLevelComplete();
        OpenShareSheet();
    }

    protected void OpenShareSheet()
    {
        Hub.gameData.IsUserShareThroughLink = true;
        Hub.SaveGameData();
        string text = CanInvite ? $"{LocalizationManager.Localize("Share_Join")} {ShareSheet.Invitation}" : LocalizationManager.Localize("Share_Met");
        ShareSheet.Instance?.OpenPicture("Share_Picture", text, hideObjects);
    }

    protected override void Enabled()
    {
        Hub.FriendsLoaded += ShowButton;
        ShowButton();
    }

    protected override void Disabled()
    {
        if (Hub.Exists())
            Hub.FriendsLoaded -= ShowButton;
    }

    private void ShowButton() => Share?.IsOn = CanInvite || QuorUserProfileData.PlayerFriends.Count > 0;
}

/// <summary>A button that offers to send a screenshot of a level's result or leaderboard.</summary>
public sealed class LevelCompleteRewardShare : ScreenshotShare
{
    public void LeaderboardShare()
    {
        GameData game = Hub.gameData;
        int level = UtilityClass.GetCurrentLevelNumberFromCategory(game.CurrentLevelCategory, game.CurrentLevel);
        UtilityClass.AnalyticsLevelCategoryLeaderboardShare((int)game.CurrentLevelCategory, level);
        OpenShareSheet();
    }
}

/// <summary>A button that offers to send a screenshot of a won challenge.</summary>
public sealed class ChallengeShare : ScreenshotShare;
