using Engine;
using Korb_Mirel;
using Platform;
using Server;

namespace Game.Tests.Social;

/// <summary>Opening the player's own server to others, and joining those of other players, also while these don't answer.</summary>
public sealed class HarbourPageTests : IDisposable
{
    private readonly SocialGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_player_who_is_alone_can_open_their_server_to_others_and_is_then_found()
    {
        _game.Tap("OpenFriends");
        _game.WaitFor(() => _game.Node("Dark").IsShown);
        Assert.False(_game.Node("HarbourSheet/Left/You/PlayerNumber").IsShown); // At another player's server, the number would be another.
        _game.Tap("Dark/LightLamp");
        _game.Player.Type("Ottilie");
        _game.Tap("CreateUserPage/Me");
        _game.WaitFor(() => _game.Node("Lit").IsShown);
        Assert.True(_game.Node("HarbourSheet/Left/You/PlayerNumber").IsShown);
        Assert.Contains('.', _game.Words("Numbers"));
        using var bea = new OtherPlayer(_game);
        Assert.StartsWith($"{_game.Hub.Account.PlayerId}|--|--|Ottilie", bea.Ask("findfriends", ("SearchIndex", "0")));

        string address = _game.Words("Numbers").Split('\n')[0];
        _game.Find<QuorUserProfileManager>().ShowAddUserFriendPopUp(); // The field asks for a player's number, but this page calls the address a number, too.
        _game.Player.Type(address);
        _game.Player.Press(Key.Enter);
        Assert.StartsWith("A player's number looks like this: ", _game.Words("UserAddFriendResultText"));
        _game.Tap("UserAddFriendPopUp/Close");
        _game.Tap("Lit/ToOthers");
        _game.Player.Press(Key.A, KeyModifiers.Control);
        _game.Player.Type(address);
        _game.Player.Press(Key.Enter);
        Assert.Equal("That is your own number.", _game.Words("HarbourAnswer"));
    }

    [Theory]
    [InlineData("OpenPier", "Game1", "PierPlay")]
    [InlineData("Home/Play")]
    public void A_server_that_is_joined_late_does_not_end_what_the_player_has_begun_meanwhile(params string[] doors)
    {
        using HarbourServer server = _game.StartOtherServer();
        using var connection = new FaultyConnection(server.Address) { Current = FaultyConnection.Fault.Delayed };
        _game.GoToServer(connection.Address);
        _game.Tap("HarbourSheet/Back");
        foreach (string door in doors)
            _game.Tap(door);
        connection.Current = FaultyConnection.Fault.None; // The level or small game is still loading.
        _game.WaitFor(() => _game.Hub.Harbour.State == HarbourState.Joined, "the answer");
        _game.WaitFor(() => _game.Scene.Contains("716") || LoadingPage.HasOpenSmallGame, "what was begun");
        _game.WaitFor(Task.Delay(500));
        Assert.True(_game.Scene.Contains("716") || LoadingPage.HasOpenSmallGame);
        if (LoadingPage.HasOpenSmallGame)
            _game.Tap("Overlay/Home");
        else
            _game.Hub.LeaveLevel();
        _game.Tap("CreateUserPage/Me");
    }

    [Fact]
    public void An_invitation_leads_to_its_senders_server_and_the_player_can_return_when_that_is_gone()
    {
        using HarbourServer server = _game.StartOtherServer();
        using var connection = new FaultyConnection(server.Address);
        using var bea = new OtherPlayer(_game, harbour: server.Address);
        string home = _game.Hub.userData.PlayerID;

        _game.GoToServer($"Paste this: {bea.Invite(connection.Address)} Yours, Bea");
        _game.Tap("CreateUserPage/Me");
        _game.Tap("InvitationQuestion/Yes");
        _game.Tap("FriendRows/FriendRow");
        Assert.Equal("Bea", _game.Words("OtherUserProfileUserNameText"));

        connection.Current = FaultyConnection.Fault.RequestLost; // The friend's server can't be reached any more.
        _game.Tap("OtherUserRemoveFriendButton");
        _game.Tap("RemoveFriendQuestion/Yes");
        _game.WaitFor(() => _game.Hub.Harbour.State == HarbourState.Away && _game.Node("OtherUserRemoveFriendButton").IsShown);
        Assert.Contains(_game.Hub.userData.PlayerID, bea.Ask("getfriends"));
        _game.Tap("OtherUserProfilePage/Close");
        _game.Tap("UserFriendsPage/Back");
        _game.Tap("OpenFriends");
        _game.WaitFor(() => _game.Node("NoAnswer").IsShown, "the message");
        _game.Player.Press(Key.Escape);
        _game.Tap("OpenFriends");
        _game.Tap("NoAnswer/Close");
        Assert.Equal(HarbourState.Away, _game.Hub.Harbour.State);
        _game.Tap("OpenFriends");
        _game.Tap("NoAnswer/No");
        _game.WaitFor(() => _game.Hub.userData.PlayerID == home);
        Assert.Empty(QuorUserProfileData.PlayerFriends);
    }

    [Fact]
    public void Friends_are_listed_when_their_server_was_gone_at_the_games_start_and_answers_again()
    {
        using HarbourServer server = _game.StartOtherServer();
        using var connection = new FaultyConnection(server.Address);
        _game.Join(connection.Address);
        using var bea = new OtherPlayer(_game, harbour: server.Address);
        bea.BeFriends();
        _game.OpenMenu();

        connection.Current = FaultyConnection.Fault.RequestLost;
        _game.Restart();
        _game.WaitFor(() => _game.Hub.Harbour.State == HarbourState.Away, "the failure");
        _game.Tap("OpenFriends");
        _game.WaitFor(() => _game.Player.FindTouchable("NoAnswer/Yes") != null, "the message");
        connection.Current = FaultyConnection.Fault.None;
        _game.Tap("NoAnswer/Yes");
        _game.Tap("FriendRows/FriendRow");
    }

    [Fact]
    public void When_a_friends_server_answers_again_the_open_tab_stays_open_and_is_loaded()
    {
        using HarbourServer server = _game.StartOtherServer();
        using var connection = new FaultyConnection(server.Address);
        _game.Join(connection.Address);
        using var bea = new OtherPlayer(_game, harbour: server.Address);
        _game.OpenMenu();
        _game.Tap("OpenFriends");
        _game.Tap("ToFindTab");
        _game.WaitFor(() => _game.Player.FindTouchable("FindRows/FindRow") != null, "Bea");
        connection.Current = FaultyConnection.Fault.RequestLost;
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        bea.Ask("updateplayer", ("PlayerUserName", "Beatrix"));
        connection.Current = FaultyConnection.Fault.None;
        _game.Tap("UserFriendsPage/Again");
        _game.WaitFor(() => _game.Find<QuorUserProfileManager>().FindList!.Shown is [{ Node.IsShown: true, Player.Name: "Beatrix" }], "her new name on the same tab");
    }

    [Fact]
    public void When_a_friends_server_answers_again_pages_open_at_once_and_others_see_the_stars_that_were_won_meanwhile()
    {
        using HarbourServer server = _game.StartOtherServer();
        using var connection = new FaultyConnection(server.Address);
        _game.Join(connection.Address);
        using var bea = new OtherPlayer(_game, harbour: server.Address);
        _game.OpenMenu();

        connection.Current = FaultyConnection.Fault.RequestLost;
        _game.Hub.AddStarEarnedCoinCount(13, 0);
        _game.WaitFor(() => _game.Hub.Harbour.State == HarbourState.Away, "the failure");
        _game.Tap("OpenFriends");
        _game.Tap("NoAnswer/Close");
        connection.Current = FaultyConnection.Fault.None;
        _game.Tap("OpenFriends");
        _game.WaitFor(() => _game.Node("UserFriendsPage").IsShown, "the page");
        _game.WaitFor(() => bea.Ask("getplayer", ("PlayerID", _game.Hub.Account.PlayerId)).Split(PlayerText.FieldSeparator)[4] == "13", "the stars");

        _game.Tap("UserFriendsPage/Back");
        connection.Current = FaultyConnection.Fault.RequestLost;
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        _game.Tap("OpenFriends");
        _game.WaitFor(() => _game.Node("NoAnswer").IsShown, "the message");
        connection.Current = FaultyConnection.Fault.None;
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        _game.WaitFor(() => !_game.Node("NoAnswer").IsShown, "the message to close");
    }

    [Fact]
    public void A_player_who_gave_no_name_on_a_friends_server_is_told_at_once_that_it_is_gone()
    {
        using HarbourServer server = _game.StartOtherServer();
        using var connection = new FaultyConnection(server.Address);
        _game.GoToServer(connection.Address);
        _game.Tap("CreateUserPage/Close");
        Assert.True(_game.Node("GoHome").IsShown);
        _game.Tap("HarbourSheet/Back");
        connection.Current = FaultyConnection.Fault.RequestLost;
        _game.Tap("OpenFriends");
        _game.Tap("NoAnswer/No");
    }

    [Fact]
    public void A_player_who_enters_a_level_before_a_slow_server_answers_stays_in_the_level()
    {
        using HarbourServer server = _game.StartOtherServer();
        using var connection = new FaultyConnection(server.Address) { Current = FaultyConnection.Fault.Delayed };
        _game.GoToServer(connection.Address);
        _game.Player.Press(Key.Escape);
        _game.Player.App.Scenes.Load("Quor_716");
        _game.Player.Until(() => _game.Scene == "Quor_716");

        connection.Current = FaultyConnection.Fault.None;
        _game.WaitFor(() => _game.Hub.Harbour.State == HarbourState.Joined, "the answer");
        _game.Player.Wait(1);
        Assert.Equal("Quor_716", _game.Scene);

        _game.Player.App.Scenes.Load("NewMainMenu");
        _game.Tap("CreateUserPage/Me"); // Only in the menu is the player asked under which name to appear there.
    }

    [Fact]
    public void A_player_who_types_a_players_number_in_place_of_an_address_learns_the_difference()
    {
        _game.Tap("OpenFriends");
        _game.Tap("GoToFriend");
        _game.Player.Type("A2VN5MGX");
        _game.Tap("Looking/Go");
        _game.WaitForWords("HarbourAnswer", "That's a player number. A harbour's looks like this: 192.168.0.12");
    }

    [Fact]
    public void A_full_server_is_told_to_players_who_want_to_join_and_to_those_who_have_joined()
    {
        const string Full = "The harbour is full.";
        using HarbourServer server = _game.StartOtherServer();
        using var connection = new FaultyConnection(server.Address) { Current = FaultyConnection.Fault.ServerFull };
        _game.GoToServer(connection.Address);
        _game.WaitForWords("HarbourAnswer", Full);

        connection.Current = FaultyConnection.Fault.None;
        _game.Tap("Looking/Go");
        _game.Tap("CreateUserPage/Me");
        _game.WaitFor(() => _game.Node("UserFriendsPage").IsShown, "the others");
        connection.Current = FaultyConnection.Fault.ServerFull;
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        _game.WaitForWords("UserFriendsPage/Strip/NobodyAnswers", Full);
        _game.Tap("UserFriendsPage/Back");
        _game.Tap("OpenFriends");
        _game.WaitForWords("NoAnswer/Panel/Title", Full);

        connection.Current = FaultyConnection.Fault.None;
        _game.Tap("NoAnswer/Yes");
        _game.WaitFor(() => _game.Hub.Harbour.State == HarbourState.Joined, "a place");
    }
}
