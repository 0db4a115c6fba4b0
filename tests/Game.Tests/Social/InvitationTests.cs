using Engine;
using Korb_Mirel;
using Platform;
using Server;
using SkiaSharp;
using Zeph;

namespace Game.Tests.Social;

/// <summary>Invitations, by which players come to a friend's server. Their sender gets coins for each who comes.</summary>
public sealed class InvitationTests : IDisposable
{
    private readonly SocialGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Following_an_invitation_twice_brings_its_sender_coins_once()
    {
        using HarbourServer server = _game.StartOtherServer();
        using var bea = new OtherPlayer(_game, harbour: server.Address);
        bea.Ask("addplayerdeviceid", ("DeviceID", "beas-machine"));
        for (int time = 0; time < 2; time++)
        {
            _game.GoToServer($"{server.Address}/commonrefferal?gameid=ebb&referrer={ShareToken.Write(new ReferralData { name = "beas-machine" })}");
            if (time == 0)
                _game.Tap("CreateUserPage/Me");
            _game.WaitFor(() => _game.Hub.gameData.InstallThroughLink == 2);
            _game.Tap("UserFriendsPage/Harbour");
            _game.Tap("Guest/GoHome");
            _game.WaitFor(() => _game.Hub.Harbour.State == HarbourState.Alone);
            _game.OpenMenu();
        }

        WebReply coins = _game.WaitFor(bea.Harbour.Ask(server.Address + "/tree/referrals/beas-machine", null, default));
        Assert.Equal("""{"Coins":10}""", coins.Text);
    }

    [Fact]
    public void A_picture_of_the_result_can_be_sent_as_soon_as_there_is_a_first_friend()
    {
        using var bea = new OtherPlayer(_game);
        _game.Player.App.Scenes.Load(UtilityData.congratulationPage);
        _game.WaitFor(() => _game.Scene == UtilityData.congratulationPage, "the result");
        Assert.False(_game.Node("Page/Share").IsOn);
        bea.BeFriends();
        bea.Notify(NotificationRequestType.FriendAdded);
        _game.Tap("Page/Share");
        _game.WaitFor(() => ShareSheet.Instance!.Sheet!.IsShown, "the picture");
    }

    [Fact]
    public void An_invitation_opened_outside_the_game_leads_there_and_makes_both_players_friends()
    {
        using HarbourServer server = _game.StartOtherServer();
        using var bea = new OtherPlayer(_game, harbour: server.Address);
        string link = bea.Invite();
        LinkForwarder.Receive(_game.Folder, given => _game.Player.App.Post(() => InvitationLink.Follow(given)));
        _game.WaitFor(Task.Run(() => LinkForwarder.TrySend(_game.Folder, "http://elsewhere.example/"))); // This link is no invitation, so nothing happens.
        Assert.True(_game.WaitFor(Task.Run(() => LinkForwarder.TrySend(_game.Folder, link))));
        _game.Tap("CreateUserPage/Me");
        _game.WaitFor(() => QuorUserProfileData.PlayerFriends.ContainsKey(bea.Id), "a friend");
        _game.WaitFor(() => _game.Node("UserFriendsPage").IsShown && !_game.Node("UserFriendsPage/Line").IsShown, "a page without the text for players who are alone");
        Assert.False(LinkForwarder.TrySend(_game.Folder + "-other", link));
    }

    [Fact]
    public void An_invitation_opened_outside_the_game_waits_until_a_small_game_is_over()
    {
        using HarbourServer server = _game.StartOtherServer();
        using var bea = new OtherPlayer(_game, harbour: server.Address);
        _game.Tap("OpenPier");
        _game.Tap("Game1");
        _game.Tap("PierPlay");
        _game.WaitFor(() => LoadingPage.HasOpenSmallGame, "the small game");
        InvitationLink.Follow(bea.Invite());
        _game.WaitFor(Task.Delay(500));
        Assert.True(LoadingPage.HasOpenSmallGame);
        _game.Tap("Overlay/Home");
        _game.Tap("CreateUserPage/Me");
    }

    [Fact]
    public void An_invitation_opened_while_a_level_is_loading_waits_until_the_player_leaves_it()
    {
        using HarbourServer server = _game.StartOtherServer();
        using var bea = new OtherPlayer(_game, harbour: server.Address);
        _game.Tap("Home/Play");
        InvitationLink.Follow(bea.Invite());
        _game.WaitFor(() => _game.Scene.Contains("716"), "the level");
        _game.WaitFor(Task.Delay(500));
        Assert.Contains("716", _game.Scene);
        _game.Hub.LeaveLevel();
        _game.Tap("CreateUserPage/Me");
    }

    /// <summary>The wheel of fortune can't be left while it is turning.</summary>
    [Theory]
    [InlineData("OpenSettings", "Credits")]
    [InlineData("Shop", "Gold50/Buy")]
    [InlineData("Shop", "ToWheel", "FreeWheelPage/Turn")]
    public void An_invitation_opened_outside_the_game_does_not_appear_behind_the_open_page(params string[] doors)
    {
        using var plumb = new OtherPlayer(_game, "Plumb");
        plumb.BeFriends(); // Players with friends are asked first.
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        foreach (string door in doors)
            _game.Tap(door);
        InvitationLink.Follow($"http://localhost:1/?addfriends={ShareToken.Write(new AddFriendsShareData { playerId = "ABCDEFGH" })}");
        _game.Tap("Looking/Go");
    }

    [Fact]
    public void An_invitation_waits_while_the_player_closes_the_question_for_a_name_and_friends_of_one_name_are_told_apart()
    {
        using HarbourServer server = _game.StartOtherServer();
        using var bea = new OtherPlayer(_game, harbour: server.Address);
        _game.GoToServer(bea.Invite());
        _game.Tap("CreateUserPage/Panel/Close");
        _game.Tap("HarbourSheet/Friends");
        _game.Tap("CreateUserPage/Me");
        _game.Tap("InvitationQuestion/Yes");
        _game.WaitFor(() => QuorUserProfileData.PlayerFriends.ContainsKey(bea.Id), "a friend");
        Assert.Equal(["Bea"], QuorUserProfileData.Friends.Select(friend => friend.Name));

        string second = QuorUserProfileData.PlayerFriends[bea.Id].Replace(bea.Id, "SECOND22", StringComparison.Ordinal);
        QuorUserProfileData.PlayerFriends.Add("SECOND22", second);
        Assert.Equal([$"Bea ({bea.Id})", "Bea (SECOND22)"], QuorUserProfileData.Friends.Select(friend => friend.Name));
    }

    [Fact]
    public void A_player_with_friends_is_told_that_they_stay_behind_and_finds_them_after_returning()
    {
        using var plumb = new OtherPlayer(_game, "Plumb");
        plumb.BeFriends();
        string chat = $"QuorChat/{ChatManager.GetChatId(_game.Hub.Account.PlayerId, plumb.Id)}/messages";
        plumb.Put(chat, new() { ["message"] = "Mind the tide.", ["senderId"] = plumb.Id });
        using HarbourServer server = _game.StartOtherServer();
        using var bea = new OtherPlayer(_game, harbour: server.Address);
        InvitationLink.Follow(bea.Invite());
        _game.WaitForWords("HarbourAnswer", "Each harbour has its own friends, chats and ranks, and keeps them until you come back.");
        Assert.Equal(HarbourState.Alone, _game.Hub.Harbour.State);

        _game.Tap("Looking/Go");
        _game.Tap("CreateUserPage/Me");
        _game.WaitFor(() => QuorUserProfileManager.UserFriendIDs.SequenceEqual([bea.Id]), "the friend there");
        _game.Tap("UserFriendsPage/Harbour");
        _game.Tap("Guest/GoHome");
        _game.WaitFor(() => QuorUserProfileManager.UserFriendIDs.SequenceEqual([plumb.Id]), "the friend at home");
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Chat");
        _game.WaitFor(() => _game.Player.App.Scenes.Find<MessageContainer>() is { Shown: [{ Message.Content: "Mind the tide." }] }, "what was said at home");
    }

    [Fact]
    public void A_guest_can_invite_others_to_the_same_server()
    {
        using HarbourServer server = _game.StartOtherServer();
        _game.Join(server.Address);
        _game.OpenMenu();
        _game.Find<HarbourPage>().Open();
        _game.Tap("Guest/InviteHere");
        AddFriendsShareData link = ShareToken.Read<AddFriendsShareData>(ShareToken.InLink(_game.Player.App.Clipboard.Text))!;
        using var bea = new OtherPlayer(_game, harbour: server.Address);
        Assert.Equal("Added Friend", bea.Ask("addfriend", ("FriendPlayerID", link.playerId), ("Invitation", link.invitation)));
    }

    [Fact]
    public void The_sender_of_an_invitation_is_paid_once_for_each_player_who_came()
    {
        _game.WaitFor(_game.Hub.Harbour.Open(forGood: false));
        _game.Tap("OpenChapters");
        _game.Find<LevelSelectionManager>().Node.Show();
        _game.Tap("Map/Invite");
        _game.Tap("Sheet/Copy");
        Assert.Equal(UtilityClass.DeviceId, ReferralManager.Sender(_game.Player.App.Clipboard.Text));
        _game.Tap("Sheet/Close");

        foreach (string name in (ReadOnlySpan<string>)["Bea", "Plumb"])
        {
            using var guest = new OtherPlayer(_game, name);
            Assert.True(_game.WaitFor(guest.Harbour.Ask($"{guest.Harbour.Address}/tree/referrals/{UtilityClass.DeviceId}/credit", [], default)).IsGood);
        }

        int gold = _game.Hub.gameData.GoldCoinCount;
        UtilityData.MainMenuAnimShown = true;
        _game.Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        for (int i = 0; i < 200 && _game.Player.App.Scenes.Active.Find("Came") is not { IsShown: true }; i++)
        {
            Thread.Sleep(60); // The menu waits half a second of game time for the server, so real time has to pass as well.
            _game.Player.Frame();
        }

        _game.Tap("Came/Yes");
        _game.OpenMenu();
        _game.Player.Wait(2);
        GameData data = _game.Hub.gameData;
        Assert.Equal((gold + 20, 2, false), (data.GoldCoinCount, data.achievementData.InviteFriendsCount, _game.Node("Came").IsShown));
    }

    [Fact]
    public void A_picture_of_the_result_page_can_be_saved_and_shared()
    {
        _game.WaitFor(_game.Hub.Harbour.Open(forGood: false));
        _game.Player.App.Scenes.Load("CongratulationPage");
        _game.Tap("Page/Share");
        _game.Tap("Sheet/ShowFile");
        using var picture = SKBitmap.Decode(Path.Combine(BaseDataManager.Saves.Path, "the-long-ebb.png"));
        Assert.True(picture is { Width: > 1000 } && _game.Node("Page/Share").IsShown);
    }
}
