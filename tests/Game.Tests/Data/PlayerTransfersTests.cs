using Engine;
using Game.Services;
using Korb_Mirel;
using Platform;
using Server;

namespace Game.Tests.Data;

/// <summary>The player is a guest in a harbour to which the line breaks at the worst moments; the game is killed there, too.</summary>
public sealed class PlayerTransfersTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("harbour").FullName;
    private HarbourServer _server;
    private readonly Cable _cable;
    private readonly Web _web = new();
    private readonly HarbourGame _game = new();
    private readonly Harbour _visit;
    private readonly Documents _hers;
    private readonly string _bea;

    public PlayerTransfersTests()
    {
        _server = new HarbourServer(new ServerOptions { Data = _folder });
        _cable = new Cable(_server.Address);
        Assert.Equal(JoinResult.Welcome, _game.WaitFor(Hub.Harbour.Join(_cable.Address)));
        Assert.Equal(SignInStatus.Success, _game.WaitFor(Hub.Account.SignInManually()));

        _visit = new Harbour(_web, identity: Identity.LoadOrCreate(Path.Combine(_folder, "bea"), ""));
        _game.WaitFor(_visit.Join(_server.Address));
        var account = new HarbourAccount(_visit, () => "Bea");
        _game.WaitFor(account.SignInManually());
        _bea = account.PlayerId;
        _hers = new Documents(_visit, new LiveConnection(_visit));
        Assert.True(_game.WaitFor(Hub.AddFriendInDB(_bea, _visit.Invitation)));
        Hub.AddGoldCoinCount(100, 0);
    }

    private DataManager Hub => _game.Hub;

    public void Dispose()
    {
        _game.Dispose();
        _cable.Dispose();
        _server.Dispose();
        _web.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Theory]
    [InlineData(nameof(Cable.Cut.None))]
    [InlineData(nameof(Cable.Cut.Question))]
    [InlineData(nameof(Cable.Cut.Answer))]
    public void Presents_arrive_once(string cut)
    {
        string wishes = $"QuorPlayers/{Hub.Account.PlayerId}/Requests", wish = Document.NewId();
        _game.WaitFor(_hers.Put(wishes, wish, new Dictionary<string, object?> { ["value"] = 30, ["type"] = "Gold Coin", ["senderId"] = _bea }));
        _cable.Is = Enum.Parse<Cable.Cut>(cut);
        WriteResult told = _game.WaitFor(Hub.Transfers.SendPresent(_bea, PlayerTransfers.GoldCoin, 30, wish));
        Assert.Equal((cut == "None" ? WriteResult.Done : WriteResult.NoAnswer, 70), (told, Hub.gameData.GoldCoinCount));
        Assert.Equal(WriteResult.Refused, _game.WaitFor(Hub.Transfers.SendPresent(_bea, PlayerTransfers.GoldCoin, 30, wish))); // From a list that was read before.
        Heal();
        Assert.Equal(30d, _game.WaitFor(_hers.Read($"QuorPlayers/{_bea}/Sharing"))!.Single().Fields["value"]);
        Assert.Empty(_game.WaitFor(HomeServer.Documents!.Read(wishes))!);
        Assert.Equal(70, Hub.gameData.GoldCoinCount);
    }

    [Theory]
    [InlineData(nameof(Cable.Cut.None))]
    [InlineData(nameof(Cable.Cut.Question))]
    [InlineData(nameof(Cable.Cut.Answer))]
    public void What_was_taken_is_paid_once(string cut)
    {
        string mine = $"QuorPlayers/{Hub.Account.PlayerId}/Sharing";
        _game.WaitFor(_hers.Put(mine, Document.NewId(), new Dictionary<string, object?> { ["value"] = 7, ["type"] = "Gold Coin", ["senderId"] = _bea }));
        Document gift = _game.WaitFor(HomeServer.Documents!.Read(mine))!.Single();
        _cable.Is = Enum.Parse<Cable.Cut>(cut);
        Assert.Equal((true, false, 107), (Hub.Transfers.TakePresent(gift), Hub.Transfers.TakePresent(gift), Hub.gameData.GoldCoinCount));
        if (cut == "None")
            _game.WaitFor(() => Hub.gameData.Owed.Count == 0);
        else
            _game.Player.Frame();
        Assert.False(Hub.Transfers.TakePresent(gift)); // From a list that was read before.
        Heal();
        Assert.Empty(_game.WaitFor(HomeServer.Documents!.Read(mine))!);
        Assert.Equal(107, Hub.gameData.GoldCoinCount);
    }

    [Fact]
    public void A_present_that_has_arrived_is_no_refused_one_when_the_harbour_is_crowded()
    {
        _cable.Is = Cable.Cut.Answer;
        Assert.Equal(WriteResult.NoAnswer, _game.WaitFor(Hub.Transfers.SendPresent(_bea, PlayerTransfers.GoldCoin, 30)));
        _cable.Is = Cable.Cut.Crowd;
        _game.WaitFor(Hub.Transfers.SendPending());
        Assert.Equal((70, 1), (Hub.gameData.GoldCoinCount, Hub.gameData.Owed.Count));
        Heal();
        Assert.Equal(70, Hub.gameData.GoldCoinCount);
    }

    [Fact]
    public void A_second_window_trades_nothing()
    {
        string mine = $"QuorPlayers/{Hub.Account.PlayerId}/Sharing";
        _game.WaitFor(_hers.Put(mine, Document.NewId(), new Dictionary<string, object?> { ["value"] = 7, ["type"] = "Gold Coin", ["senderId"] = _bea }));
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
    public void What_a_full_disk_cant_write_down_has_not_happened()
    {
        string obstacle = Path.Combine(_game.Folder, "GameData.json.new");
        Directory.CreateDirectory(obstacle);
        var gift = new Document(Document.NewId(), new Dictionary<string, object?> { ["value"] = 7.0, ["type"] = PlayerTransfers.GoldCoin });
        Assert.Equal((WriteResult.Refused, false), (_game.WaitFor(Hub.Transfers.SendPresent(_bea, PlayerTransfers.GoldCoin, 30)), Hub.Transfers.TakePresent(gift)));
        Assert.Equal((100, 0), (Hub.gameData.GoldCoinCount, Hub.gameData.Owed.Count));

        Directory.Delete(obstacle);
        Assert.True(Hub.Transfers.TakePresent(gift));
        Assert.Equal(107, Hub.gameData.GoldCoinCount);
    }

    [Fact]
    public void A_refused_present_comes_back()
    {
        Assert.Equal(WriteResult.Refused, _game.WaitFor(Hub.Transfers.SendPresent("NOBODY22", PlayerTransfers.GoldCoin, 30)));
        Assert.Equal(WriteResult.Refused, _game.WaitFor(Hub.Transfers.SendPresent(_bea, PlayerTransfers.GoldCoin, 101)));
        Assert.Equal((100, 0), (Hub.gameData.GoldCoinCount, Hub.gameData.Owed.Count));
    }

    [Fact]
    public void Wins_are_paid_once_and_later_ones_wait()
    {
        LetBeaLose();
        Assert.Equal(1, _game.WaitFor(Hub.Transfers.CountWins()));
        LetBeaLose();
        _cable.Is = Cable.Cut.Answer;
        Assert.Equal((true, false), (Hub.Transfers.TakeWins(), Hub.Transfers.TakeWins()));
        Heal();
        Assert.Equal((105, 1), (Hub.gameData.GoldCoinCount, _game.WaitFor(Hub.Transfers.CountWins())));
    }

    [Theory]
    [InlineData(nameof(Cable.Cut.Question))]
    [InlineData(nameof(Cable.Cut.Answer))]
    public void A_harbour_that_stops_between_paying_and_telling_costs_nobody_a_win(string cut)
    {
        LetBeaLose();
        Assert.Equal(1, _game.WaitFor(Hub.Transfers.CountWins()));
        LetBeaLose();
        _cable.Is = Enum.Parse<Cable.Cut>(cut);
        Assert.True(Hub.Transfers.TakeWins());
        Assert.Equal(0, _game.WaitFor(Hub.Transfers.CountWins())); // Nobody knows yet which were paid.
        RestartHarbour();
        Assert.Equal((105, 1), (Hub.gameData.GoldCoinCount, _game.WaitFor(Hub.Transfers.CountWins())));

        LetBeaLose();
        _cable.Is = Enum.Parse<Cable.Cut>(cut);
        Assert.Equal(0, _game.WaitFor(Hub.Transfers.CountWins()));
        RestartHarbour();
        Assert.False(Hub.Transfers.TakeWins()); // The older count would be paid for both.
        Assert.Equal((2, true), (_game.WaitFor(Hub.Transfers.CountWins()), Hub.Transfers.TakeWins()));
        _game.WaitFor(() => Hub.gameData.Owed.Count == 0);
        Assert.Equal((115, 0), (Hub.gameData.GoldCoinCount, _game.WaitFor(Hub.Transfers.CountWins())));
    }

    [Theory]
    [InlineData(nameof(Cable.Cut.None))]
    [InlineData(nameof(Cable.Cut.Question))]
    [InlineData(nameof(Cable.Cut.Answer))]
    public void The_end_of_a_challenge_is_told_and_paid_once(string cut)
    {
        string mine = $"QuorPlayerChallenges/{Hub.Account.PlayerId}/Challenges";
        foreach (int level in (int[])[716, 717])
            _game.WaitFor(_hers.Put(mine, Document.NewId(), new Dictionary<string, object?> { ["ChallengerID"] = _bea, ["LevelNo"] = level, ["TargetTimer"] = 90 }));
        using var manager = new ChallengeFriendsManager();
        List<ChallengeFriends> challenges = _game.WaitFor(manager.LoadChallenge(Hub.Account.PlayerId))!;
        ChallengeFriends[] older = [.. challenges.Select(challenge => challenge with { ChallengeStatus = "Victory" })];
        _cable.Is = Enum.Parse<Cable.Cut>(cut);
        foreach ((ChallengeFriends challenge, string first, string last) in challenges.Zip(["Defeat", "Victory"], ["Victory", "Victory"]))
        {
            Hub.UpdateChallengeStatus(challenge, first);
            Hub.UpdateChallengeStatus(challenge, last);
            Assert.Equal((true, false), (Hub.Transfers.EndChallenge(challenge), Hub.Transfers.EndChallenge(challenge)));
        }

        if (cut == "None")
            _game.WaitFor(() => Hub.gameData.Owed.Count == 0);
        Assert.DoesNotContain(older, Hub.Transfers.EndChallenge);
        Heal();
        Assert.Equal((120, 6), (Hub.gameData.GoldCoinCount, Hub.gameData.TotalStarCount));
        Assert.Empty(_game.WaitFor(manager.LoadChallenge(Hub.Account.PlayerId))!);
        Assert.Equal("1", _game.WaitFor(_visit.Ask(_visit.Address + "/vespary/new/getplayerchallengeclaimcount.php", [new("PlayerID", _bea)], default)).Text);
    }

    /// <summary>A challenge of the player's, which she takes and doesn't win.</summary>
    private void LetBeaLose()
    {
        string id = Document.NewId();
        Assert.Equal(WriteResult.Done, _game.WaitFor(HomeServer.Documents!.Put($"QuorPlayerChallenges/{_bea}/Challenges", id,
            new Dictionary<string, object?> { ["ChallengerID"] = Hub.Account.PlayerId, ["LevelNo"] = 716, ["TargetTimer"] = 90 })));
        _game.WaitFor(_visit.Ask(
            _visit.Address + "/vespary/new/updatechallenge.php", [new("ChallengeID", id), new("PlayerID", _bea), new("ChallengeStatus", "Defeat")], default));
    }

    /// <summary>The game plays on meanwhile.</summary>
    private void RestartHarbour()
    {
        _server.Dispose();
        _server = new HarbourServer(new ServerOptions { Data = _folder });
        _cable.Lead(_server.Address);
        _cable.Is = Cable.Cut.None;
        Assert.Equal(JoinResult.Welcome, _game.WaitFor(_visit.Join(_server.Address)));
    }

    /// <summary>The game is killed, the line is mended, and the next start tells what was left.</summary>
    private void Heal()
    {
        _cable.Is = Cable.Cut.None;
        _game.Restart();
        _game.WaitFor(() => Hub.gameData.Owed.Count == 0);
    }
}
