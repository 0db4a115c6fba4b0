using Engine;
using Game.Services;
using Korb_Mirel;
using Platform;
using Server;

namespace Game.Tests.Data;

/// <summary>
/// Presents and wins between players, while the connection to the server fails before or after each message, and the game or the server is restarted.
/// </summary>
public sealed class PlayerTransfersTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("harbour").FullName;
    private HarbourServer _server;
    private readonly FaultyConnection _connection;
    private readonly Web _web = new();
    private readonly ServerGame _game = new();
    // Bea is another player, on the same server but with a connection that always works.
    private readonly Harbour _beasHarbour;
    private readonly Documents _beasDocuments;
    private readonly string _bea;

    public PlayerTransfersTests()
    {
        _server = new HarbourServer(new ServerOptions { Data = _folder });
        _connection = new FaultyConnection(_server.Address);
        Assert.Equal(JoinResult.Welcome, _game.WaitFor(Hub.Harbour.Join(_connection.Address)));
        Assert.Equal(SignInStatus.Success, _game.WaitFor(Hub.Account.SignInManually()));

        _beasHarbour = new Harbour(_web, identity: Identity.LoadOrCreate(Path.Combine(_folder, "bea"), ""));
        _game.WaitFor(_beasHarbour.Join(_server.Address));
        var account = new HarbourAccount(_beasHarbour, () => "Bea");
        _game.WaitFor(account.SignInManually());
        _bea = account.PlayerId;
        _beasDocuments = new Documents(_beasHarbour, new LiveConnection(_beasHarbour));
        Assert.True(_game.WaitFor(Hub.AddFriendInDB(_bea, _beasHarbour.Invitation)));
        Hub.AddGoldCoinCount(100, 0);
    }

    private DataManager Hub => _game.Hub;

    public void Dispose()
    {
        _game.Dispose();
        _connection.Dispose();
        _server.Dispose();
        _web.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Theory]
    [InlineData(nameof(FaultyConnection.Fault.None))]
    [InlineData(nameof(FaultyConnection.Fault.RequestLost))]
    [InlineData(nameof(FaultyConnection.Fault.AnswerLost))]
    public void A_present_is_paid_and_delivered_once_whichever_message_is_lost(string fault)
    {
        string wishes = $"QuorPlayers/{Hub.Account.PlayerId}/Requests", wish = Document.NewId();
        _game.WaitFor(_beasDocuments.Put(wishes, wish, new Dictionary<string, object?> { ["value"] = 30, ["type"] = "Gold Coin", ["senderId"] = _bea }));
        _connection.Current = Enum.Parse<FaultyConnection.Fault>(fault);
        WriteResult told = _game.WaitFor(Hub.Transfers.SendPresent(_bea, PlayerTransfers.GoldCoin, 30, wish));
        Assert.Equal((fault == "None" ? WriteResult.Done : WriteResult.NoAnswer, 70), (told, Hub.gameData.GoldCoinCount));
        // A page may still show the wish that was granted.
        Assert.Equal(WriteResult.Refused, _game.WaitFor(Hub.Transfers.SendPresent(_bea, PlayerTransfers.GoldCoin, 30, wish)));
        RestartWithConnection();
        Assert.Equal(30d, _game.WaitFor(_beasDocuments.Read($"QuorPlayers/{_bea}/Sharing"))!.Single().Fields["value"]);
        Assert.Empty(_game.WaitFor(HomeServer.Documents!.Read(wishes))!);
        Assert.Equal(70, Hub.gameData.GoldCoinCount);
    }

    [Theory]
    [InlineData(nameof(FaultyConnection.Fault.None))]
    [InlineData(nameof(FaultyConnection.Fault.RequestLost))]
    [InlineData(nameof(FaultyConnection.Fault.AnswerLost))]
    public void A_present_that_was_taken_is_paid_once_whichever_message_is_lost(string fault)
    {
        string mine = $"QuorPlayers/{Hub.Account.PlayerId}/Sharing";
        _game.WaitFor(_beasDocuments.Put(mine, Document.NewId(), new Dictionary<string, object?> { ["value"] = 7, ["type"] = "Gold Coin", ["senderId"] = _bea }));
        Document gift = _game.WaitFor(HomeServer.Documents!.Read(mine))!.Single();
        _connection.Current = Enum.Parse<FaultyConnection.Fault>(fault);
        Assert.Equal((true, false, 107), (Hub.Transfers.TakePresent(gift), Hub.Transfers.TakePresent(gift), Hub.gameData.GoldCoinCount));
        if (fault == "None")
            _game.WaitFor(() => Hub.gameData.Owed.Count == 0);
        else
            _game.Player.Frame();
        Assert.False(Hub.Transfers.TakePresent(gift)); // A page may still show the present that was taken.
        RestartWithConnection();
        Assert.Empty(_game.WaitFor(HomeServer.Documents!.Read(mine))!);
        Assert.Equal(107, Hub.gameData.GoldCoinCount);
    }

    /// <param name="spent">How much the player spends before the server can tell this computer that the other one was first.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(115)]
    public void A_reward_that_another_computer_has_got_while_this_one_was_offline_is_taken_back(int spent)
    {
        string presents = $"QuorPlayers/{Hub.Account.PlayerId}/Sharing", challenges = $"QuorPlayerChallenges/{Hub.Account.PlayerId}/Challenges";
        foreach ((string list, Dictionary<string, object?> fields) in (ReadOnlySpan<(string, Dictionary<string, object?>)>)
            [
                (presents, new() { ["value"] = 7, ["type"] = "Gold Coin", ["senderId"] = _bea }),
                (challenges, new() { ["ChallengerID"] = _bea, ["LevelNo"] = 716, ["TargetTimer"] = 90 }),
            ])
        {
            _game.WaitFor(_beasDocuments.Put(list, Document.NewId(), fields));
        }

        LetBeaLose();
        Document gift = _game.WaitFor(HomeServer.Documents!.Read(presents))!.Single();
        using var manager = new ChallengeFriendsManager();
        ChallengeFriends challenge = _game.WaitFor(manager.LoadChallenge(Hub.Account.PlayerId))!.Single() with { ChallengeStatus = "Victory" };
        Assert.Equal(1, _game.WaitFor(Hub.Transfers.CountWins()));
        var laptop = new Harbour(_web, identity: Identity.LoadOrCreate(Path.Combine(_folder, "laptop"), ""));
        _game.WaitFor(laptop.Join(_server.Address));
        string code = _game.WaitFor(Hub.Account.RequestAccessCode());
        Assert.Equal(SignInStatus.Success, _game.WaitFor(new HarbourAccount(laptop, () => "").EnterAccessCode(code)));

        _connection.Current = FaultyConnection.Fault.RequestLost;
        Assert.Equal((true, true, true), (Hub.Transfers.TakePresent(gift), Hub.Transfers.EndChallenge(challenge), Hub.Transfers.TakeWins()));
        Assert.Equal((122, 4), (Hub.gameData.GoldCoinCount, Hub.gameData.TotalStarCount));
        Hub.RemoveGoldCoinCount(spent, 0);
        foreach (string document in (string[])[$"{presents}/{gift.Id}", $"{challenges}/{challenge.ChallengeID}"])
            Assert.Equal("ok", _game.WaitFor(laptop.Send("DELETE", $"/documents/{document}?claim=1", null, default)).Text);
        string wins = laptop.Address + "/vespary/new/updateplayerchallengeclaimcount.php";
        KeyValuePair<string, string>[] claim = [new("PlayerID", Hub.Account.PlayerId), new("SetCount", "Reset"), new("ClaimID", Document.NewId()), new("Count", "1")];
        for (int i = 0; i < 2; i++) // The second request repeats the first, as if its answer had been lost.
            Assert.Equal("1", _game.WaitFor(laptop.Ask(wins, claim, default)).Text);

        _connection.Current = FaultyConnection.Fault.None;
        _game.Restart();
        _game.WaitFor(() => !Hub.gameData.Owed.Exists(transfer => transfer.What != TransferKind.Debt));
        Assert.Equal((Math.Max(0, 100 - spent), 0), (Hub.gameData.GoldCoinCount, Hub.gameData.TotalStarCount));
        Hub.AddGoldCoinCount(50, 0);
        _game.WaitFor(Hub.Transfers.SendPending());
        Assert.Equal((150 - spent, 0), (Hub.gameData.GoldCoinCount, Hub.gameData.Owed.Count));
    }

    [Fact]
    public void A_present_that_has_arrived_is_not_paid_back_when_the_server_refuses_too_many_requests()
    {
        _connection.Current = FaultyConnection.Fault.AnswerLost;
        Assert.Equal(WriteResult.NoAnswer, _game.WaitFor(Hub.Transfers.SendPresent(_bea, PlayerTransfers.GoldCoin, 30)));
        _connection.Current = FaultyConnection.Fault.TooManyRequests;
        _game.WaitFor(Hub.Transfers.SendPending());
        Assert.Equal((70, 1), (Hub.gameData.GoldCoinCount, Hub.gameData.Owed.Count));
        RestartWithConnection();
        Assert.Equal(70, Hub.gameData.GoldCoinCount);
    }

    [Fact]
    public void A_second_game_on_the_same_files_neither_sends_nor_takes_presents()
    {
        string mine = $"QuorPlayers/{Hub.Account.PlayerId}/Sharing";
        _game.WaitFor(_beasDocuments.Put(mine, Document.NewId(), new Dictionary<string, object?> { ["value"] = 7, ["type"] = "Gold Coin", ["senderId"] = _bea }));
        _game.Player.Dispose();
        using (new RecordFolder(_game.Folder, new RecordCipher(BaseDataManager.encryptionKey, BaseDataManager.iv)))
        {
            _game.Restart();
            Document gift = _game.WaitFor(HomeServer.Documents!.Read(mine))!.Single();
            Assert.Equal((false, WriteResult.Refused), (Hub.Transfers.TakePresent(gift), _game.WaitFor(Hub.Transfers.SendPresent(_bea, PlayerTransfers.GoldCoin, 30))));
            Assert.Single(_game.WaitFor(HomeServer.Documents!.Read(mine))!);
            _game.Player.Dispose();
        }

        _game.Restart();
    }

    [Fact]
    public void No_present_is_sent_or_taken_while_the_purse_cannot_be_saved()
    {
        var disk = new FullDisk(_game, DataManager.saveFileName);
        var gift = new Document(Document.NewId(), new Dictionary<string, object?> { ["value"] = 7.0, ["type"] = PlayerTransfers.GoldCoin });
        Assert.Equal((WriteResult.Refused, false), (_game.WaitFor(Hub.Transfers.SendPresent(_bea, PlayerTransfers.GoldCoin, 30)), Hub.Transfers.TakePresent(gift)));
        Assert.Equal((100, 0), (Hub.gameData.GoldCoinCount, Hub.gameData.Owed.Count));

        disk.Dispose();
        Assert.True(Hub.Transfers.TakePresent(gift));
        Assert.Equal(107, Hub.gameData.GoldCoinCount);
    }

    [Fact]
    public void A_refused_present_costs_nothing()
    {
        Assert.Equal(WriteResult.Refused, _game.WaitFor(Hub.Transfers.SendPresent("NOBODY22", PlayerTransfers.GoldCoin, 30)));
        Assert.Equal(WriteResult.Refused, _game.WaitFor(Hub.Transfers.SendPresent(_bea, PlayerTransfers.GoldCoin, 101)));
        Assert.Equal((100, 0), (Hub.gameData.GoldCoinCount, Hub.gameData.Owed.Count));
    }

    [Fact]
    public void Wins_are_paid_once_and_those_that_came_after_the_count_are_paid_later()
    {
        LetBeaLose();
        Assert.Equal(1, _game.WaitFor(Hub.Transfers.CountWins()));
        LetBeaLose();
        _connection.Current = FaultyConnection.Fault.AnswerLost;
        Assert.Equal((true, false), (Hub.Transfers.TakeWins(), Hub.Transfers.TakeWins()));
        RestartWithConnection();
        Assert.Equal((105, 1), (Hub.gameData.GoldCoinCount, _game.WaitFor(Hub.Transfers.CountWins())));
    }

    [Fact]
    public void Gold_for_an_invitation_is_paid_once_when_the_menu_opens_twice_before_the_server_answers()
    {
        string device = Zeph.UtilityClass.DeviceId;
        _game.WaitFor(Hub.Harbour.Ask(DatabaseLink.URLAddPlayerDeviceIDInDBLink, [new("PlayerID", Hub.Account.PlayerId), new("DeviceID", device)], default));
        Assert.True(_game.WaitFor(_beasHarbour.Ask($"{_beasHarbour.Address}/tree/referrals/{device}/credit", [], default)).IsGood);
        Task<int> first = Hub.Transfers.TakeInvitationCoins(), second = Hub.Transfers.TakeInvitationCoins();
        Assert.Equal((10, 0, 110), (_game.WaitFor(first), _game.WaitFor(second), Hub.gameData.GoldCoinCount));
    }

    [Theory]
    [InlineData(nameof(FaultyConnection.Fault.RequestLost))]
    [InlineData(nameof(FaultyConnection.Fault.AnswerLost))]
    public void No_win_is_lost_when_the_server_restarts_before_it_knows_which_were_paid(string fault)
    {
        LetBeaLose();
        Assert.Equal(1, _game.WaitFor(Hub.Transfers.CountWins()));
        LetBeaLose();
        _connection.Current = Enum.Parse<FaultyConnection.Fault>(fault);
        Assert.True(Hub.Transfers.TakeWins());
        Assert.Equal(0, _game.WaitFor(Hub.Transfers.CountWins())); // The server doesn't know yet that some were paid, so its count can't be used.
        RestartServer();
        Assert.Equal((105, 1), (Hub.gameData.GoldCoinCount, _game.WaitFor(Hub.Transfers.CountWins())));

        LetBeaLose();
        _connection.Current = Enum.Parse<FaultyConnection.Fault>(fault);
        Assert.Equal(0, _game.WaitFor(Hub.Transfers.CountWins()));
        RestartServer();
        Assert.False(Hub.Transfers.TakeWins()); // The last count is too old: the wins have to be counted again first.
        Assert.Equal((2, true), (_game.WaitFor(Hub.Transfers.CountWins()), Hub.Transfers.TakeWins()));
        _game.WaitFor(() => Hub.gameData.Owed.Count == 0);
        Assert.Equal((115, 0), (Hub.gameData.GoldCoinCount, _game.WaitFor(Hub.Transfers.CountWins())));
    }

    [Theory]
    [InlineData(nameof(FaultyConnection.Fault.None))]
    [InlineData(nameof(FaultyConnection.Fault.RequestLost))]
    [InlineData(nameof(FaultyConnection.Fault.AnswerLost))]
    public void The_end_of_a_challenge_is_reported_and_paid_once_whichever_message_is_lost(string fault)
    {
        string mine = $"QuorPlayerChallenges/{Hub.Account.PlayerId}/Challenges";
        foreach (int level in (int[])[716, 717])
            _game.WaitFor(_beasDocuments.Put(mine, Document.NewId(), new Dictionary<string, object?> { ["ChallengerID"] = _bea, ["LevelNo"] = level, ["TargetTimer"] = 90 }));
        using var manager = new ChallengeFriendsManager();
        List<ChallengeFriends> challenges = _game.WaitFor(manager.LoadChallenge(Hub.Account.PlayerId))!;
        ChallengeFriends[] older = [.. challenges.Select(challenge => challenge with { ChallengeStatus = "Victory" })];
        _connection.Current = Enum.Parse<FaultyConnection.Fault>(fault);
        foreach ((ChallengeFriends challenge, string first, string last) in challenges.Zip(["Defeat", "Victory"], ["Victory", "Victory"]))
        {
            Hub.UpdateChallengeStatus(challenge, first);
            Hub.UpdateChallengeStatus(challenge, last);
            Assert.Equal((true, false), (Hub.Transfers.EndChallenge(challenge), Hub.Transfers.EndChallenge(challenge)));
        }

        if (fault == "None")
            _game.WaitFor(() => Hub.gameData.Owed.Count == 0);
        Assert.DoesNotContain(older, Hub.Transfers.EndChallenge);
        RestartWithConnection();
        Assert.Equal((120, 6), (Hub.gameData.GoldCoinCount, Hub.gameData.TotalStarCount));
        Assert.Empty(_game.WaitFor(manager.LoadChallenge(Hub.Account.PlayerId))!);
        Assert.Equal("1", _game.WaitFor(_beasHarbour.Ask(_beasHarbour.Address + "/vespary/new/getplayerchallengeclaimcount.php", [new("PlayerID", _bea)], default)).Text);
    }

    /// <summary>Sends Bea a challenge, which she loses. That is a win for the player.</summary>
    private void LetBeaLose()
    {
        string id = Document.NewId();
        Assert.Equal(WriteResult.Done, _game.WaitFor(HomeServer.Documents!.Put($"QuorPlayerChallenges/{_bea}/Challenges", id,
            new Dictionary<string, object?> { ["ChallengerID"] = Hub.Account.PlayerId, ["LevelNo"] = 716, ["TargetTimer"] = 90 })));
        _game.WaitFor(_beasHarbour.Ask(
            _beasHarbour.Address + "/vespary/new/updatechallenge.php", [new("ChallengeID", id), new("PlayerID", _bea), new("ChallengeStatus", "Defeat")], default));
    }

    /// <summary>Restarts the server with a working connection. The game plays on meanwhile.</summary>
    private void RestartServer()
    {
        _server.Dispose();
        _server = new HarbourServer(new ServerOptions { Data = _folder });
        _connection.ConnectTo(_server.Address);
        _connection.Current = FaultyConnection.Fault.None;
        Assert.Equal(JoinResult.Welcome, _game.WaitFor(_beasHarbour.Join(_server.Address)));
    }

    /// <summary>Repairs the connection, kills the game, and waits until the next start has sent all that was still owed.</summary>
    private void RestartWithConnection()
    {
        _connection.Current = FaultyConnection.Fault.None;
        _game.Restart();
        _game.WaitFor(() => Hub.gameData.Owed.Count == 0);
    }
}
