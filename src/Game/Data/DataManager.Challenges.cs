using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The way through a friend's challenge, from its level's door to its end. The player's own game waits meanwhile, and the challenger hears of
/// each result, if need be later.
/// </summary>
public sealed partial class DataManager
{
    private bool _isTellingResults;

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
        Note(OwedKind.Result, challenge, status);
        QuorUserProfileManager.SendNotification(challenge.ChallengerID, status switch
        {
            "Victory" => NotificationRequestType.ChallengeFriendsVictory,
            "Defeat" => NotificationRequestType.ChallengeFriendsDefeat,
            "Quit" => NotificationRequestType.ChallengeFriendsQuit,
            _ => NotificationRequestType.DeclineChallengeFriends,
        });
    }

    /// <summary>The player is done with a received challenge: it leaves all lists at once. A victory is paid with that, if it wasn't yet.</summary>
    /// <returns>Whether it was paid now.</returns>
    public bool EndChallenge(ChallengeFriends challenge)
    {
        if (challenge.IsOver || IsChallengeOver(challenge.ChallengeID ?? ""))
            return false;
        bool isWon = challenge.ChallengeStatus == "Victory";
        return challenge.IsOver = Note(OwedKind.Over, challenge, GoldCoin, isWon ? UtilityData.ChallengeVictoryReward : 0, isWon ? UtilityData.ChallengeVictoryStarReward : 0) && isWon;
    }

    /// <summary>Lists pass over these: the harbour hasn't heard yet, or the list is older than its answer.</summary>
    public bool IsChallengeOver(string challenge) =>
        challenge != "" && (_removed.Contains(challenge) || gameData.Owed.Exists(owed => owed.What == OwedKind.Over && owed.Id == challenge));

    /// <summary>The player leaves the active challenge. In the middle of its level that is giving up. Nothing happens in a level of their own.</summary>
    public Task OnChallengeLeftAsync()
    {
        if (CurrentActiveChallenge.IsInChallenge && CurrentActiveChallenge.CurrentChallenge is { } challenge && !IsLevelLoading) // One that never began can still be played.
        {
            if (challenge.ChallengeStatus == "Pending")
                UpdateChallengeStatus(challenge, "Quit");
            EndChallenge(challenge);
        }

        CurrentActiveChallenge.Clear();
        return Task.CompletedTask;
    }

    private bool Note(OwedKind what, ChallengeFriends challenge, string type, int coins = 0, int stars = 0)
    {
        bool isWritten = Pay(
            new OwedCoins { Harbour = Harbour.Id, What = what, Id = challenge.ChallengeID ?? "", To = Account.PlayerId, Type = type, Value = coins }, coins, stars);
        _ = TellResults();
        return isWritten;
    }

    /// <summary>One after the other, as they happened: the first result counts.</summary>
    private async Task TellResults()
    {
        if (_isTellingResults)
            return;
        _isTellingResults = true;
        while (gameData.Owed.Find(owed => owed.Harbour == Harbour.Id && owed.Harbour != "" && IsResult(owed)) is { } next)
        {
            if (await Settle(next) != WriteResult.Done || gameData.Owed.Contains(next))
                break;
        }

        _isTellingResults = false;
    }

    private static bool IsResult(OwedCoins owed) => owed.What is OwedKind.Result or OwedKind.Over;
}
