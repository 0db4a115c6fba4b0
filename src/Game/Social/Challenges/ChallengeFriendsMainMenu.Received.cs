// The tab with received challenges, and the page on which one of them starts.
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class ChallengeFriendsMainMenu
{
    public PlayerList? ReceivedList;

    /// <summary>The message that this version of the game doesn't have a challenge's level. NewerVersion in it leads to a newer one, if there is one.</summary>
    public Node? UpdateGamePopUp, NewerVersion;

    public Node? VersusPage;
    public Label? OurName, ChallengerName, TargetName, TargetTimer;
    public Picture? OurImage, ChallengerImage, ChapterImage;

    private int _lastLoad;

    public async void FetchChallengesList()
    {
        int load = ++_lastLoad;
        ReceivedList?.Wait();
        List<ChallengeFriends>? received = await _challenges.LoadChallenge(Hub.userData.PlayerID);
        if (!this.Exists() || load != _lastLoad)
            return; // The listener may have brought a newer list meanwhile.
        if (received != null)
            ShowReceived(received);
        else
            ReceivedList?.GiveUp();
    }

    /// <summary>
    /// Opens the page on which the player can start a received challenge. If this version of the game doesn't have its level, shows a message instead.
    /// </summary>
    public void Accept(ChallengeFriends challenge)
    {
        if (Hub.CheckIsLevelAddedChallenge(challenge.LevelNo))
        {
            NewerVersion?.IsOn = Hub.gameData.ischeckUpdate;
            UpdateGamePopUp?.Show();
            return;
        }

        CurrentActiveChallenge.Clear();
        CurrentActiveChallenge.IsInChallenge = true;
        CurrentActiveChallenge.CurrentChallenge = challenge;
        ShowVersusPage(challenge);
    }

    /// <summary>Ends a received challenge without playing it, and tells its sender the result.</summary>
    /// <param name="status">The result: "Declined", or for administrators also "Victory" or "Defeat" of the receiver.</param>
    public void EndUnplayed(ChallengeFriends challenge, string status)
    {
        Hub.UpdateChallengeStatus(challenge, status);
        challenge.ChallengeStatus = "Declined"; // EndChallenge pays for a "Victory", which administrators can set without playing.
        Hub.Transfers.EndChallenge(challenge);
        FetchChallengesList();
    }

    /// <summary>Loads the level of the accepted challenge, and tells its sender. Called by the start button.</summary>
    public void PlayLevel()
    {
        if (LoadingPage == null || !CurrentActiveChallenge.Enter(LoadingPage))
            return;
        QuorFirebaseManager.Notify(CurrentActiveChallenge.CurrentChallenge!.ChallengerID, NotificationRequestType.AcceptChallengeFriends);
        UtilityClass.AnalyticsChallengeFriendsStarted();
    }

    /// <summary>Closes the page on which a challenge starts, without starting it. The challenge stays in the list.</summary>
    public void CloseVersusPage()
    {
        if (VersusPage is not { IsOn: true })
            return;
        VersusPage.Hide();
        CurrentActiveChallenge.Clear();
    }

    private void ShowVersusPage(ChallengeFriends challenge)
    {
        OurName?.Text = Hub.userData.NameForOthers();
        OurImage?.Art = QuorUserProfileImages.Find(Hub.userData.ImageForOthers());
        ChallengerName?.Text = challenge.ChallengerName;
        ChallengerImage?.Art = challenge.ChallengerImage;
        TargetName?.Text = challenge.LevelName;
        ChapterImage?.Art = ChapterInfo.Picture(UtilityClass.GetCategoryFromLevelNumber(challenge.LevelNo));
        TargetTimer?.Text = challenge.TargetTime;
        VersusPage?.Show();
    }

    private async void ShowReceived(List<ChallengeFriends> received)
    {
        int load = ++_lastLoad;
        await Hub.CheckQuorUserProfile(); // PlayerOf takes friends from there, and their names, avatars and countries may have changed.
        HarbourPlayer[] senders = await Task.WhenAll(received.Select(challenge => PlayerOf(challenge.ChallengerID, challenge.ChallengerName)));
        if (!this.Exists() || load != _lastLoad || ReceivedList == null)
            return; // A newer list has come meanwhile.
        ReceivedList.Fill(senders, PlayerScope.World);
        foreach ((QuorFriendUserProfile row, ChallengeFriends challenge) in ReceivedList.Shown.Zip(received))
        {
            challenge.ChallengerName = row.Player.Name;
            challenge.ChallengerImage = QuorUserProfileImages.Find(row.Player.Avatar);
            row.Node.Get<ChallengeListItem>()?.Initialize(challenge);
        }
    }

    /// <summary>Returns a player's profile: from the loaded friends, or else from the server.</summary>
    /// <param name="fallbackName">The name to show if the server doesn't know the player any more.</param>
    private static async Task<HarbourPlayer> PlayerOf(string playerId, string fallbackName) =>
        QuorUserProfileData.Friends.FirstOrDefault(friend => friend.Id == playerId)
        ?? await PlayerDirectory.Find(playerId)
        ?? new HarbourPlayer(playerId, fallbackName, 0, "", 0, 0);
}
