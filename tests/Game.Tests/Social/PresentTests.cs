using Game.Services;
using Korb_Mirel;
using Platform;

namespace Game.Tests.Social;

public sealed class PresentTests : IDisposable
{
    private readonly SocialGame _game = new();
    private readonly OtherPlayer _bea;

    public PresentTests()
    {
        _bea = new OtherPlayer(_game);
        _bea.BeFriends();
        _game.Hub.AddGoldCoinCount(100, 0);
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
    }

    private GameData Purse => _game.Hub.gameData;

    private string Mine => $"QuorPlayers/{_game.Hub.Account.PlayerId}";

    public void Dispose()
    {
        _bea.Dispose();
        _game.Dispose();
    }

    [Fact]
    public void Pennies_go_to_a_friend_and_come_back()
    {
        int gold = Purse.GoldCoinCount;
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Presents");
        _game.Tap("Receiver/GiveTo");
        _game.Tap("Amount/IncrementButton");
        _game.Tap("Amount/ShareButton");
        _game.WaitForWords("StorePage/Speech", "On its way. I ran.");
        Document gift = _game.WaitFor(_bea.Documents.Read($"QuorPlayers/{_bea.Id}/Sharing"))!.Single();
        Assert.Equal((gold - 20, 20d), (Purse.GoldCoinCount, gift.Fields["value"]));

        Send("Sharing", 20, "Gold Coin");
        _game.Tap("ArrivedRows/SharedItem/Take");
        Assert.Equal(gold, Purse.GoldCoinCount);
        _game.WaitFor(() => PendingCounts.Count([PendingKind.Presents]) == 0 && _game.Node("NothingCame").IsShown);
    }

    [Fact]
    public void Who_is_quick_gives_to_each_what_she_was_given()
    {
        using var ada = new OtherPlayer(_game, "Ada");
        ada.BeFriends();
        ValuePanel panel = _game.Find<ValuePanel>();
        foreach (OtherPlayer friend in new[] { _bea, ada })
        {
            panel.OpenForShareItems(friend.Id, ""); // The first answer is still on its way when the second one is asked for.
            panel.share();
        }

        foreach (OtherPlayer friend in new[] { _bea, ada })
            _game.WaitFor(() => _game.WaitFor(friend.Documents.Read($"QuorPlayers/{friend.Id}/Sharing"))!.Count == 1, "a present");
    }

    [Fact]
    public void What_was_given_does_not_come_back_with_the_account()
    {
        _game.WaitFor(GooglePlaySaveManager.Save());
        int gold = Purse.GoldCoinCount;
        Assert.Equal(WriteResult.Done, _game.WaitFor(_game.Hub.Transfers.SendPresent(_bea.Id, PlayerTransfers.GoldCoin, 20)));
        bool? isBack = null;
        GooglePlaySaveManager.LoadGameCallBack(isGood => isBack = isGood);
        _game.WaitFor(() => isBack != null, "the account");
        Assert.Equal((true, gold - 20), (isBack, Purse.GoldCoinCount));
    }

    [Fact]
    public void A_wish_is_granted_once()
    {
        _game.Hub.AddKeyCount(9, 0);
        int keys = Purse.KeyCount;
        Send("Requests", 4, "Key");
        _bea.Notify(NotificationRequestType.Borrow);
        _game.Tap("Notices/Notice");
        _game.Tap("ArrivedRows/RequestItem/Grant");
        _game.Player.Tap("Amount/Panel/Close"); // By a double click: it lies over that button.
        _game.Tap("Amount/ShareButton");
        _game.WaitFor(() => _game.WaitFor(HomeServer.Documents!.Read($"{Mine}/Requests"))!.Count == 0);
        Assert.Equal(keys - 4, Purse.KeyCount);
    }

    private void Send(string list, int value, string type) => Assert.Equal(
        WriteResult.Done, _bea.Put($"{Mine}/{list}", new() { ["value"] = value, ["type"] = type, ["senderId"] = _bea.Id, ["senderName"] = "" }));
}
