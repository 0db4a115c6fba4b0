using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The way through a friend's challenge, from its level's door to its end. The player's own game waits meanwhile.
/// </summary>
public sealed partial class DataManager
{
    /// <summary>Loads the level of the active challenge from its beginning.</summary>
    /// <returns>False if there is none, or the screen is busy with another.</returns>
    public bool EnterChallenge(LoadingPage loading)
    {
        if (LoadingPage.isLoading || !CurrentActiveChallenge.IsInChallenge || CurrentActiveChallenge.CurrentChallenge is not { } challenge)
            return false;
        if (gameData.LevelBeforeChallenge == 0)
            (gameData.LevelBeforeChallenge, gameData.ChapterBeforeChallenge) = (gameData.CurrentLevel, gameData.CurrentLevelCategory);
        challenge.ChallengeStatus = "Pending";
        CurrentActiveChallenge.IsTimeOver = false;
        gameData.CurrentLevelCategory = UtilityClass.GetCategoryFromLevelNumber(challenge.LevelNo);
        gameData.CurrentLevel = gameData.currentlyPlayingLevel = challenge.LevelNo;
        gameData.isPlayerInLevel = 1;
        Quor_Common.SaveManager.ResetAllStaticData();
        loading.LevelNumber = challenge.LevelNo;
        loading.showLoadingPage(LevelContent.LoadingId(challenge.LevelNo));
        return true;
    }

    /// <summary>In the menu the player is where they were before the challenge, even if the game was killed in it.</summary>
    public void ReturnFromChallenge()
    {
        if (gameData.LevelBeforeChallenge == 0)
            return;
        (gameData.CurrentLevel, gameData.CurrentLevelCategory) = (gameData.LevelBeforeChallenge, gameData.ChapterBeforeChallenge);
        gameData.currentlyPlayingLevel = gameData.CurrentLevel;
        gameData.LevelBeforeChallenge = 0;
    }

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
