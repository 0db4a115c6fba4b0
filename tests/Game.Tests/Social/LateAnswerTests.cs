using Engine;
using Korb_Mirel;
using Platform;
using Server;

namespace Game.Tests.Social;

/// <summary>Answers of the server that arrive after newer ones, or when the player has gone on. They must change nothing any more.</summary>
public sealed class LateAnswerTests : IDisposable
{
    private readonly SocialGame _game = new();
    private readonly HarbourServer _server;
    private readonly FaultyConnection _connection;
    private readonly OtherPlayer _bea;

    public LateAnswerTests()
    {
        _server = _game.StartOtherServer();
        _connection = new FaultyConnection(_server.Address);
        _game.Join(_connection.Address);
        _bea = new OtherPlayer(_game, harbour: _server.Address);
        _game.OpenMenu();
    }

    private QuorUserProfileManager Profile => _game.Find<QuorUserProfileManager>();

    public void Dispose()
    {
        _bea.Dispose();
        _connection.Dispose();
        _server.Dispose();
        _game.Dispose();
    }

    [Fact]
    public void A_friend_who_has_left_stays_away()
    {
        _bea.AskToBeFriends();
        Assert.True(_game.WaitFor(Profile.BeFriends(_bea.Id)));
        _game.WaitFor(() => QuorUserProfileManager.UserFriendIDs.Contains(_bea.Id), "the friend");
        AskWithLateAnswer(() => _game.Hub.CheckQuorUserProfile());
        _bea.Ask("removefriend", ("FriendPlayerID", _game.Hub.Account.PlayerId));
        Assert.True(_game.WaitFor(_game.Hub.CheckQuorUserProfile()));
        Assert.Empty(QuorUserProfileManager.UserFriendIDs);
        DeliverLateAnswer();
        Assert.Empty(QuorUserProfileManager.UserFriendIDs);
    }

    [Fact]
    public void Friends_from_another_server_stay_there()
    {
        _bea.AskToBeFriends();
        Assert.True(_game.WaitFor(Profile.BeFriends(_bea.Id)));
        AskWithLateAnswer(() => _game.Hub.CheckQuorUserProfile());
        using HarbourServer other = new(new ServerOptions { Data = Path.Combine(_game.Folder, "third") });
        _game.Join(other.Address);
        DeliverLateAnswer();
        Assert.Empty(QuorUserProfileManager.UserFriendIDs);
    }

    [Fact]
    public void A_declined_request_stays_away()
    {
        _bea.AskToBeFriends();
        _game.Tap("OpenFriends");
        _game.Tap("ToRequestsTab");
        _game.WaitFor(() => Profile.RequestsList!.Shown.Count == 1, "the request");
        AskWithLateAnswer(Profile.ClickFriendsPageRefresh);
        _game.Tap("RequestRows/RequestRow/Decline");
        _game.WaitFor(() => Profile.RequestsList!.Shown.Count == 0, "the empty list");
        DeliverLateAnswer();
        Assert.Empty(Profile.RequestsList!.Shown);
    }

    [Fact]
    public void A_new_challenge_stays_in_the_list()
    {
        _bea.AskToBeFriends();
        Assert.True(_game.WaitFor(Profile.BeFriends(_bea.Id)));
        ChallengeFriendsMainMenu challenges = _game.Find<ChallengeFriendsMainMenu>();
        challenges.OpenChallengesList();
        _game.WaitFor(() => _game.Node("NoChallenges").IsShown, "the empty list");
        AskWithLateAnswer(challenges.ClickRefresh);
        ChallengeFriends challenge = ChallengeFriends.Make(1, 95) with { ChallengerID = _bea.Id };
        Assert.Equal(WriteResult.Done, _bea.Put(ChallengeFriendsManager.PathOf(_game.Hub.Account.PlayerId), challenge.ToFields()));
        _game.WaitFor(() => challenges.ReceivedList!.Shown.Count == 1, "the challenge");
        DeliverLateAnswer();
        Assert.Single(challenges.ReceivedList!.Shown);
    }

    [Fact]
    public void Of_two_pages_that_wait_for_the_server_the_one_opens_that_was_chosen_last()
    {
        _game.Tap("OpenFriends");
        _game.WaitFor(() => _game.Player.FindTouchable("UserFriendsPage/Doors/Ranks") != null, "the page");
        _connection.Current = FaultyConnection.Fault.RequestLost;
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        _connection.Current = FaultyConnection.Fault.Delayed;
        _game.Tap("UserFriendsPage/Doors/Ranks");
        _game.Tap("UserFriendsPage/Doors/Challenges");
        _connection.Current = FaultyConnection.Fault.None;
        _game.WaitFor(() => _game.Node("ChallengesPage").IsShown, "the challenges");
    }

    /// <param name="isSignedIn">Whether the player is signed in. If not, as after the start of the game, the page waits for that, too.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Escape_ends_the_wait_for_a_silent_server_and_its_page_does_not_open_later(bool isSignedIn)
    {
        _connection.Current = FaultyConnection.Fault.RequestLost;
        if (isSignedIn)
            _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        else
            _game.Hub.Account.Forget();
        _connection.Current = FaultyConnection.Fault.Delayed;
        _game.Tap("OpenFriends");
        Assert.Null(_game.Player.FindTouchable("OpenPier"));
        _game.Player.Press(Key.Escape);
        _game.Player.Wait(0.5f);
        Assert.NotNull(_game.Player.FindTouchable("OpenPier"));
        _connection.Current = FaultyConnection.Fault.None;
        _game.WaitFor(() => _game.Hub is { Harbour.State: HarbourState.Joined, Account.IsSignedIn: true } && !Profile.IsFetchingPlayerInfo, "the answer");
        _game.Player.Wait(1);
        Assert.NotNull(_game.Player.FindTouchable("OpenPier"));
    }

    /// <summary>Sends a request whose answer arrives only at <see cref="DeliverLateAnswer"/>.</summary>
    private void AskWithLateAnswer(Action ask)
    {
        _connection.Current = FaultyConnection.Fault.AnswerLate;
        ask();
        _game.WaitFor(() => _connection.HasLateAnswer, "the answer");
        _connection.Current = FaultyConnection.Fault.None;
    }

    private void DeliverLateAnswer()
    {
        _connection.DeliverLateAnswers();
        _game.WaitFor(Task.Delay(500));
    }
}
