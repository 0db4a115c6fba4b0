using Korb_Mirel;

namespace Game.Tests.Social;

public sealed class FriendPageTests : IDisposable
{
    private readonly QuayGame _game = new();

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
        using var bea = new Visitor(_game);
        Assert.StartsWith($"{_game.Hub.Account.PlayerId}|--|--|Ottilie", bea.Ask("findfriends", ("SearchIndex", "0")));
    }

    [Fact]
    public void A_request_is_told_and_accepted()
    {
        using var bea = new Visitor(_game);
        bea.AskToBeFriends();
        bea.Notify(NotificationRequestType.FriendRequest);
        _game.Tap("Notices/Notice");
        _game.Tap("RequestRows/RequestRow/Accept");
        _game.WaitFor(() => _game.Node("NoRequests").IsShown);
        _game.Tap("ToFriendsTab");
        _game.Tap("FriendRows/FriendRow");
        Assert.Equal((bea.Id, true), (_game.Words("OtherUserProfileUserIDText"), _game.Node("OtherUserRemoveFriendButton").IsShown));
    }
}
