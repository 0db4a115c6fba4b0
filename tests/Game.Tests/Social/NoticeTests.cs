using Engine;
using Game.Services;
using Korb_Mirel;
using Microsoft.Data.Sqlite;
using Zeph;

namespace Game.Tests.Social;

/// <summary>Notifications from other players: who gets them, and which page they open.</summary>
public sealed class NoticeTests : IDisposable
{
    private readonly SocialGame _game = new();

    public void Dispose() => _game.Dispose();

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
    [InlineData("OpenSettings", "Credits")]
    public void Touching_a_notice_opens_its_page_in_front_of_any_other(params string[] doors)
    {
        using var bea = new OtherPlayer(_game);
        bea.AskToBeFriends();
        foreach (string door in doors)
        {
            _game.Tap(door);
            _game.Player.Wait(1);
        }

        bea.Notify(NotificationRequestType.FriendRequest);
        _game.Tap("Notices/Notice");
        _game.Tap("RequestRows/RequestRow/Accept");
    }

    [Fact]
    public void Touching_a_notice_while_the_wheel_of_fortune_is_turning_opens_its_page_when_the_wheel_has_stopped()
    {
        using var bea = new OtherPlayer(_game);
        bea.AskToBeFriends();
        _game.Tap("Shop");
        _game.Tap("ToWheel");
        bea.Notify(NotificationRequestType.FriendRequest);
        _game.WaitFor(() => _game.Player.FindTouchable("Notices/Notice") != null, "the notice");
        _game.Tap("FreeWheelPage/Turn");
        _game.Tap("Notices/Notice");
        _game.Tap("RequestRows/RequestRow/Accept");
        Assert.False(_game.Node("StorePage").IsShown); // The store would hide the page, but not its buttons.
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
    public void In_an_upright_small_game_a_notice_lies_at_the_upper_edge_and_not_on_the_board()
    {
        using var bea = new OtherPlayer(_game);
        bea.BeFriends();
        _game.Hub.SetPortrait();
        UtilityData.InMinigame = true;
        bea.Notify(NotificationRequestType.ChallengeFriends);
        Node notice = QuorFirebaseManager.Instance!.SmallNotice!;
        _game.WaitFor(() => notice.IsShown, "the notice");
        Assert.InRange(_game.Player.App.Screen.ToCanvas(notice.Position).Y, 0, 128);
    }

    [Fact]
    public void A_notice_cannot_lead_out_of_a_small_game_by_a_touch_that_was_meant_for_the_game()
    {
        using var bea = new OtherPlayer(_game);
        bea.AskToBeFriends();
        _game.Tap("OpenPier");
        _game.Tap("Game6");
        _game.Tap("PierPlay");
        _game.WaitFor(() => LoadingPage.HasOpenSmallGame, "the small game");
        bea.Notify(NotificationRequestType.FriendRequest);
        _game.WaitFor(() => QuorFirebaseManager.Instance!.SmallNotice!.IsShown, "the notice that can't be touched");
    }

    [Fact]
    public void A_notice_that_came_in_the_menu_does_not_lead_out_of_the_level_that_was_begun_since()
    {
        using var bea = new OtherPlayer(_game);
        bea.AskToBeFriends();
        bea.Notify(NotificationRequestType.FriendRequest);
        _game.WaitFor(() => _game.Player.FindTouchable("Notices/Notice") != null, "the notice");
        _game.Tap("Home/Play");
        _game.WaitFor(() => _game.Scene.Contains("716"), "the level");
        _game.Tap("Notices/Notice");
        _game.Player.Wait(1);
        Assert.Contains("716", _game.Scene);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_level_the_page_of_a_friend_request_opens_unless_the_request_is_gone(bool isGone)
    {
        using var bea = new OtherPlayer(_game);
        bea.AskToBeFriends();
        Notify(); // From now on, the game is known to listen.
        QuorFirebaseManager.Instance!.HideInGameNotification();
        _game.Player.App.Scenes.Load(UtilityData.congratulationPage);
        _game.Player.Until(() => _game.Scene == UtilityData.congratulationPage);
        Notify();
        string requests = $"QuorFriendRequest/{_game.Hub.Account.PlayerId}/Requests";
        if (isGone)
            _game.WaitFor(HomeServer.Documents!.Remove(requests, _game.WaitFor(HomeServer.Documents.Read(requests))![0].Id));
        _game.OpenMenu();
        if (!isGone)
            _game.WaitFor(() => _game.Node("UserFriendsPage").IsShown, "the page");
        _game.WaitFor(Task.Delay(1000));
        Assert.Equal(!isGone, _game.Node("UserFriendsPage").IsShown);

        void Notify()
        {
            bea.Notify(NotificationRequestType.FriendRequest);
            _game.WaitFor(() => _game.Player.FindTouchable("Notices/Notice") != null, "the notice");
        }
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
}
