namespace Korb_Mirel;

/// <summary>Leaving a friend's challenge.</summary>
public sealed partial class DataManager
{
    /// <summary>The player gives up. Nothing happens in a level of their own.</summary>
    public Task OnChallengeLeftAsync()
    {
        if (CurrentActiveChallenge.IsInChallenge)
        {
            if (CurrentActiveChallenge.CurrentChallenge is { ChallengeStatus: "Pending" } challenge)
            {
                challenge.ChallengeStatus = "Quit";
                UpdateChallengeStatus(Account.PlayerId, challenge);
            }

            CurrentActiveChallenge.Clear();
        }

        return Task.CompletedTask;
    }
}
