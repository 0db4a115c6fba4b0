using Game.Tests.Screens;
using Korb_Mirel;
using Platform;

namespace Game.Tests.Social;

/// <summary>What other players send can come wherever the player is.</summary>
public sealed class ArrivalTests : IDisposable
{
    private readonly SocialGame _game = new();

    private string Player => _game.Hub.Account.PlayerId;

    public void Dispose() => _game.Dispose();

    /// <param name="here">A button of the place where the player is.</param>
    /// <param name="doors">The buttons that lead there from the home screen.</param>
    [Theory]
    [InlineData("QuitGamePanel/No", "Leave")]
    [InlineData("Till/Panel/Yes", "Shop", "Gold50/Buy")]
    [InlineData("NameEditor/Accept", "OpenFriends", "UserFriendsPage/You", "NameShown/Edit")]
    [InlineData("Overlay/Home", "OpenPier", "Game1", "PierPlay")]
    [InlineData("Speech/Close", "Home/Play")]
    public void What_others_send_leads_the_player_nowhere_and_waits_in_the_menu(string here, params string[] doors)
    {
        using var bea = new OtherPlayer(_game);
        bea.BeFriends();
        using var ada = new OtherPlayer(_game, "Ada");
        foreach (string door in doors)
            _game.Tap(door);
        _game.WaitFor(() => _game.Player.FindTouchable(here) != null, here);

        ada.AskToBeFriends();
        ada.Notify(NotificationRequestType.FriendRequest);
        Send(bea, $"QuorPlayers/{Player}/Sharing", new() { ["value"] = 20, ["type"] = "Gold Coin", ["senderId"] = bea.Id, ["senderName"] = "" });
        bea.Notify(NotificationRequestType.Donate);
        Send(bea, $"QuorPlayerChallenges/{Player}/Challenges", new() { ["ChallengerID"] = bea.Id, ["LevelNo"] = 716, ["TargetTimer"] = 120 });
        bea.Notify(NotificationRequestType.ChallengeFriends);
        _game.WaitFor(Task.Delay(500));
        Assert.NotNull(_game.Player.FindTouchable(here));

        new RandomMenuPlayer(_game, 1).GoHome();
        foreach (PendingKind kind in (PendingKind[])[PendingKind.Requests, PendingKind.Presents, PendingKind.Challenges])
            _game.WaitFor(() => PendingCounts.Count([kind]) == 1, $"{kind}");
    }

    private static void Send(OtherPlayer sender, string list, Dictionary<string, object?> fields) => Assert.Equal(WriteResult.Done, sender.Put(list, fields));
}
