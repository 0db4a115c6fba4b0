using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>A picture of what was achieved, for friends who aren't here yet.</summary>
public sealed class LevelCompleteRewardShare : Component
{
    /// <summary>What needn't be in the picture.</summary>
    public List<Node> hideObjects = [];

    /// <summary>Whoever plays alone isn't bothered with it.</summary>
    public Node? Share;

    private static DataManager Hub => DataManager.Instance;

    private static bool IsReachable => Hub.Harbour.State is HarbourState.Open or HarbourState.Joined;

    public void AddScreenShot()
    {
        if (!Hub.gameData.IsUserShareThroughLink)
            UtilityClass.ReferralShareFirstClickLevelComplete();
        UtilityClass.AnalyticsReferralSharedBtnLevelComplete();
        Hub.gameData.IsUserShareThroughLink = true;
        Hub.SaveGameData();
        string text = IsReachable ? $"{LocalizationManager.Localize("Share_Join")} {ShareSheet.Invitation}" : LocalizationManager.Localize("Share_Met");
        ShareSheet.Instance?.OpenPicture("Share_Picture", text, hideObjects);
    }

    protected override void Started() => Share?.IsOn = IsReachable || QuorUserProfileData.PlayerFriends.Count > 0;
}
