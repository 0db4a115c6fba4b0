namespace Korb_Mirel;

/// <summary>The end of a friend's challenge. Its beginning is <see cref="CurrentActiveChallenge.Enter"/>.</summary>
public sealed partial class DataManager
{
    /// <summary>Tells how a received challenge went.</summary>
    public void UpdateChallengeStatus(ChallengeFriends challenge, string status)
    {
        challenge.ChallengeStatus = status;
        Owed.TellResult(challenge, status);
        QuorUserProfileManager.SendNotification(challenge.ChallengerID, status switch
        {
            "Victory" => NotificationRequestType.ChallengeFriendsVictory,
            "Defeat" => NotificationRequestType.ChallengeFriendsDefeat,
            "Quit" => NotificationRequestType.ChallengeFriendsQuit,
            _ => NotificationRequestType.DeclineChallengeFriends,
        });
    }

    /// <summary>The player leaves the active challenge. In the middle of its level that is giving up. Nothing happens in a level of their own.</summary>
    public Task OnChallengeLeftAsync()
    {
        if (CurrentActiveChallenge.IsInChallenge && CurrentActiveChallenge.CurrentChallenge is { } challenge && !IsLevelLoading) // One that never began can still be played.
        {
            if (challenge.ChallengeStatus == "Pending")
                UpdateChallengeStatus(challenge, "Quit");
            Owed.EndChallenge(challenge);
        }

        CurrentActiveChallenge.Clear();
        return Task.CompletedTask;
    }
}
