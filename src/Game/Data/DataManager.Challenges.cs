// The end of a challenge: a friend has asked the player to beat their time in a level. CurrentActiveChallenge.Enter begins it.
namespace Korb_Mirel;

public sealed partial class DataManager
{
    /// <summary>Saves how the player did in a friend's challenge, and tells the friend.</summary>
    /// <param name="status">"Victory", "Defeat" or "Quit". Any other text means that the player has declined the challenge.</param>
    public void UpdateChallengeStatus(ChallengeFriends challenge, string status)
    {
        challenge.ChallengeStatus = status;
        Transfers.ReportResult(challenge, status);
        QuorFirebaseManager.Notify(challenge.ChallengerID, status switch
        {
            "Victory" => NotificationRequestType.ChallengeFriendsVictory,
            "Defeat" => NotificationRequestType.ChallengeFriendsDefeat,
            "Quit" => NotificationRequestType.ChallengeFriendsQuit,
            _ => NotificationRequestType.DeclineChallengeFriends,
        });
    }

    /// <summary>
    /// Ends the friend's challenge that the player is in, if any. If its level wasn't finished, the player has given up, and the friend is told. A reward that
    /// wasn't taken yet is paid. If the level is still loading, the challenge stays in the player's list.
    /// </summary>
    public Task OnChallengeLeftAsync()
    {
        // Otherwise the level is still loading: the challenge hasn't begun, and stays in the player's list.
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
