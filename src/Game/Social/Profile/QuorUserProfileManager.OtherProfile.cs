// The profile of another player, which opens over the list in which they were tapped.
using Engine;

namespace Korb_Mirel;

public sealed partial class QuorUserProfileManager
{
    public string OtherUserProfilePlayerID = "";
    public bool IsInOtherUserProfilePage;

    public Node? OtherUserProfilePage;
    public Picture? OtherUserProfileUserImage, OtherUserCountryImage;
    public Label? OtherUserProfileUserNameText, OtherUserProfileUserIDText, OtherUserProfileUserRankText;
    public Label? OtherUserProfileUserStarCountText, OtherUserProfileUserLevelCompletedText, OtherUserProfileUserCountryText;
    public Label? OtherUserProfileChallengeWinText, OtherUserProfileChallengeLostText, OtherUserProfileChallengeWinRateText, OtherUserProfileFriendsCountText;

    // Only one is shown: for players who aren't friends, who have an unanswered request, and who are friends.
    public Node? OtherUserAddFriendButton, OtherUserRequestedButton, OtherUserRemoveFriendButton;

    public Node? RemoveFriendQuestion;

    public void ShowOtherUserProfilePage(HarbourPlayer player)
    {
        if (player.Id == PlayerID)
            return; // The player's own profile is another page.
        OtherUserProfilePage?.Show();
        (OtherUserProfilePlayerID, IsInOtherUserProfilePage) = (player.Id, true);
        ShowDetails(player);
        OtherUserProfileFriendsCountText?.Text = "-";
        OtherUserProfileUserRankText?.Text = "-";
        ShowResults(0, 0, OtherUserProfileChallengeWinText, OtherUserProfileChallengeLostText, OtherUserProfileChallengeWinRateText);
        OtherUserAddFriendButton?.Find<Label>()?.Key = _receivedRequests.ContainsKey(player.Id) ? "Friends_Accept" : "Friends_Ask";
        ShowFriendButton(UserFriendIDs.Contains(player.Id) ? OtherUserRemoveFriendButton : OurRequestIDs.Contains(player.Id) ? OtherUserRequestedButton : OtherUserAddFriendButton);
        if (player is { Stars: 0, Levels: 0 })
            LoadPlayer(player.Id);
        LoadResults(player.Id);
        LoadFriendsCount(player.Id);
        LoadRank(player.Id);
    }

    public void HideOtherUserProfilePage()
    {
        OtherUserProfilePage?.Hide();
        RemoveFriendQuestion?.Hide();
        (OtherUserProfilePlayerID, IsInOtherUserProfilePage) = ("", false);
    }

    /// <summary>Sends the other player a friend request, or accepts theirs if there is one.</summary>
    public async void OtherUserProfilePageAddFriend()
    {
        string other = OtherUserProfilePlayerID;
        if (_receivedRequests.TryGetValue(other, out string? request))
        {
            ShowFriendButton(null);
            bool isFriend = await AcceptFriendRequest(other, request);
            if (IsProfileOpen(other))
                ShowFriendButton(isFriend ? OtherUserRemoveFriendButton : OtherUserAddFriendButton);
            return;
        }

        ShowFriendButton(OtherUserRequestedButton);
        if (!await SendFriendRequest(other) && IsProfileOpen(other))
            ShowFriendButton(OtherUserAddFriendButton);
    }

    public async void OtherUserProfilePageRemoveFriend()
    {
        string other = OtherUserProfilePlayerID;
        RemoveFriendQuestion?.Hide();
        ShowFriendButton(null);
        bool isRemoved = (await Ask(DatabaseLink.URLRemoveFriendsInDBLink, ("FriendPlayerID", other))).Text == "Successful";
        if (IsProfileOpen(other))
            ShowFriendButton(isRemoved ? OtherUserAddFriendButton : OtherUserRemoveFriendButton);
        if (!isRemoved)
            return;
        QuorUserProfileData.PlayerFriends.Remove(other);
        if (this.Exists())
            FriendsHaveChanged();
    }

    /// <summary>Updates the friend button and the number of friends: the other player may have accepted a request while their profile is open.</summary>
    private void RefreshOtherProfile()
    {
        if (!IsInOtherUserProfilePage)
            return;
        if (UserFriendIDs.Contains(OtherUserProfilePlayerID))
            ShowFriendButton(OtherUserRemoveFriendButton);
        LoadFriendsCount(OtherUserProfilePlayerID);
    }

    /// <param name="shown">One of the three buttons; null hides them all.</param>
    private void ShowFriendButton(Node? shown)
    {
        foreach (Node? button in (ReadOnlySpan<Node?>)[OtherUserAddFriendButton, OtherUserRequestedButton, OtherUserRemoveFriendButton])
            button?.IsOn = button == shown;
    }

    /// <summary>Whether this player's profile is still open. Asked after each await, because the player may have opened another one.</summary>
    private bool IsProfileOpen(string player) => this.Exists() && OtherUserProfilePlayerID == player;

    private void ShowDetails(HarbourPlayer player)
    {
        OtherUserProfileUserImage?.Art = QuorUserProfileImages.Find(player.Avatar);
        OtherUserProfileUserNameText?.Text = player.Name;
        OtherUserProfileUserIDText?.Text = player.Id;
        OtherUserProfileUserStarCountText?.Text = $"{player.Stars}";
        OtherUserProfileUserLevelCompletedText?.Text = $"{player.Levels} / {ChapterInfo.Levels}";
        OtherUserProfileUserCountryText?.Text = player.Country == "" ? "-" : Countries.Translate(player.Country);
        QuorWorldFlags.Show(OtherUserCountryImage, player.Country);
    }

    /// <summary>Loads the player's details into the open profile. Needed for players from leaderboards, which know only their names.</summary>
    private async void LoadPlayer(string player)
    {
        if (await PlayerOf(player) is { } known && IsProfileOpen(player))
            ShowDetails(known);
    }

    private async void LoadResults(string player)
    {
        (int won, int lost) = await ResultsOf(player);
        if (IsProfileOpen(player))
            ShowResults(won, lost, OtherUserProfileChallengeWinText, OtherUserProfileChallengeLostText, OtherUserProfileChallengeWinRateText);
    }

    private async void LoadFriendsCount(string player)
    {
        WebReply reply = await AskAbout(player, DatabaseLink.URLGetFriendsListFromDBLink);
        if (IsProfileOpen(player) && reply.IsGood)
            OtherUserProfileFriendsCountText?.Text = $"{(reply.Text == "You Have No Friends" ? 0 : QuorUserProfileData.Records(reply.Text).Count())}";
    }

    private async void LoadRank(string player)
    {
        int rank = await RankOf(player, "00");
        if (IsProfileOpen(player) && rank > 0)
            OtherUserProfileUserRankText?.Text = $"{rank}";
    }
}
