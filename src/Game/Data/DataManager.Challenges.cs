// The end of a friend's challenge. CurrentActiveChallenge.Enter begins one.
namespace Korb_Mirel;

public sealed partial class DataManager
{
    /// <summary>Sets how a received challenge went, and tells the challenger.</summary>
    /// <param name="status">"Victory", "Defeat" or "Quit". Anything else means that the player has declined.</param>
    public void UpdateChallengeStatus(ChallengeFriends challenge, string status)
    {
        challenge.ChallengeStatus = status;
        Transfers.ReportResult(challenge, status);
        QuorUserProfileManager.SendNotification(challenge.ChallengerID, status switch
        {
            "Victory" => NotificationRequestType.ChallengeFriendsVictory,
            "Defeat" => NotificationRequestType.ChallengeFriendsDefeat,
            "Quit" => NotificationRequestType.ChallengeFriendsQuit,
            _ => NotificationRequestType.DeclineChallengeFriends,
        });
    }

    /// <summary>Ends the active challenge, if there is one. Leaving its level before the end counts as giving up.</summary>
    public Task OnChallengeLeftAsync()
    {
        // While the level is still loading, the challenge hasn't begun: it stays in the player's list.
        if (CurrentActiveChallenge.IsInChallenge && CurrentActiveChallenge.CurrentChallenge is { } challenge && !IsLevelLoading)
        {
            if (challenge.ChallengeStatus == "Pending")
                UpdateChallengeStatus(challenge, "Quit");
            Transfers.EndChallenge(challenge);
        }

        CurrentActiveChallenge.Clear();
        return Task.CompletedTask;
    }
}
