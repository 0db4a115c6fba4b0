using Engine;
using Korb_Mirel;
using Platform;
using Server;
using Zeph;

namespace Game.Tests.Social;

public sealed class FriendPageTests : IDisposable
{
    private readonly SocialGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Alone_the_way_leads_to_the_lamp()
    {
        _game.Tap("OpenFriends");
        _game.Tap("Dark/LightLamp");
        _game.Player.Type("Ottilie");
        _game.Tap("CreateUserPage/Me");
        _game.WaitFor(() => _game.Node("Lit").IsShown);
        Assert.Contains('.', _game.Words("Numbers"));
        using var bea = new OtherPlayer(_game);
        Assert.StartsWith($"{_game.Hub.Account.PlayerId}|--|--|Ottilie", bea.Ask("findfriends", ("SearchIndex", "0")));

        _game.Find<QuorUserProfileManager>().ShowAddUserFriendPopUp(); // It asks for a player's number, but who knows which one was told?
        _game.Player.Type(_game.Words("Numbers").Split('\n')[0]);
        _game.Player.Press(Key.Enter);
        Assert.Equal("That is your own number.", _game.Words("HarbourAnswer"));
    }

    [Theory]
    [InlineData("a1b2", "A1B2")]
    [InlineData("http://192.168.0.4:7370/?addfriends=aBc", "http://192.168.0.4:7370/?addfriends=aBc")] // Its letters count.
    public void A_friends_number_stands_in_capitals(string typed, string shown)
    {
        _game.Find<QuorUserProfileManager>().ShowAddUserFriendPopUp();
        _game.Player.Type(typed);
        Assert.Equal(shown, _game.Find<QuorUserProfileManager>().UserAddFriendIDInputField!.Text);
    }

    [Fact]
    public void What_waits_for_the_player_opens_by_itself_once()
    {
        using var bea = new OtherPlayer(_game);
        bea.AskToBeFriends();
        _game.Player.Wait(6);
        _game.Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        _game.WaitFor(() => _game.Player.FindTouchable("RequestRows/RequestRow/Accept") != null, "the request");
        _game.OpenMenu();
        _game.Player.Wait(2);
        Assert.False(_game.Node("UserFriendsPage").IsShown);
    }

    [Theory]
    [InlineData("Shop")]
    [InlineData("OpenSettings")]
    [InlineData("OpenPier")]
    public void A_notice_opens_its_page_over_whatever_is_open(string door)
    {
        using var bea = new OtherPlayer(_game);
        bea.AskToBeFriends();
        _game.Tap(door);
        _game.Player.Wait(1);
        bea.Notify(NotificationRequestType.FriendRequest);
        _game.Tap("Notices/Notice");
        _game.Tap("RequestRows/RequestRow/Accept");
    }

    [Theory]
    [InlineData("FriendAdded", "FriendsPanel")]
    [InlineData("FriendRequest", "RequestsPanel")]
    public void What_was_told_in_a_level_opens_after_it(string type, string page)
    {
        _game.WaitFor(_game.Hub.Harbour.Open()); // Whoever is alone is asked for company first.
        UtilityData.NotificationType = type;
        _game.OpenMenu();
        _game.WaitFor(() => _game.Node(page).IsShown, page);
    }

    [Fact]
    public void What_was_told_in_the_menu_does_not_open_after_a_level()
    {
        using var bea = new OtherPlayer(_game);
        bea.BeFriends();
        bea.Notify(NotificationRequestType.FriendAdded);
        _game.WaitFor(() => _game.Player.FindTouchable("Notices/Notice") != null, "the notice");
        Assert.Empty(UtilityData.NotificationType); // Else the next menu would open its page.
    }

    [Fact]
    public void Ranks_and_friends_are_as_they_are_now()
    {
        using var bea = new OtherPlayer(_game);
        bea.BeFriends();
        QuorUserProfileManager profile = _game.Find<QuorUserProfileManager>();
        for (int stars = 1; stars < 300; stars += 290)
        {
            bea.Ask("updateplayer", ("PlayerUserName", "Bea"), ("PlayerStarCount", $"{stars}"));
            _game.Tap("OpenFriends");
            _game.WaitFor(() => profile.FriendsList!.Shown is [{ Player.Stars: var now }] && now == stars, "the friend's stars");
            _game.Tap("UserFriendsPage/Ranks");
            _game.WaitFor(() => profile.RankList!.Shown is [{ Player.Stars: var most }, _] && most == stars, "her rank");
            _game.Tap("UserRankPage/Back");
        }
    }

    [Fact]
    public void Who_asks_can_be_accepted_on_their_card()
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
    public void Who_asks_somebody_that_has_asked_is_their_friend()
    {
        using var bea = new OtherPlayer(_game);
        bea.AskToBeFriends();
        _game.Tap("OpenFriends");
        _game.WaitFor(() => PendingCounts.Count([PendingKind.Requests]) > 0, "the request");
        _game.Tap("ToFindTab");
        _game.Tap("FindRows/FindRow/Ask");
        _game.Tap("ToFriendsTab");
        _game.Tap("FriendRows/FriendRow");
        Assert.Equal(bea.Id, _game.Words("OtherUserProfileUserIDText"));
    }

    [Fact]
    public void Who_waits_for_company_sees_it_come_and_answer()
    {
        QuorUserProfileManager profile = _game.Find<QuorUserProfileManager>();
        profile.ShowUserFriendsPage();
        _game.Tap("ToFindTab");
        _game.WaitFor(() => _game.Node("NobodyElse").IsShown, "nobody");
        using var bea = new OtherPlayer(_game);
        _game.Tap("FindRows/FindRow");
        _game.Tap("OtherUserAddFriendButton");
        _game.WaitFor(() => bea.Ask("addfriend", ("FriendPlayerID", _game.Hub.Account.PlayerId)) is "Added Friend" or "Already Friends", "the request");
        bea.Notify(NotificationRequestType.FriendAdded);
        _game.WaitFor(() => _game.Node("OtherUserRemoveFriendButton").IsShown && profile.OtherUserProfileFriendsCountText!.Text == "1", "the friend");
    }

    [Fact]
    public void A_request_is_told_and_accepted()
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

    /// <summary>A harbour may take its time.</summary>
    [Fact]
    public void Friends_stay_friends_while_the_harbour_is_asked_anew()
    {
        using var bea = new OtherPlayer(_game);
        bea.BeFriends();
        QuorUserProfileManager profile = _game.Find<QuorUserProfileManager>();
        profile.FriendsHaveChanged();
        _game.WaitFor(() => QuorUserProfileManager.UserFriendIDs.Contains(bea.Id), "the friend");
        profile.FriendsHaveChanged();
        Assert.Contains(bea.Id, QuorUserProfileManager.UserFriendIDs);
    }

    [Fact]
    public void An_invitation_leads_to_its_sender_and_back_home()
    {
        using var server = new HarbourServer(new ServerOptions { Data = Path.Combine(_game.Folder, "elsewhere") });
        using var connection = new FaultyConnection(server.Address);
        using var bea = new OtherPlayer(_game, harbour: server.Address);
        string home = _game.Hub.userData.PlayerID;

        _game.Tap("OpenFriends");
        _game.Tap("GoToFriend");
        _game.Player.Press(Key.A, KeyModifiers.Control);
        _game.Player.Type($"Paste this: {connection.Address}/?addfriends={ShareToken.Write(new AddFriendsShareData { playerId = bea.Id, invitation = bea.Harbour.Invitation })} Yours, Bea");
        _game.Tap("Looking/Go");
        _game.Tap("CreateUserPage/Me");
        _game.Tap("InvitationQuestion/Yes");
        _game.Tap("FriendRows/FriendRow");
        Assert.Equal("Bea", _game.Words("OtherUserProfileUserNameText"));

        connection.Current = FaultyConnection.Fault.RequestLost; // The host goes to bed.
        _game.Tap("OtherUserRemoveFriendButton");
        _game.Tap("RemoveFriendQuestion/Yes");
        _game.WaitFor(() => _game.Hub.Harbour.State == HarbourState.Away && _game.Node("OtherUserRemoveFriendButton").IsShown);
        Assert.Contains(_game.Hub.userData.PlayerID, bea.Ask("getfriends"));
        _game.Tap("OtherUserProfilePage/Close");
        _game.Tap("UserFriendsPage/Back");
        _game.Tap("OpenFriends");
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
    public void Who_finds_no_place_reads_so_on_the_way_and_inside()
    {
        const string Full = "The harbour is full.";
        using var server = new HarbourServer(new ServerOptions { Data = Path.Combine(_game.Folder, "elsewhere") });
        using var connection = new FaultyConnection(server.Address) { Current = FaultyConnection.Fault.ServerFull };
        _game.Tap("OpenFriends");
        _game.Tap("GoToFriend");
        _game.Player.Press(Key.A, KeyModifiers.Control);
        _game.Player.Type(connection.Address);
        _game.Tap("Looking/Go");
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

    [Fact]
    public void Whoever_was_refused_can_ask_again()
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
    public void Whoever_was_asked_stays_asked_in_the_next_menu()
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

    [Fact]
    public void The_menu_tells_the_players_rank_once_others_can_come()
    {
        using var bea = new OtherPlayer(_game);
        bea.Ask("updateplayer", ("PlayerUserName", "Bea"), ("PlayerStarCount", "9"));
        Assert.False(_game.Node("Home/You/Face").IsShown);
        _game.WaitFor(_game.Hub.Harbour.Open());
        _game.OpenMenu();
        _game.WaitForWords("Home/You/Face/Rank", "#2");
        _game.Tap("Home/You/Face");
        _game.WaitFor(() => _game.Node("UserProfilePage").IsShown, "the player's page");
    }

    [Fact]
    public void Whoever_has_finished_more_levels_stands_first()
    {
        using var bea = new OtherPlayer(_game);
        bea.Ask("updateplayer", ("PlayerUserName", "Bea"), ("PlayerLevelCount", "7"));
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Ranks");
        _game.Tap("ToMostLevels");
        PlayerList list = _game.Node("LevelsList").Get<PlayerList>()!;
        _game.WaitFor(() => list.Shown.Count == 2, "both");
        Assert.Equal((bea.Id, "7"), (list.Shown[0].Player.Id, list.Shown[0].Node.Get<BoardRow>()!.Score!.Text));
        list.Shown[0].OpenOtherUserProfilePage();
        Label levels = _game.Find<QuorUserProfileManager>().OtherUserProfileUserLevelCompletedText!;
        _game.WaitFor(() => levels.Text == "7 / 20", "how many of all that can be played");
    }

    /// <summary>A harbour tells sixty lists to a player, and no more.</summary>
    [Fact]
    public void Whoever_comes_back_to_the_menu_often_still_hears_of_requests()
    {
        int listeners = 0;
        List<WeakReference> menus = [];
        for (int i = 0; i < 70; i++)
        {
            _game.OpenMenu();
            menus.Add(new WeakReference(_game.Find<MainMenuPage>()));
            int now = _game.Hub.OnUIUpdate!.GetInvocationList().Length;
            Assert.Equal(i == 0 ? now : listeners, now);
            listeners = now;
        }

        GC.Collect();
        Assert.InRange(menus.Count(menu => menu.IsAlive), 1, 5); // Whatever still listened would keep the others.

        using var bea = new OtherPlayer(_game);
        bea.AskToBeFriends();
        _game.WaitFor(() => PendingCounts.Count([PendingKind.Requests]) == 1);
    }
}
