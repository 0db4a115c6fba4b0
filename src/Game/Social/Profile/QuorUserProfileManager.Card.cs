using Engine;

namespace Korb_Mirel;

/// <summary>The card of another player, over whatever list they stand in.</summary>
public sealed partial class QuorUserProfileManager
{
    public string OtherUserProfilePlayerID = "";
    public bool IsInOtherUserProfilePage;

    public Node? OtherUserProfilePage;
    public Picture? OtherUserProfileUserImage, OtherUserCountryImage;
    public Label? OtherUserProfileUserNameText, OtherUserProfileUserIDText, OtherUserProfileUserRankText;
    public Label? OtherUserProfileUserStarCountText, OtherUserProfileUserLevelCompletedText, OtherUserProfileUserCountryText;
    public Label? OtherUserProfileChallengeWinText, OtherUserProfileChallengeLostText, OtherUserProfileChallengeWinRateText, OtherUserProfileFriendsCountText;

    // One of them is shown.
    public Node? OtherUserAddFriendButton, OtherUserRequestedButton, OtherUserRemoveFriendButton;

    public Node? RemoveFriendQuestion;

    public void ShowOtherUserProfilePage(HarbourPlayer player)
    {
        if (player.Id == PlayerID)
            return; // That is another page.
        OtherUserProfilePage?.Show();
        (OtherUserProfilePlayerID, IsInOtherUserProfilePage) = (player.Id, true);
        Describe(player);
        OtherUserProfileFriendsCountText?.Text = "-";
        OtherUserProfileUserRankText?.Text = "-";
        ShowResults(0, 0, OtherUserProfileChallengeWinText, OtherUserProfileChallengeLostText, OtherUserProfileChallengeWinRateText);
        OtherUserAddFriendButton?.Find<Label>()?.Key = _asking.ContainsKey(player.Id) ? "Friends_Accept" : "Friends_Ask";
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

    /// <summary>Asks them, or says yes if they have asked.</summary>
    public async void OtherUserProfilePageAddFriend()
    {
        string other = OtherUserProfilePlayerID;
        if (_asking.TryGetValue(other, out string? request))
        {
            ShowFriendButton(null);
            bool isFriend = await AcceptFriendRequest(other, request);
            if (IsCardOf(other))
                ShowFriendButton(isFriend ? OtherUserRemoveFriendButton : OtherUserAddFriendButton);
            return;
        }

        ShowFriendButton(OtherUserRequestedButton);
        if (!await SendFriendRequest(other) && IsCardOf(other))
            ShowFriendButton(OtherUserAddFriendButton);
    }

    public async void OtherUserProfilePageRemoveFriend()
    {
        string other = OtherUserProfilePlayerID;
        RemoveFriendQuestion?.Hide();
        ShowFriendButton(null);
        bool isGone = (await Ask(DatabaseLink.URLRemoveFriendsInDBLink, ("FriendPlayerID", other))).Text == "Successful";
        if (IsCardOf(other))
            ShowFriendButton(isGone ? OtherUserAddFriendButton : OtherUserRemoveFriendButton);
        if (!isGone)
            return;
        QuorUserProfileData.PlayerFriends.Remove(other);
        if (this.Exists())
            FriendsHaveChanged();
    }

    /// <summary>They may have answered while the player looks at them.</summary>
    private void RefreshCard()
    {
        if (!IsInOtherUserProfilePage)
            return;
        if (UserFriendIDs.Contains(OtherUserProfilePlayerID))
            ShowFriendButton(OtherUserRemoveFriendButton);
        LoadFriendsCount(OtherUserProfilePlayerID);
    }

    private void ShowFriendButton(Node? one)
    {
        foreach (Node? button in (ReadOnlySpan<Node?>)[OtherUserAddFriendButton, OtherUserRequestedButton, OtherUserRemoveFriendButton])
            button?.IsOn = button == one;
    }

    /// <summary>An answer may come when the player looks at somebody else.</summary>
    private bool IsCardOf(string player) => this.Exists() && OtherUserProfilePlayerID == player;

    private void Describe(HarbourPlayer player)
    {
        OtherUserProfileUserImage?.Art = QuorUserProfileImages.Find(player.Avatar);
        OtherUserProfileUserNameText?.Text = player.Name;
        OtherUserProfileUserIDText?.Text = player.Id;
        OtherUserProfileUserStarCountText?.Text = $"{player.Stars}";
        OtherUserProfileUserLevelCompletedText?.Text = $"{player.Levels} / {ChapterLook.Levels}";
        OtherUserProfileUserCountryText?.Text = player.Country == "" ? "-" : Countries.Say(player.Country);
        QuorWorldFlags.Show(OtherUserCountryImage, player.Country);
    }

    /// <summary>Some boards know no more than a name.</summary>
    private async void LoadPlayer(string player)
    {
        if (await PlayerOf(player) is { } known && IsCardOf(player))
            Describe(known);
    }

    private async void LoadResults(string player)
    {
        (int won, int lost) = await ResultsOf(player);
        if (IsCardOf(player))
            ShowResults(won, lost, OtherUserProfileChallengeWinText, OtherUserProfileChallengeLostText, OtherUserProfileChallengeWinRateText);
    }

    private async void LoadFriendsCount(string player)
    {
        WebReply reply = await AskAbout(player, DatabaseLink.URLGetFriendsListFromDBLink);
        if (IsCardOf(player) && reply.IsGood)
            OtherUserProfileFriendsCountText?.Text = $"{(reply.Text == "You Have No Friends" ? 0 : QuorUserProfileData.Records(reply.Text).Count())}";
    }

    private async void LoadRank(string player)
    {
        int rank = await RankOf(player, "00");
        if (IsCardOf(player) && rank > 0)
            OtherUserProfileUserRankText?.Text = $"{rank}";
    }
}
