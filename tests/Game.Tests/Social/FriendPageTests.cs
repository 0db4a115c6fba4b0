using Korb_Mirel;
using Server;
using Zeph;

namespace Game.Tests.Social;

/// <summary>The lists of friends and other players, and the ways between these pages.</summary>
public sealed class FriendPageTests : IDisposable
{
    private readonly SocialGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_page_that_waits_for_the_server_does_not_open_any_more_when_the_player_has_gone_on()
    {
        using var bea = new OtherPlayer(_game);
        bea.AskToBeFriends();
        foreach (Action open in (Action[])[_game.Find<MainMenuUpdated>().CheckOpenChallengeFriendsListPanel, _game.Find<ChallengeFriendsMainMenu>().OnClickChallengeButton])
        {
            _game.Tap("OpenFriends");
            _game.WaitFor(() => _game.Player.FindTouchable("UserFriendsPage/Back") != null);
            AssertStaysClosed(open, SocialNavigation.Close); // At once: the server's answer could be faster than a tap.
            AssertStaysClosed(open, _game.Find<MainMenuPage>().LoadLevelPanel);
            _game.Find<MainMenuPage>().CloseLevelPanel();
        }

        void AssertStaysClosed(Action open, Action goOn)
        {
            var calls = new UnfinishedCalls();
            calls.Run(open);
            goOn();
            _game.WaitFor(() => calls.Count == 0, "the server's answer");
            Assert.False(_game.Node("ChallengesPage").IsShown);
        }
    }

    [Fact]
    public void A_player_who_has_no_friends_to_challenge_finds_players_and_returns_step_by_step()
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

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_first_friend_can_be_challenged_after_a_level_whether_they_accept_during_it_or_afterwards(bool isDuringLevel)
    {
        using var bea = new OtherPlayer(_game);
        if (isDuringLevel)
            bea.BeFriends(); // The menu has loaded the player's friends before.
        _game.Player.App.Scenes.Load(UtilityData.congratulationPage);
        if (!isDuringLevel)
        {
            _game.WaitFor(() => _game.Scene == UtilityData.congratulationPage, "the result");
            bea.BeFriends();
            bea.Notify(NotificationRequestType.FriendAdded);
        }

        _game.Tap("OpenChallengeButton");
        _game.Tap("WhomToDare/Challenge");
    }

    [Fact]
    public void Open_pages_notice_when_the_first_friend_comes_and_goes()
    {
        using var bea = new OtherPlayer(_game);
        _game.Tap("Shop");
        Assert.False(_game.Node("StorePage/Plates/ToFriends").IsShown);
        Befriend();
        _game.WaitFor(() => _game.Node("StorePage/Plates/ToFriends").IsShown, "the button for presents");
        _game.Tap("StorePage/Back");

        _game.Tap("OpenFriends");
        _game.Tap("FriendRows/FriendRow");
        _game.WaitFor(() => _game.Node("OtherUserRemoveFriendButton").IsShown, "the profile of a friend");
        bea.Ask("removefriend", ("FriendPlayerID", _game.Hub.Account.PlayerId));
        _game.WaitFor(() => _game.Node("OtherUserAddFriendButton").IsShown, "the profile of a stranger");
        _game.WaitFor(() => _game.Node("NoFriends").IsShown, "the empty list");

        _game.Player.App.Scenes.Load(UtilityData.congratulationPage);
        _game.WaitFor(() => _game.Scene == UtilityData.congratulationPage, "the result");
        Befriend();
        _game.WaitFor(() => _game.Node("OpenChallengeButton").IsShown, "the button for challenges");

        void Befriend()
        {
            bea.BeFriends();
            bea.Notify(NotificationRequestType.FriendAdded);
        }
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
        using HarbourServer server = _game.StartOtherServer();
        using var bea = new OtherPlayer(_game, harbour: server.Address);
        _game.Join(server.Address);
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

    /// <summary>Counts <c>async void</c> methods that haven't ended yet, such as those that wait for the server. They return no task to wait for.</summary>
    private sealed class UnfinishedCalls : SynchronizationContext
    {
        private readonly SynchronizationContext _game = Current!;

        /// <summary>How many such methods <see cref="Run"/> has started that haven't ended yet, and those that they have called in turn.</summary>
        public int Count { get; private set; }

        public void Run(Action call)
        {
            SetSynchronizationContext(this);
            call();
            SetSynchronizationContext(_game);
        }

        public override void OperationStarted() => Count++;

        public override void OperationCompleted() => Count--;

        /// <summary>Called with what follows an <c>await</c>. It runs on the game's thread, in the next frame.</summary>
        public override void Post(SendOrPostCallback d, object? state) => _game.Post(_ => Run(() => d(state)), null);
    }
}
