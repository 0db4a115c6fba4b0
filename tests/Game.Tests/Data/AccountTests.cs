using Engine;
using Game.Services;
using Korb_Mirel;
using Platform;
using Server;
using Zeph;

namespace Game.Tests.Data;

public sealed class AccountTests : IDisposable
{
    private readonly ServerGame _game = new();

    private DataManager Hub => _game.Hub;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void When_the_save_files_are_lost_the_account_brings_everything_back()
    {
        string player = Hub.Account.PlayerId;
        Hub.AddGoldCoinCount(500, 0);
        Hub.PurchaseOffer5Hr();
        Assert.True(_game.WaitFor(Hub.OnBuySilverCoinRewarAd3xSubscription()));
        Complete(716, stars: 3);
        Hub.gameData.TakenFromMap.Add(1);
        Save();
        Hub.PiggyBankFreeRewardCollect(3);
        Hub.gameData.achievementData.allAchievements[43] = true;
        Hub.PurchaseGoldenPass();
        Hub.OnDoubleHintAd();
        Hub.EarnedCoinsPurchase3XP1();
        Hub.AddSilverCoinCount(9, 0);
        Save();

        _game.LoseSaves();
        Assert.Equal(player, Hub.Account.PlayerId);
        Complete(717, stars: 2);
        Save();
        Assert.Equal((500, 9, 2), (Hub.gameData.GoldCoinCount, Hub.gameData.SilverCoinCount, Hub.GetTotalLevelsCompleted()));
        Assert.Equal((true, UtilityData.Pack6, 3), (Hub.GetIsFreeForNow(), Hub.gameData.PackTimer, Hub.AdRewardMultiplier));
        Assert.Equal([3, 2], Hub.levelData[EnumLevelCategory.Quor37]!.LevelStars[..2]);
        Assert.True(Hub.gameData.achievementData.allAchievements[43]);
        Assert.Equal("001000", Hub.gameData.PiggyBankFreeReward1); // If these were forgotten, both gifts would be paid twice.
        Assert.Equal([1], Hub.gameData.TakenFromMap);
        Assert.Equal((1, 1, true), (Hub.gameData.GoldenPass, Hub.gameData.WatchHintAds, Hub.gameData.memoryGameData.EarnedCoins3X));
    }

    [Fact]
    public void What_the_player_reaches_on_another_machine_is_shown_as_soon_as_it_comes()
    {
        Save();
        (bool, int) shown = default;
        Hub.OnUIUpdate += () => shown = (Hub.gameData.achievementData.allAchievements[43], Hub.GetTotalLevelsCompleted());
        var account = new SavedGames(Hub.Harbour);
        var game = new GameData { CopySavedBy = "another" };
        game.achievementData.allAchievements[43] = true;
        Assert.True(_game.WaitFor(account.Write(UtilityData.onlineSaveFileName, System.Text.Encoding.UTF8.GetBytes(RecordJson.ToText(game)))));
        Save();
        Assert.Equal((true, 0), shown);

        var levels = new LevelData();
        levels[EnumLevelCategory.Quor37]!.LevelCompleted = [UtilityData.COMPLETED_STATE];
        Assert.True(_game.WaitFor(account.Write(UtilityData.onlineLevelDataSaveFileName, System.Text.Encoding.UTF8.GetBytes(RecordJson.ToText(levels)))));
        Save();
        Assert.Equal((true, 1), shown);
    }

    /// <summary>Restores the account's copy. If this machine has saved that copy itself, the purse is newer and stays.</summary>
    [Theory]
    [InlineData(false, 30)]
    [InlineData(true, 80)]
    public void Restoring_the_account_brings_the_purse_of_another_machine_but_no_older_one_of_this(bool isFromAnother, int gold)
    {
        Hub.AddGoldCoinCount(500, 0);
        Save();
        Hub.RemoveGoldCoinCount(420, 0);
        Save();
        if (isFromAnother)
        {
            var account = new SavedGames(Hub.Harbour);
            GameData copy = RecordJson.Read<GameData>(_game.WaitFor(account.Read(UtilityData.onlineSaveFileName))!);
            copy.CopySavedBy = "another";
            Assert.True(_game.WaitFor(account.Write(UtilityData.onlineSaveFileName, System.Text.Encoding.UTF8.GetBytes(RecordJson.ToText(copy)))));
        }

        Hub.RemoveGoldCoinCount(80, 0);
        Hub.AddGoldCoinCount(30, 0);
        Hub.AddStarEarnedCoinCount(7, 0);
        Complete(716, stars: 1); // Finished after the copy was saved. It must survive.
        Hub.gameData.TakenFromMap.Add(1); // A gift that came after the copy was saved, and is lost with the purse that held it.

        bool? isBack = null;
        GooglePlaySaveManager.LoadGameCallBack(isGood => isBack = isGood);
        _game.WaitFor(() => isBack != null);
        Assert.Equal((true, gold, 7, 1), (isBack, Hub.gameData.GoldCoinCount, Hub.gameData.TotalStarCount, Hub.GetTotalLevelsCompleted()));
        Assert.Equal(isFromAnother ? [] : [1], Hub.gameData.TakenFromMap);
    }

    [Fact]
    public void A_purse_that_is_lost_on_a_friends_server_comes_back_from_the_players_own()
    {
        string folder = Directory.CreateTempSubdirectory("host").FullName;
        using (var host = new HarbourServer(new ServerOptions { Data = folder }))
        {
            Hub.AddGoldCoinCount(500, 0);
            Save();
            Assert.Equal(JoinResult.Welcome, _game.WaitFor(Hub.Harbour.Join(host.Address)));
            Assert.Equal(SignInStatus.Success, _game.WaitFor(Hub.Account.SignInManually()));
            _game.Player.App.Ended += () => Array.ForEach(Directory.GetFiles(_game.Folder, DataManager.saveFileName + "*"), File.Delete);
            _game.Restart();
            Save();
            _game.WaitFor(Hub.Harbour.Leave());
            Assert.Equal(SignInStatus.Success, _game.WaitFor(Hub.Account.SignInManually()));
            Save();
            Assert.Equal(500, Hub.gameData.GoldCoinCount);
        }

        Directory.Delete(folder, recursive: true);
    }

    /// <summary>If the account got unsaved progress and the game was killed, a level would count as completed there, although its rewards are lost.</summary>
    /// <param name="isSending">Whether the disk gets full while the game is sending its records to the account.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_account_gets_nothing_that_this_machine_has_no_room_for(bool isSending)
    {
        Save();
        Task<bool>? saving = isSending ? GooglePlaySaveManager.Save() : null;
        var disk = new FullDisk(_game, DataManager.saveFileName);
        Hub.AddStarEarnedCoinCount(3, 0);
        Complete(716, stars: 3);
        _game.WaitFor(saving ?? GooglePlaySaveManager.Save());
        _game.Player.App.Ended += disk.Dispose;
        _game.Restart();
        Save();
        Assert.Equal((0, 0), (Hub.gameData.TotalStarCount, Hub.GetTotalLevelsCompleted()));
    }

    [Theory]
    [InlineData("{ half")]
    [InlineData("""{"GoldCoinCount":-9,"levelCompleted":[3],"bestTimeCompletions":[],"AllCompletedLevels":[{"LevelNo":-5}],"miniLevelData":{"carCount":[]}}""")]
    public void A_damaged_copy_in_the_account_does_no_harm(string copy)
    {
        Save();
        Assert.True(_game.WaitFor(new SavedGames(Hub.Harbour).Write(UtilityData.onlineSaveFileName, System.Text.Encoding.UTF8.GetBytes(copy))));
        bool? isBack = null;
        GooglePlaySaveManager.LoadGameCallBack(isGood => isBack = isGood);
        _game.WaitFor(() => isBack != null);
        Assert.Equal((0, UtilityData.totalLevels, 0), (Hub.gameData.GoldCoinCount, Hub.gameData.bestTimeCompletions.Length, Hub.gameData.AllCompletedLevels.Count));
        Save();
    }

    [Fact]
    public void What_a_friends_server_has_changed_in_the_copy_comes_only_when_the_player_restores_it()
    {
        string folder = Directory.CreateTempSubdirectory("host").FullName;
        using (var host = new HarbourServer(new ServerOptions { Data = folder }))
        {
            Save();
            Assert.Equal(JoinResult.Welcome, _game.WaitFor(Hub.Harbour.Join(host.Address)));
            Assert.Equal(SignInStatus.Success, _game.WaitFor(Hub.Account.SignInManually()));
            var account = new SavedGames(Hub.Harbour);
            var levels = new LevelData();
            levels[EnumLevelCategory.Quor37]!.LevelCompleted = [UtilityData.COMPLETED_STATE];
            Assert.True(_game.WaitFor(account.Write(UtilityData.onlineSaveFileName, """{"LevelsCompleted":[717]}"""u8.ToArray())));
            Assert.True(_game.WaitFor(account.Write(UtilityData.onlineLevelDataSaveFileName, System.Text.Encoding.UTF8.GetBytes(RecordJson.ToText(levels)))));

            Hub.AddGoldCoinCount(5, 0);
            Save();
            Assert.Equal((0, 0), (Hub.gameData.LevelsCompleted.Count, Hub.GetTotalLevelsCompleted()));
            var states = new SavedStates(_game);
            Assert.True(_game.WaitFor(GooglePlaySaveManager.Restore(account)));
            Assert.Equal((5, 1, 1), (Hub.gameData.GoldCoinCount, Hub.gameData.LevelsCompleted.Count, Hub.GetTotalLevelsCompleted()));
            _game.WaitFor(Hub.Harbour.Leave());
            states.RestartFrom(0); // Both records are there, although the game was killed after the first save.
            Assert.Equal((1, 1), (Hub.gameData.LevelsCompleted.Count, Hub.GetTotalLevelsCompleted()));
        }

        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_level_time_appears_on_its_board_unless_it_is_impossibly_short()
    {
        bool isThere = false;
        Hub.AddScore(60_000, "Quor37_Level_1", () => Assert.Fail("Nobody is that fast."));
        Hub.AddScore(75_000, "Quor37_Level_1", () => isThere = true);
        _game.WaitFor(() => isThere);
        BoardPage? page = _game.WaitFor(Hub.GetScoresPlayers("Quor37_Level_1"));
        Assert.Equal((Hub.Account.PlayerId, Hub.Account.Name, 0, 75_000d), page!.Entries.Select(row => (row.Player, row.Name, row.Rank, row.Score)).Single());
        Assert.Null(_game.WaitFor(Hub.GetPlayerScore("Quor37_Level_2")));
    }

    [Fact]
    public void A_transfer_code_brings_the_progress_of_another_machine_once()
    {
        string folder = Directory.CreateTempSubdirectory("other").FullName;
        using var web = new Web();
        using (var machine = new HarbourServer(new ServerOptions { Data = folder }))
        {
            var harbour = new Harbour(web, server: machine, identity: Identity.LoadOrCreate(folder, ""));
            var account = new HarbourAccount(harbour, () => "Bea");
            _game.WaitFor(account.SignInManually());
            var saves = new SavedGames(harbour);
            _game.WaitFor(saves.Write(UtilityData.onlineSaveFileName, """{"GoldCoinCount":77,"KeyCount":2}"""u8.ToArray()));
            string line = $"{new Uri(machine.Address).Authority}  {_game.WaitFor(account.RequestAccessCode())}";

            Hub.AddKeyCount(9, 0);
            Assert.Equal("Along_Wrong", Import(line[..^1] + "?"));
            Assert.Equal(0, Hub.gameData.GoldCoinCount);
            Assert.Equal(ProgressTransfer.Done, Import(line));
            Assert.Equal("Along_Wrong", Import(line)); // A code works once.
            Assert.Equal((77, 9, HarbourState.Alone), (Hub.gameData.GoldCoinCount, Hub.gameData.KeyCount, Hub.Harbour.State)); // Nothing is lost.
        }

        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void No_transfer_code_is_shown_if_the_progress_could_not_be_saved_for_the_other_machine()
    {
        using var connection = new FaultyConnection(Hub.Harbour.OwnServer);
        Assert.Equal(JoinResult.Welcome, _game.WaitFor(Hub.Harbour.Join(connection.Address)));
        Assert.Equal(SignInStatus.Success, _game.WaitFor(Hub.Account.SignInManually()));
        Assert.NotEmpty(_game.WaitFor(ProgressTransfer.CreateCodes()).Lines);
        connection.Current = FaultyConnection.Fault.TooManyRequests;
        Assert.Empty(_game.WaitFor(ProgressTransfer.CreateCodes()).Lines);
        _game.WaitFor(Hub.Harbour.Leave());
    }

    [Fact]
    public void Creating_a_transfer_code_opens_the_server_to_others_until_the_game_restarts()
    {
        (string[] lines, bool opened) = _game.WaitFor(ProgressTransfer.CreateCodes());
        if (lines.Length == 0)
            return; // This machine is in no network.
        Assert.Equal((true, HarbourState.Open), (opened, Hub.Harbour.State));
        Assert.StartsWith($"http://{lines[0].Split(' ')[0]}", UtilityData.AddFriendsLink);
        Assert.Equal(ProgressTransfer.Done, Import(lines[0]));

        string place = lines[0].Split(' ')[0];
        _game.Restart(); // The game is killed, which must not leave the server open.
        Assert.Equal(JoinResult.NoAnswer, _game.WaitFor(HomeServer.CreateHarbourClient!().Join(place)));
    }

    [Fact]
    public void When_two_players_join_each_other_at_once_one_becomes_the_others_guest()
    {
        string folder = Directory.CreateTempSubdirectory("other").FullName;
        using var web = new Web();
        using (var machine = new HarbourServer(new ServerOptions { Data = folder }))
        {
            var other = new Harbour(web, server: machine, identity: Identity.LoadOrCreate(folder, ""));
            string[] here = _game.WaitFor(Hub.Harbour.Open()), there = _game.WaitFor(other.Open());
            if (here.Length == 0)
                return; // This machine is in no network.
            Task<JoinResult> going = Hub.Harbour.Join(there[0]), coming = other.Join(here[0]);
            _game.WaitFor(Task.WhenAll(going, coming));
            Assert.Equal([HarbourState.Open, HarbourState.Joined], [.. new[] { Hub.Harbour.State, other.State }.Order()]);
            _game.WaitFor(Hub.Harbour.Leave());
        }

        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void The_players_secret_key_is_in_no_log_and_no_file()
    {
        List<string> log = [];
        Action<string> usual = Log.Write;
        Log.Write = log.Add;
        string key;
        try
        {
            key = Identity.LoadOrCreate(_game.Folder + "-harbour", "").KeyFor(Hub.Harbour.Id);
            Save();
            _game.WaitFor(Hub.Harbour.Ask(Hub.Harbour.Address + "/no/such/page", [new("a", "b")], default));
            _game.WaitFor(Hub.Harbour.Send("PUT", "/saves/..", [1], default));
        }
        finally
        {
            Log.Write = usual;
        }

        Assert.Equal(64, key.Length);
        Assert.DoesNotContain(log, line => line.Contains(key, StringComparison.OrdinalIgnoreCase));
        string[] files = [.. Directory.GetFiles(_game.Folder), .. Directory.GetFiles(_game.Folder + "-harbour")];
        foreach (string file in files.Where(file => Path.GetFileName(file) != "in-use"))
        {
            using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            using var reader = new StreamReader(stream, System.Text.Encoding.Latin1);
            Assert.False(reader.ReadToEnd().Contains(key, StringComparison.OrdinalIgnoreCase), file);
        }
    }

    private string Import(string line) => _game.WaitFor(ProgressTransfer.Import(line, mayLoseFriends: false)).Key;

    /// <summary>Finishes a level of chapter 37 with this number of stars.</summary>
    private void Complete(int level, int stars)
    {
        (Hub.gameData.CurrentLevelCategory, Hub.gameData.CurrentLevel) = (EnumLevelCategory.Quor37, level);
        Hub.levelData[EnumLevelCategory.Quor37]!.LevelStars[level - 716] = stars;
        Hub.UpdateLevelStateOnComplete();
    }

    /// <summary>Saves the player's records in the account, and waits until that is done.</summary>
    private void Save()
    {
        GooglePlaySaveManager.SaveGame();
        _game.WaitFor(() => !GooglePlaySaveManager.isSaving);
    }
}
