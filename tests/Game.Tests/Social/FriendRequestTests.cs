using Engine;
using Korb_Mirel;
using Server;

namespace Game.Tests.Social;

/// <summary>Friend requests: sending, accepting and declining them.</summary>
public sealed class FriendRequestTests : IDisposable
{
    private readonly SocialGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("a1b2", "A1B2")]
    [InlineData("http://192.168.0.4:7370/?addfriends=aBc", "http://192.168.0.4:7370/?addfriends=aBc")] // In links, capital and small letters differ.
    public void A_typed_player_number_is_shown_in_capitals_but_a_link_as_it_is(string typed, string shown)
    {
        _game.Find<QuorUserProfileManager>().ShowAddUserFriendPopUp();
        _game.Player.Type(typed);
        Assert.Equal(shown, _game.Find<QuorUserProfileManager>().UserAddFriendIDInputField!.Text);
    }

    [Fact]
    public void A_request_can_be_accepted_on_the_page_of_its_sender()
    {
        using var bea = new OtherPlayer(_game);
        bea.AskToBeFriends();
        bea.Notify(NotificationRequestType.FriendRequest);
        _game.Tap("Notices/Notice");
        _game.Tap("RequestRows/RequestRow");
        Assert.Equal("Accept", _game.Node("OtherUserAddFriendButton").Find<Label>()!.Text);
        _game.Tap("OtherUserAddFriendButton");
        _game.WaitFor(() => _game.Node("OtherUserRemoveFriendButton").IsShown, "the friend");
    }

    [Fact]
    public void Asking_somebody_who_has_sent_a_request_makes_both_friends()
    {
        using var bea = new OtherPlayer(_game);
        bea.AskToBeFriends();
        _game.Tap("OpenFriends");
        _game.WaitFor(() => PendingCounts.Count([PendingKind.Requests]) > 0, "the request");
        _game.Tap("ToFindTab");
        bea.Notify(NotificationRequestType.FriendRequest);
        _game.WaitFor(() => _game.Player.FindTouchable("Notices/Notice") != null, "the question whether they shall be friends");
        _game.Tap("FindRows/FindRow/Ask");
        _game.WaitFor(() => _game.Player.FindTouchable("Notices/Notice") == null, "the end of the question");
        bea.Notify(NotificationRequestType.FriendRequest); // The server no longer passes it on.
        _game.Tap("ToFriendsTab");
        _game.Tap("FriendRows/FriendRow");
        Assert.Equal(bea.Id, _game.Words("OtherUserProfileUserIDText"));
        Assert.Null(_game.Player.FindTouchable("Notices/Notice"));
    }

    [Fact]
    public void The_list_of_players_follows_a_friend_who_leaves_and_asks_again()
    {
        using var bea = new OtherPlayer(_game);
        bea.BeFriends();
        _game.Tap("OpenFriends");
        _game.WaitForWords("UserFriendsCountText", "(1)");
        _game.Tap("ToFindTab");
        _game.WaitFor(() => _game.Node("NobodyElse").IsShown, "the empty list");
        bea.Ask("removefriend", ("FriendPlayerID", _game.Hub.Account.PlayerId));
        _game.WaitFor(() => _game.Player.FindTouchable("FindRows/FindRow/Ask") != null, "her row");
        Assert.Equal("(0)", _game.Words("UserFriendsCountText"));
        bea.AskToBeFriends();
        _game.WaitFor(() => _game.Player.FindTouchable("FindRows/FindRow/Ask")?.Find<Label>()!.Text == "Accept", "the answer to her request");
        _game.Tap("FindRows/FindRow/Ask");
        _game.WaitForWords("UserFriendsCountText", "(1)");
    }

    [Fact]
    public void Two_players_who_ask_each_other_at_the_same_time_become_friends()
    {
        using var bea = new OtherPlayer(_game);
        Task<bool> asked = _game.Find<QuorUserProfileManager>().SendFriendRequest(bea.Id); // Before her request is known.
        bea.AskToBeFriends();
        _game.WaitFor(() => asked.IsCompleted && QuorUserProfileManager.UserFriendIDs.Contains(bea.Id), "the friend");
    }

    [Fact]
    public void A_friend_request_brings_a_notice_and_can_be_accepted()
    {
        using var bea = new OtherPlayer(_game);
        bea.AskToBeFriends();
        bea.Notify(NotificationRequestType.FriendRequest);
        _game.Tap("Notices/Notice");
        _game.Tap("RequestRows/RequestRow/Accept");
        _game.WaitFor(() => _game.Node("NoRequests").IsShown);
        _game.Tap("ToFriendsTab");
        _game.Tap("FriendRows/FriendRow");
        Assert.Equal((bea.Id, true), (_game.Words("OtherUserProfileUserIDText"), _game.Node("OtherUserRemoveFriendButton").IsShown));
    }

    /// <summary>The sender's profile is loaded for the row. When it comes, the list has changed again.</summary>
    [Fact]
    public void A_request_that_is_gone_again_at_once_leaves_no_row()
    {
        using HarbourServer server = _game.StartOtherServer();
        using var connection = new FaultyConnection(server.Address);
        using OtherPlayer bea = new(_game, harbour: server.Address), ada = new(_game, "Ada", server.Address);
        _game.GoToServer(connection.Address);
        _game.Tap("CreateUserPage/Me");
        _game.Tap("ToRequestsTab");
        bea.AskToBeFriends();
        _game.WaitFor(() => _game.Player.FindTouchable("RequestRows/RequestRow") != null, "the first request");

        connection.Current = FaultyConnection.Fault.Delayed;
        ada.AskToBeFriends();
        _game.WaitFor(Task.Delay(300));
        ada.Ask("deleteplayer");
        bea.Ask("deleteplayer");
        _game.WaitFor(Task.Delay(300));
        connection.Current = FaultyConnection.Fault.None;
        _game.WaitFor(Task.Delay(1000));
        _game.WaitFor(() => _game.Node("NoRequests").IsShown, "the empty list");
    }

    [Fact]
    public void A_player_whose_request_was_declined_can_send_another()
    {
        using var bea = new OtherPlayer(_game);
        for (int i = 0; i < 2; i++)
        {
            bea.AskToBeFriends();
            bea.Notify(NotificationRequestType.FriendRequest);
            _game.Tap("Notices/Notice");
            _game.Tap("RequestRows/RequestRow/Decline");
            _game.WaitFor(() => bea.Ask("getfriendrequest").EndsWith("Rejected", StringComparison.Ordinal) && _game.Node("NoRequests").IsShown);
            _game.Tap("UserFriendsPage/Back");
        }

        Assert.Equal("You Have No Friends", bea.Ask("getfriends"));
    }

    [Fact]
    public void Typing_a_players_number_says_each_time_that_they_have_a_request_and_marks_them_in_the_list_until_they_decline()
    {
        using var bea = new OtherPlayer(_game);
        QuorUserProfileManager profile = _game.Find<QuorUserProfileManager>();
        _game.Tap("OpenFriends");
        _game.Tap("ToFindTab");
        _game.WaitFor(() => _game.Player.Find("FindRows/FindRow/Ask") is { IsShown: true }, "her row");
        for (int i = 0; i < 2; i++)
        {
            profile.ShowAddUserFriendPopUp();
            _game.Player.Type(bea.Id);
            for (int press = 0; press < 2; press++) // As by a double click on the button.
            {
                profile.UserAddFriendResultAlphaObject!.Hide();
                _game.Player.Press(Key.Enter);
                _game.WaitFor(() => profile.UserAddFriendResultAlphaObject.IsShown, "a message");
                Assert.Equal("Friend request sent.", profile.UserAddFriendResultText!.Text);
                Assert.True(_game.Player.Find("FindRows/FindRow/Asked") is { IsShown: true });
            }
        }

        string requests = $"QuorFriendRequest/{bea.Id}/Requests";
        _game.WaitFor(bea.Documents.Remove(requests, _game.WaitFor(bea.Documents.Read(requests))!.Single().Id));
        _game.WaitFor(() => _game.Player.Find("FindRows/FindRow/Ask") is { IsShown: true }, "the button to ask her again");
    }

    [Fact]
    public void A_player_who_declines_a_request_is_no_longer_asked_by_its_notice()
    {
        using var bea = new OtherPlayer(_game);
        bea.AskToBeFriends();
        _game.Tap("OpenFriends");
        _game.Tap("ToRequestsTab");
        bea.Notify(NotificationRequestType.FriendRequest);
        _game.WaitFor(() => _game.Player.FindTouchable("Notices/Notice") != null, "the question whether they shall be friends");
        _game.Tap("RequestRows/RequestRow/Decline");
        _game.WaitFor(Task.Delay(300)); // Much less than the notice would stay by itself.
        Assert.Null(_game.Player.FindTouchable("Notices/Notice"));
    }

    [Fact]
    public void A_double_click_that_declines_a_request_does_not_touch_the_one_that_moves_to_its_place()
    {
        using OtherPlayer bea = new(_game), ada = new(_game, "Ada");
        bea.AskToBeFriends();
        ada.AskToBeFriends();
        _game.Tap("OpenFriends");
        _game.Tap("ToRequestsTab");
        PlayerList list = _game.Find<QuorUserProfileManager>().RequestsList!;
        _game.WaitFor(() => list.Shown.Count == 2, "both requests");
        System.Numerics.Vector2 first = _game.Player.PointOf("RequestRows/RequestRow/Decline");
        _game.Player.Tap(first);
        _game.WaitFor(() => list.Shown.Count == 1, "the server's answer");
        _game.Player.Tap(first);
        _game.WaitFor(Task.Delay(500));
        Assert.Single(list.Shown);
        _game.Tap("RequestRows/RequestRow/Accept");
        _game.WaitFor(() => list.Shown.Count == 0, "the second one");
    }

    [Fact]
    public void A_request_that_was_sent_is_still_marked_after_the_menu_was_opened_again()
    {
        using var bea = new OtherPlayer(_game);
        Assert.True(_game.WaitFor(_game.Find<QuorUserProfileManager>().SendFriendRequest(bea.Id)));
        _game.OpenMenu();
        _game.Tap("OpenFriends");
        _game.Tap("ToFindTab");
        _game.WaitFor(() => _game.Player.Find("FindRows/FindRow/Asked") is { IsShown: true }, "the one who was asked");
        _game.Tap("UserFriendsPage/Ranks");
        _game.WaitFor(() => _game.Find<QuorUserProfileManager>().RankList!.Shown.Count == 2);
        _game.Find<QuorUserProfileManager>().RankList!.Shown.Single(row => row.Player.Id == bea.Id).OpenOtherUserProfilePage();
        _game.WaitFor(() => _game.Node("OtherUserRequestedButton").IsShown);
    }
}
