// The profile of another player, which opens over the list in which they were tapped.
using Engine;

namespace Korb_Mirel;

public sealed partial class QuorUserProfileManager
{
    public string OtherUserProfilePlayerID = "";
    public bool IsInOtherUserProfilePage;

    public Node? OtherUserProfilePage;
    public Picture? OtherUserProfileUserImage, OtherUserCountryImage;
    public Label? OtherUserProfileTitle;
    public Label? OtherUserProfileUserNameText, OtherUserProfileUserIDText, OtherUserProfileUserRankText;
    public Label? OtherUserProfileUserStarCountText, OtherUserProfileUserLevelCompletedText, OtherUserProfileUserCountryText;
    public Label? OtherUserProfileChallengeWinText, OtherUserProfileChallengeLostText, OtherUserProfileChallengeWinRateText, OtherUserProfileFriendsCountText;

    // Only one is shown: for players who aren't friends, who have an unanswered request, and who are friends.
    public Node? OtherUserAddFriendButton, OtherUserRequestedButton, OtherUserRemoveFriendButton;

    public Node? RemoveFriendQuestion;

    /// <summary>Opens the profile of another player. Does nothing for the player's own.</summary>
    public void ShowOtherUserProfilePage(HarbourPlayer player)
    {
        if (player.Id == PlayerID)
            return; // The player's own profile is another page.
        HideMessage(); // The message was about the player whose page was open before.
        OtherUserProfilePage?.Show();
        (OtherUserProfilePlayerID, IsInOtherUserProfilePage) = (player.Id, true);
        ShowDetails(player);
        OtherUserProfileFriendsCountText?.Text = "-";
        OtherUserProfileUserRankText?.Text = "-";
        ShowResults(0, 0, OtherUserProfileChallengeWinText, OtherUserProfileChallengeLostText, OtherUserProfileChallengeWinRateText);
        OtherUserAddFriendButton?.Find<Label>()?.Key = AskKey(player.Id);
        ShowFriendButton(
            UserFriendIDs.Contains(player.Id) ? OtherUserRemoveFriendButton
            : OurRequestIDs.Contains(player.Id) ? OtherUserRequestedButton
            : OtherUserAddFriendButton);
        LoadPlayer(player.Id);
        LoadResults(player.Id);
        LoadFriendsCount(player.Id);
        LoadRank(player.Id);
        _ = Hub.CheckQuorUserProfile(); // They may have ended the friendship since it was loaded.
    }

    public void HideOtherUserProfilePage()
    {
        OtherUserProfilePage?.Hide();
        RemoveFriendQuestion?.Hide();
        (OtherUserProfilePlayerID, IsInOtherUserProfilePage) = ("", false);
    }

    /// <summary>Sends the shown player a friend request, or accepts theirs if there is one.</summary>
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

    /// <summary>Ends the friendship with the shown player. If the server doesn't answer, they stay friends.</summary>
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

    /// <summary>
    /// Updates the friend button and the number of friends in an open profile, because the shown player may have accepted a request or ended the friendship
    /// meanwhile.
    /// </summary>
    private void RefreshOtherProfile()
    {
        if (!IsInOtherUserProfilePage)
            return;
        if (UserFriendIDs.Contains(OtherUserProfilePlayerID))
            ShowFriendButton(OtherUserRemoveFriendButton);
        else if (OtherUserRemoveFriendButton is { IsOn: true })
            ShowFriendButton(OtherUserAddFriendButton);
        LoadFriendsCount(OtherUserProfilePlayerID);
    }

    /// <summary>Shows the button and the title that fit the friendship with the shown player, and hides the other buttons.</summary>
    /// <param name="shown">
    /// The button that asks for friendship, says that the player was asked, or ends the friendship. Null hides all three, and keeps the title.
    /// </param>
    private void ShowFriendButton(Node? shown)
    {
        if (shown != null)
            OtherUserProfileTitle?.Key = shown == OtherUserRemoveFriendButton ? "Card_Friend" : "Card_Title";
        foreach (Node? button in (ReadOnlySpan<Node?>)[OtherUserAddFriendButton, OtherUserRequestedButton, OtherUserRemoveFriendButton])
            button?.IsOn = button == shown;
    }

    /// <summary>Whether this player's profile is still open. Checked after each await, because the player may have opened another one.</summary>
    private bool IsProfileOpen(string playerId) => this.Exists() && OtherUserProfilePlayerID == playerId;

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

    /// <summary>
    /// Loads the player's present stars, levels and country into the open profile. The list in which they were tapped may be old, and leaderboards have only
    /// names.
    /// </summary>
    private async void LoadPlayer(string playerId)
    {
        if (await PlayerDirectory.Find(playerId) is { } known && IsProfileOpen(playerId))
            ShowDetails(known);
    }

    private async void LoadResults(string playerId)
    {
        (int won, int lost) = await PlayerDirectory.CountChallenges(playerId);
        if (IsProfileOpen(playerId))
            ShowResults(won, lost, OtherUserProfileChallengeWinText, OtherUserProfileChallengeLostText, OtherUserProfileChallengeWinRateText);
    }

    private async void LoadFriendsCount(string playerId)
    {
        if (await PlayerDirectory.CountFriends(playerId) is { } count && IsProfileOpen(playerId))
            OtherUserProfileFriendsCountText?.Text = $"{count}";
    }

    private async void LoadRank(string playerId)
    {
        int rank = await PlayerDirectory.RankOf(playerId);
        if (IsProfileOpen(playerId) && rank > 0)
            OtherUserProfileUserRankText?.Text = $"#{rank}";
    }
}
