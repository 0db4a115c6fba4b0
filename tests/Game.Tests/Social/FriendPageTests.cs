using Engine;
using Korb_Mirel;
using Microsoft.Data.Sqlite;
using Platform;
using Server;
using Zeph;

namespace Game.Tests.Social;

/// <summary>The pages of friends, requests and ranks, and the ways to other players' servers.</summary>
public sealed class FriendPageTests : IDisposable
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
    [InlineData("a1b2", "A1B2")]
    [InlineData("http://192.168.0.4:7370/?addfriends=aBc", "http://192.168.0.4:7370/?addfriends=aBc")] // In links, capital and small letters differ.
    public void A_typed_player_number_is_shown_in_capitals_but_a_link_as_it_is(string typed, string shown)
    {
        _game.Find<QuorUserProfileManager>().ShowAddUserFriendPopUp();
        _game.Player.Type(typed);
        Assert.Equal(shown, _game.Find<QuorUserProfileManager>().UserAddFriendIDInputField!.Text);
    }

    [Fact]
    public void A_page_that_waits_for_the_server_does_not_open_any_more_when_the_player_has_gone_on()
    {
        using var bea = new OtherPlayer(_game);
        bea.AskToBeFriends();
        foreach (Action open in (Action[])[_game.Find<MainMenuUpdated>().CheckOpenChallengeFriendsListPanel, _game.Find<ChallengeFriendsMainMenu>().OnClickChallengeButton])
        {
            _game.Tap("OpenFriends");
            _game.WaitFor(() => _game.Player.FindTouchable("UserFriendsPage/Back") != null);
            open();
            SocialNavigation.Close(); // At once: the server's answer could be faster than a tap.
            AssertStaysClosed();
            open();
            _game.Find<MainMenuPage>().LoadLevelPanel();
            AssertStaysClosed();
            _game.Find<MainMenuPage>().CloseLevelPanel();
        }

        void AssertStaysClosed()
        {
            Thread.Sleep(500);
            _game.Player.Wait(1);
            Assert.False(_game.Node("ChallengesPage").IsShown);
        }
    }

    [Fact]
    public void The_page_with_a_waiting_request_opens_by_itself_once()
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
    public void Touching_a_notice_opens_its_page_in_front_of_any_other(string door)
    {
        using var bea = new OtherPlayer(_game);
        bea.AskToBeFriends();
        _game.Tap(door);
        _game.Player.Wait(1);
        bea.Notify(NotificationRequestType.FriendRequest);
        _game.Tap("Notices/Notice");
        _game.Tap("RequestRows/RequestRow/Accept");
    }

    [Fact]
    public void From_the_page_of_a_notice_the_player_returns_to_the_map()
    {
        using var bea = new OtherPlayer(_game);
        bea.AskToBeFriends();
        _game.Tap("OpenChapters");
        _game.Tap("Continue");
        _game.WaitFor(() => _game.Node("Map").IsShown, "the map");
        bea.Notify(NotificationRequestType.FriendRequest);
        _game.Tap("Notices/Notice");
        _game.Tap("UserFriendsPage/Back");
        _game.WaitFor(() => _game.Player.FindTouchable("Map/Back") != null, "the map again");
    }

    [Fact]
    public void Who_has_no_friends_to_challenge_finds_players_and_returns_step_by_step()
    {
        _game.WaitFor(_game.Hub.Harbour.Open());
        _game.Hub.gameData.bestTimeCompletions = [new() { initialCheck = true, bestTimeCompletion = 95 }];
        _game.Find<MainMenuUpdated>().CheckOpenChallengeFriendsListPanel();
        _game.Tap("ToNew");
        _game.Tap("SeeWho");
        _game.Tap("NobodyElse/Next");
        _game.Tap("HarbourSheet/Back");
        _game.WaitFor(() => _game.Node("NobodyElse").IsShown, "the list of players");
        _game.Tap("UserFriendsPage/Back");
        _game.WaitFor(() => _game.Node("ChallengesPage").IsShown, "the challenges");
    }

    [Theory]
    [InlineData("FriendAdded", "FriendsPanel")]
    [InlineData("FriendRequest", "RequestsPanel")]
    public void The_menu_opens_the_page_of_a_notice_that_was_touched_elsewhere(string type, string page)
    {
        _game.WaitFor(_game.Hub.Harbour.Open()); // Otherwise the player would first be asked to open the server.
        UtilityData.NotificationType = type;
        _game.OpenMenu();
        _game.WaitFor(() => _game.Node(page).IsShown, page);
    }

    [Theory]
    [InlineData(NotificationRequestType.ChallengeFriendsDefeat, false)]
    [InlineData(NotificationRequestType.ChallengeFriends, true)]
    public void Touching_a_notice_after_a_level_leads_to_the_menu_only_if_it_has_a_page_there(NotificationRequestType type, bool hasPage)
    {
        using var bea = new OtherPlayer(_game);
        bea.BeFriends();
        _game.Player.App.Scenes.Load(UtilityData.congratulationPage);
        _game.Player.Until(() => _game.Scene == UtilityData.congratulationPage);
        bea.Notify(type);
        _game.Tap("Notices/Notice");
        _game.Player.Wait(1);
        Assert.Equal(hasPage, _game.Scene == UtilityData.newMainMenuSceneName);
    }

    [Fact]
    public void A_notice_that_came_in_the_menu_opens_no_page_later()
    {
        using var bea = new OtherPlayer(_game);
        bea.BeFriends();
        bea.Notify(NotificationRequestType.FriendAdded);
        _game.WaitFor(() => _game.Player.FindTouchable("Notices/Notice") != null, "the notice");
        Assert.Empty(UtilityData.NotificationType); // Otherwise the menu would open its page the next time.
    }

    [Fact]
    public void Ranks_and_friends_show_the_present_number_of_stars_each_time()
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

        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Ranks");
        _game.WaitFor(() => profile.PlayerWorldRank == 2, "the player's rank");
        using var ada = new OtherPlayer(_game, "Ada");
        ada.Ask("updateplayer", ("PlayerUserName", "Ada"), ("PlayerStarCount", "5"));
        _game.Tap("UserRankPage/Refresh");
        _game.WaitFor(() => profile.PlayerWorldRank == 3, "the rank on the left, too");

        _game.Tap("UserRankPage/Back");
        ada.Ask("updateplayer", ("PlayerUserName", "Ada"), ("PlayerStarCount", "0"));
        _game.Player.Wait(61);
        _game.Tap("OpenFriends");
        _game.WaitFor(() => profile.PlayerWorldRank == 2, "the present rank on a page without ranks");

        _game.Tap("UserFriendsPage/Challenges");
        ada.Ask("updateplayer", ("PlayerUserName", "Ada"), ("PlayerStarCount", "5"));
        _game.Tap("ChallengesPage/Refresh");
        _game.WaitFor(() => profile.PlayerWorldRank == 3, "the rank beside the challenges");
    }

    [Fact]
    public void The_players_rank_changes_as_soon_as_a_better_player_becomes_a_friend_and_as_they_win_stars()
    {
        QuorUserProfileManager profile = _game.Find<QuorUserProfileManager>();
        _game.WaitFor(() => profile.PlayerWorldRank == 1, "the rank of the only player");
        using var bea = new OtherPlayer(_game);
        bea.Ask("updateplayer", ("PlayerUserName", "Bea"), ("PlayerStarCount", "4"));
        bea.BeFriends();
        bea.Notify(NotificationRequestType.FriendAdded);
        _game.WaitFor(() => profile.PlayerWorldRank == 2, "the rank behind her");
        _game.Hub.AddStarEarnedCoinCount(14, 0);
        _game.Hub.InvokeUIUpdate();
        profile.GetPlayerRank();
        _game.WaitFor(() => profile.PlayerWorldRank == 1, "the rank before her");
    }

    [Fact]
    public void The_players_rank_changes_when_the_friends_are_loaded_after_one_has_deleted_their_account()
    {
        QuorUserProfileManager profile = _game.Find<QuorUserProfileManager>();
        using var bea = new OtherPlayer(_game);
        bea.Ask("updateplayer", ("PlayerUserName", "Bea"), ("PlayerStarCount", "4"));
        bea.BeFriends();
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        _game.WaitFor(() => profile.PlayerWorldRank == 2, "the rank behind her");
        bea.Ask("deleteplayer");
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        _game.WaitFor(() => profile.PlayerWorldRank == 1, "the rank without her");
    }

    [Fact]
    public void Who_is_no_longer_a_friend_leaves_the_ranks_among_friends()
    {
        using var bea = new OtherPlayer(_game);
        bea.BeFriends();
        QuorUserProfileManager profile = _game.Find<QuorUserProfileManager>();
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Ranks");
        profile.OpenRankFriendsTabPanel(true);
        _game.WaitFor(() => profile.RankList!.Shown.Count == 2 && !profile.IsRankPageRefreshing, "both");
        profile.RankList!.Shown.Single(row => row.Player.Id == bea.Id).OpenOtherUserProfilePage();
        _game.WaitForWords("CardRank", "#2");
        _game.Tap("OtherUserRemoveFriendButton");
        _game.Tap("RemoveFriendQuestion/Yes");
        _game.WaitFor(() => profile.RankList.Shown.Count == 1, "the player alone");
    }

    [Fact]
    public void Without_an_answer_strangers_do_not_stay_in_the_ranks_among_friends()
    {
        using var server = new HarbourServer(new ServerOptions { Data = Path.Combine(_game.Folder, "elsewhere") });
        using var connection = new FaultyConnection(server.Address);
        _game.WaitFor(_game.Hub.Harbour.Join(connection.Address));
        _game.WaitFor(_game.Hub.Account.SignInManually());
        using var bea = new OtherPlayer(_game, harbour: server.Address);
        _game.OpenMenu();
        QuorUserProfileManager profile = _game.Find<QuorUserProfileManager>();
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Ranks");
        _game.WaitFor(() => profile.RankList!.Shown.Count == 2 && !profile.IsRankPageRefreshing, "both");

        connection.Current = FaultyConnection.Fault.RequestLost;
        _game.Tap("RankFriendsOnOffButtons");
        _game.WaitFor(() => profile is { RankPageShowFriends: true, IsRankPageRefreshing: false }, "the failure");
        Assert.Empty(profile.RankList!.Shown);
        _game.Tap("RankFriendsOnOffButtons");
        _game.WaitFor(() => profile.RankList.Shown.Count == 2, "the players of the world, who are known already");
    }

    [Fact]
    public void A_region_or_town_holds_only_friends_from_the_same_country()
    {
        UserData me = _game.Hub.userData;
        (me.PlayerCountry, me.PlayerState, me.PlayerCity) = ("Neap", "", "Low");
        Assert.Equal(PlayerScope.Town, NarrowestScope("Neap", "", "Low"));
        Assert.Equal(PlayerScope.Region, NarrowestScope("Neap", "", "High"));
        Assert.Equal(PlayerScope.Country, NarrowestScope("Neap", "Bay", "Low"));
        Assert.Equal(PlayerScope.World, NarrowestScope("Egypt", "", "Low"));
        me.PlayerCountry = "";
        Assert.Equal(PlayerScope.World, NarrowestScope("", "", "")); // A friend who hides their place.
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
    public void Who_wants_to_see_the_ranks_in_their_region_is_first_asked_for_it()
    {
        using var bea = new OtherPlayer(_game);
        QuorUserProfileManager profile = _game.Find<QuorUserProfileManager>();
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Ranks");
        _game.WaitFor(() => profile.RankList!.Shown.Count == 2 && !profile.IsRankPageRefreshing, "the world");
        _game.Tap("RankScopes/Region");
        _game.Tap("HomePlace/Panel/Close");
        Assert.Equal(PlayerScope.World, profile.RankPageActiveIndex);
        _game.Tap("RankScopes/Region");
        _game.Player.Type("Low Bay");
        _game.Player.Press(Key.Enter);
        _game.WaitFor(() => profile is { RankPageActiveIndex: PlayerScope.Region, IsRankPageRefreshing: false }, "the region");
        Assert.Equal(("Low Bay", _game.Hub.userData.PlayerID), (_game.Player.Find("RankScopes/Region/Name")!.Get<Label>()!.Text, profile.RankList!.Shown.Single().Player.Id));
    }

    [Fact]
    public void A_player_who_joins_appears_in_the_open_list_and_their_acceptance_on_the_open_page()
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

    /// <summary>As when the save files alone were copied to another computer.</summary>
    [Fact]
    public void A_player_who_has_a_new_account_with_old_saves_gets_notices()
    {
        string before = _game.Hub.userData.PlayerID;
        _game.Player.App.Ended += () => Directory.Delete(_game.Folder + "-harbour", recursive: true);
        _game.Restart();
        _game.WaitFor(() => _game.Hub.userData is { IsPlayerDeviceRegistered: true, IsPlayerAddedToDB: true } player && player.PlayerID != before, "a new account");
        using var bea = new OtherPlayer(_game);
        bea.AskToBeFriends();
        bea.Notify(NotificationRequestType.FriendRequest);
        _game.Tap("Notices/Notice");
    }

    /// <summary>Earlier versions of the game didn't register an account that was created for saves of another computer, but the saves say that they did.</summary>
    [Fact]
    public void A_player_whom_an_earlier_version_has_not_registered_gets_notices()
    {
        _game.Player.App.Ended += () =>
        {
            using var disk = new SqliteConnection($"Data Source={Path.Combine(_game.Folder + "-harbour", "harbour.db")};Pooling=False");
            disk.Open();
            using SqliteCommand command = disk.CreateCommand();
            command.CommandText = "UPDATE players SET takes_pushes = 0";
            Assert.Equal(1, command.ExecuteNonQuery());
        };
        _game.Restart();
        using var bea = new OtherPlayer(_game);
        _game.WaitFor(() => bea.Ask("getplayertokenid", ("PlayerID", _game.Hub.Account.PlayerId)) != "", "the player to be registered");
    }

    /// <summary>The answer of the server can take long.</summary>
    [Fact]
    public void Known_friends_are_kept_while_the_server_is_asked_again()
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
    public void An_invitation_leads_to_its_senders_server_and_the_player_can_return_when_that_is_gone()
    {
        using var server = new HarbourServer(new ServerOptions { Data = Path.Combine(_game.Folder, "elsewhere") });
        using var connection = new FaultyConnection(server.Address);
        using var bea = new OtherPlayer(_game, harbour: server.Address);
        string home = _game.Hub.userData.PlayerID;

        _game.GoToServer($"Paste this: {connection.Address}/?addfriends={ShareToken.Write(new AddFriendsShareData { playerId = bea.Id, invitation = bea.Harbour.Invitation })} Yours, Bea");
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
        using var server = new HarbourServer(new ServerOptions { Data = Path.Combine(_game.Folder, "elsewhere") });
        using var connection = new FaultyConnection(server.Address);
        _game.WaitFor(_game.Hub.Harbour.Join(connection.Address));
        _game.WaitFor(_game.Hub.Account.SignInManually());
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
    public void When_a_friends_server_answers_again_pages_open_at_once_and_others_see_the_stars_that_were_won_meanwhile()
    {
        using var server = new HarbourServer(new ServerOptions { Data = Path.Combine(_game.Folder, "elsewhere") });
        using var connection = new FaultyConnection(server.Address);
        _game.WaitFor(_game.Hub.Harbour.Join(connection.Address));
        _game.WaitFor(_game.Hub.Account.SignInManually());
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
        using var server = new HarbourServer(new ServerOptions { Data = Path.Combine(_game.Folder, "elsewhere") });
        using var connection = new FaultyConnection(server.Address);
        _game.GoToServer(connection.Address);
        _game.Tap("CreateUserPage/Close");
        connection.Current = FaultyConnection.Fault.RequestLost;
        _game.Tap("OpenFriends");
        _game.Tap("NoAnswer/No");
    }

    [Fact]
    public void A_player_without_friends_who_looks_for_chats_and_then_for_friends_reads_about_each()
    {
        using var bea = new OtherPlayer(_game);
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Doors/Chat");
        _game.WaitForWords("NoFriends", "Chats are with friends. Nobody sits here yet.");
        _game.Tap("UserFriendsPage/Doors/Friends");
        _game.WaitForWords("NoFriends", "Nobody sits here yet.");
    }

    [Fact]
    public void When_the_server_has_not_answered_lists_neither_claim_to_be_empty_nor_show_whom_an_earlier_search_has_found()
    {
        using var server = new HarbourServer(new ServerOptions { Data = Path.Combine(_game.Folder, "elsewhere") });
        using var bea = new OtherPlayer(_game, harbour: server.Address);
        _game.WaitFor(_game.Hub.Harbour.Join(server.Address));
        _game.WaitFor(_game.Hub.Account.SignInManually());
        _game.OpenMenu();
        QuorUserProfileManager friends = _game.Find<QuorUserProfileManager>();
        friends.ShowUserFriendsPage();
        friends.OpenFindFriendsTabPanel();
        friends.SearchFriends("Ada");
        _game.WaitFor(() => _game.Node("NobodyOfThatName").IsShown, "the answer that there is no Ada");

        friends.SearchFriends("Bea");
        _game.WaitFor(() => friends.FindList!.Shown.Count == 1, "her row");
        server.Dispose();
        friends.SearchFriends("Bea");
        _game.WaitFor(() => !friends.FindList!.Busy!.IsOn, "the failure");
        Assert.Single(friends.FindList!.Shown);
        friends.SearchFriends("Cleo");
        _game.WaitFor(() => !friends.FindList.Busy!.IsOn, "the second failure");
        Assert.Empty(friends.FindList.Shown);
        Assert.False(_game.Node("NobodyOfThatName").IsOn);

        _game.Find<StorePage>().OpenStorePage(StorePageID.EarnedCoins);
        _game.WaitForWords("NothingCame", "Nobody answers over there. Try again later.");
    }

    /// <summary>The sender's profile is loaded for the row. When it comes, the list has changed again.</summary>
    [Fact]
    public void A_request_that_is_gone_again_at_once_leaves_no_row()
    {
        using var server = new HarbourServer(new ServerOptions { Data = Path.Combine(_game.Folder, "elsewhere") });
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
    public void A_player_who_enters_a_level_before_a_slow_server_answers_stays_in_the_level()
    {
        using var server = new HarbourServer(new ServerOptions { Data = Path.Combine(_game.Folder, "elsewhere") });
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
    public void Who_types_a_players_number_in_place_of_an_address_learns_the_difference()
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
        using var server = new HarbourServer(new ServerOptions { Data = Path.Combine(_game.Folder, "elsewhere") });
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

    [Fact]
    public void The_menu_shows_the_players_rank_once_their_server_is_open()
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
    public void The_ranks_by_levels_begin_with_the_player_who_has_finished_most()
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

    /// <summary>A game can listen to sixty lists of documents on the server, and no more.</summary>
    [Fact]
    public void Opening_the_menu_seventy_times_leaves_no_listeners_behind()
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
        Assert.InRange(menus.Count(menu => menu.IsAlive), 1, 5); // A menu to which anything still listened would stay in memory.

        using var bea = new OtherPlayer(_game);
        bea.AskToBeFriends();
        _game.WaitFor(() => PendingCounts.Count([PendingKind.Requests]) == 1);
    }

    private static PlayerScope NarrowestScope(string country, string region, string town) =>
        Enum.GetValues<PlayerScope>().Last(scope => scope.Includes(new HarbourPlayer("a", "Bea", 0, "", 0, 0, country, region, town)));
}
