using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Challenges for the player, and the way into one.</summary>
public sealed partial class ChallengeFriendsMainMenu
{
    public PlayerList? ReceivedList;

    public Node? VersusPage, UpdateGamePopUp;
    public Label? OurName, ChallengerName, TargetName, TargetTimer;
    public Picture? OurImage, ChallengerImage;

    private int _receivedList;

    public async void FetchChallengesList()
    {
        ReceivedList?.Wait();
        List<ChallengeFriends>? received = await _challenges.LoadChallenge(Hub.userData.PlayerID);
        if (!this.Exists())
            return;
        if (received != null)
            ShowReceived(received);
        else
            ReceivedList?.GiveUp();
    }

    public void Accept(ChallengeFriends challenge)
    {
        if (Hub.CheckIsLevelAddedChallenge(challenge.LevelNo))
        {
            UpdateGamePopUp?.Show();
            return;
        }

        CurrentActiveChallenge.Clear();
        CurrentActiveChallenge.IsInChallenge = true;
        CurrentActiveChallenge.CurrentChallenge = challenge;
        ShowVersusPage(challenge);
    }

    /// <summary>Ends a challenge that isn't played.</summary>
    public void Settle(ChallengeFriends challenge, string status)
    {
        Hub.UpdateChallengeStatus(challenge, status);
        challenge.ChallengeStatus = "Declined"; // An administrator's word brings nobody gold.
        Hub.Owed.EndChallenge(challenge);
        FetchChallengesList();
    }

    public void PlayLevel()
    {
        if (LoadingPage == null || !CurrentActiveChallenge.Enter(LoadingPage))
            return;
        QuorUserProfileManager.SendNotification(CurrentActiveChallenge.CurrentChallenge!.ChallengerID, NotificationRequestType.AcceptChallengeFriends);
        UtilityClass.AnalyticsChallengeFriendsStarted();
    }

    /// <summary>The challenge stays for later.</summary>
    public void CloseVersusPage()
    {
        if (VersusPage is not { IsOn: true })
            return;
        VersusPage.Hide();
        CurrentActiveChallenge.Clear();
    }

    private void ShowVersusPage(ChallengeFriends challenge)
    {
        OurName?.Text = Hub.userData.PlayerUserName;
        OurImage?.Art = QuorUserProfileImages.Find(Hub.userData.PlayerUserImage);
        ChallengerName?.Text = challenge.ChallengerName;
        ChallengerImage?.Art = challenge.ChallengerImage;
        TargetName?.Text = challenge.LevelName;
        TargetTimer?.Text = challenge.TargetTime;
        VersusPage?.Show();
    }

    private async void ShowReceived(List<ChallengeFriends> received)
    {
        int list = ++_receivedList;
        HarbourPlayer[] senders = await Task.WhenAll(received.Select(challenge => PlayerOf(challenge.ChallengerID, challenge.ChallengerName)));
        if (!this.Exists() || list != _receivedList || ReceivedList == null)
            return; // There is a newer one.
        ReceivedList.Fill(senders, 3);
        foreach ((QuorFriendUserProfile row, ChallengeFriends challenge) in ReceivedList.Shown.Zip(received))
        {
            challenge.ChallengerName = row.Player.Name;
            challenge.ChallengerImage = QuorUserProfileImages.Find(row.Player.Avatar);
            row.Node.Get<ChallengeListItem>()?.Initialize(challenge);
        }
    }

    /// <param name="name">What they are called if nobody knows them any more.</param>
    private static async Task<HarbourPlayer> PlayerOf(string id, string name) =>
        QuorUserProfileData.Friends.FirstOrDefault(friend => friend.Id == id) ?? await QuorUserProfileManager.PlayerOf(id) ?? new HarbourPlayer(id, name, 0, "", 0, 0);
}
