using Engine;
using Korb_Mirel;
using Platform;
using Server;
using SkiaSharp;
using Zeph;

namespace Game.Tests.Social;

public sealed class InvitationTests : IDisposable
{
    private readonly SocialGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Whoever_comes_by_an_invitation_brings_its_sender_coins_once()
    {
        using var server = new HarbourServer(new ServerOptions { Data = Path.Combine(_game.Folder, "elsewhere") });
        using var bea = new OtherPlayer(_game, harbour: server.Address);
        bea.Ask("addplayerdeviceid", ("DeviceID", "beas-machine"));
        for (int time = 0; time < 2; time++)
        {
            _game.Tap("OpenFriends");
            _game.Tap("GoToFriend");
            _game.Player.Press(Key.A, KeyModifiers.Control);
            _game.Player.Type($"{server.Address}/commonrefferal?gameid=ebb&referrer={ShareToken.Write(new ReferralData { name = "beas-machine" })}");
            _game.Tap("Looking/Go");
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
    public void Whoever_opens_an_invitation_outside_the_game_is_friends_with_its_sender()
    {
        using var server = new HarbourServer(new ServerOptions { Data = Path.Combine(_game.Folder, "elsewhere") });
        using var bea = new OtherPlayer(_game, harbour: server.Address);
        string link = $"{server.Address}/?addfriends={ShareToken.Write(new AddFriendsShareData { playerId = bea.Id, invitation = bea.Harbour.Invitation })}";
        LinkForwarder.Receive(_game.Folder, given => _game.Player.App.Post(() => InvitationLink.Follow(given)));
        _game.WaitFor(Task.Run(() => LinkForwarder.TrySend(_game.Folder, "http://elsewhere.example/"))); // No invitation: nobody goes there.
        Assert.True(_game.WaitFor(Task.Run(() => LinkForwarder.TrySend(_game.Folder, link))));
        _game.Tap("CreateUserPage/Me");
        _game.WaitFor(() => QuorUserProfileData.PlayerFriends.ContainsKey(bea.Id), "a friend");
        _game.WaitFor(() => _game.Node("UserFriendsPage").IsShown && !_game.Node("UserFriendsPage/Line").IsShown, "a page that speaks of no table for one");
        Assert.False(LinkForwarder.TrySend(_game.Folder + "-other", link));
    }

    [Fact]
    public void Whoever_leaves_friends_behind_reads_that_first_and_finds_them_again()
    {
        using var plumb = new OtherPlayer(_game, "Plumb");
        plumb.BeFriends();
        string chat = $"QuorChat/{ChatManager.GetChatId(_game.Hub.Account.PlayerId, plumb.Id)}/messages";
        plumb.Put(chat, new() { ["message"] = "Mind the tide.", ["senderId"] = plumb.Id });
        using var server = new HarbourServer(new ServerOptions { Data = Path.Combine(_game.Folder, "elsewhere") });
        using var bea = new OtherPlayer(_game, harbour: server.Address);
        InvitationLink.Follow($"{server.Address}/?addfriends={ShareToken.Write(new AddFriendsShareData { playerId = bea.Id, invitation = bea.Harbour.Invitation })}");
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
    public void The_sender_is_paid_once()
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
            Thread.Sleep(60); // The menu waits half a second for the server: here, that must be a real one.
            _game.Player.Frame();
        }

        _game.Tap("Came/Yes");
        _game.OpenMenu();
        _game.Player.Wait(2);
        GameData data = _game.Hub.gameData;
        Assert.Equal((gold + 20, 2, false), (data.GoldCoinCount, data.achievementData.InviteFriendsCount, _game.Node("Came").IsShown));
    }

    [Fact]
    public void A_picture_of_the_result_can_be_passed_on()
    {
        _game.WaitFor(_game.Hub.Harbour.Open(forGood: false));
        _game.Player.App.Scenes.Load("CongratulationPage");
        _game.Tap("Page/Share");
        _game.Tap("Sheet/ShowFile");
        using var picture = SKBitmap.Decode(Path.Combine(BaseDataManager.Saves.Path, "vespary.png"));
        Assert.True(picture is { Width: > 1000 } && _game.Node("Page/Share").IsShown);
    }
}
