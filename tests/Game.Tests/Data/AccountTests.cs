using Engine;
using Game.Services;
using Korb_Mirel;
using Platform;
using Server;
using Zeph;

namespace Game.Tests.Data;

public sealed class AccountTests : IDisposable
{
    private readonly HarbourGame _game = new();

    private DataManager Hub => _game.Hub;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Lost_saves_come_back_from_the_account()
    {
        string player = Hub.Account.PlayerId;
        Hub.AddGoldCoinCount(500, 0);
        Hub.PurchaseOffer5Hr();
        Complete(716, stars: 3);
        Hub.gameData.TakenFromMap.Add(1);
        Save();
        Hub.PiggyBankFreeRewardCollect(3);
        Hub.gameData.achievementData.allAchievements[43] = true;
        Hub.AddSilverCoinCount(9, 0);
        Save();

        _game.LoseSaves();
        Assert.Equal(player, Hub.Account.PlayerId);
        Complete(717, stars: 2);
        Save();
        Assert.Equal((500, 9, 2), (Hub.gameData.GoldCoinCount, Hub.gameData.SilverCoinCount, Hub.GetTotalLevelsCompleted()));
        Assert.Equal((true, UtilityData.Pack6), (Hub.GetIsFreeForNow(), Hub.gameData.PackTimer));
        Assert.Equal([3, 2], Hub.levelData[EnumLevelCategory.Quor37]!.LevelStars[..2]);
        Assert.True(Hub.gameData.achievementData.allAchievements[43]);
        Assert.Equal("001000", Hub.gameData.PiggyBankFreeReward1); // It would be paid twice, as would this:
        Assert.Equal([1], Hub.gameData.TakenFromMap);
    }

    /// <summary>A copy of this machine's own is only older than the purse.</summary>
    [Theory]
    [InlineData(false, 30)]
    [InlineData(true, 80)]
    public void Later_the_account_follows_the_purse_and_can_give_back_that_of_another_machine(bool isFromAnother, int gold)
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
        Complete(716, stars: 1); // Since then; it must survive.
        Hub.gameData.TakenFromMap.Add(1); // What it brought goes with the purse.

        bool? isBack = null;
        GooglePlaySaveManager.LoadGameCallBack(isGood => isBack = isGood);
        _game.WaitFor(() => isBack != null);
        Assert.Equal((true, gold, 7, 1), (isBack, Hub.gameData.GoldCoinCount, Hub.gameData.TotalStarCount, Hub.GetTotalLevelsCompleted()));
        Assert.Equal(isFromAnother ? [] : [1], Hub.gameData.TakenFromMap);
    }

    [Fact]
    public void A_purse_that_is_lost_at_a_friends_comes_back_at_home()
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

    [Theory]
    [InlineData("{ half")]
    [InlineData("""{"GoldCoinCount":-9,"levelCompleted":[3],"bestTimeCompletions":[],"AllCompletedLevels":[{"LevelNo":-5}],"miniLevelData":{"carCount":[]}}""")]
    public void A_copy_that_is_no_good_does_no_harm(string copy)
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
    public void What_a_host_makes_of_the_copy_comes_only_when_it_is_asked_for()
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
            Assert.True(_game.WaitFor(GooglePlaySaveManager.Restore(account)));
            Assert.Equal((5, 1, 1), (Hub.gameData.GoldCoinCount, Hub.gameData.LevelsCompleted.Count, Hub.GetTotalLevelsCompleted()));
            _game.WaitFor(Hub.Harbour.Leave());
        }

        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Times_are_compared_on_boards()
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
    public void Progress_comes_from_another_machine_by_the_line_that_it_shows()
    {
        string folder = Directory.CreateTempSubdirectory("other").FullName;
        using var web = new Web();
        using (var machine = new HarbourServer(new ServerOptions { Data = folder }))
        {
            var harbour = new Harbour(web, server: machine, identity: Identity.LoadOrCreate(folder, ""));
            var account = new HarbourAccount(harbour, () => "Bea");
            _game.WaitFor(account.SignInManually());
            var saves = new SavedGames(harbour);
            _game.WaitFor(saves.Write(UtilityData.onlineSaveFileName, """{"GoldCoinCount":77}"""u8.ToArray()));
            string line = $"{new Uri(machine.Address).Authority}  {_game.WaitFor(account.RequestAccessCode())}";

            Assert.False(_game.WaitFor(ProgressTransfer.Import(line[..^1] + "?")));
            Assert.Equal(0, Hub.gameData.GoldCoinCount);
            Assert.True(_game.WaitFor(ProgressTransfer.Import(line)));
            Assert.False(_game.WaitFor(ProgressTransfer.Import(line))); // It is good once.
            Assert.Equal((77, HarbourState.Alone), (Hub.gameData.GoldCoinCount, Hub.Harbour.State));
        }

        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void The_line_for_another_machine_lets_it_in()
    {
        (string[] lines, bool opened) = _game.WaitFor(ProgressTransfer.CreateCodes());
        if (lines.Length == 0)
            return; // This machine is in no network.
        Assert.Equal((true, HarbourState.Open), (opened, Hub.Harbour.State));
        Assert.StartsWith($"http://{lines[0].Split(' ')[0]}", UtilityData.AddFriendsLink);
        Assert.True(_game.WaitFor(ProgressTransfer.Import(lines[0])));

        string place = lines[0].Split(' ')[0];
        _game.Restart(); // A kill must not leave it open.
        Assert.Equal(JoinResult.NoAnswer, _game.WaitFor(HomeServer.CreateHarbourClient!().Join(place)));
    }

    [Fact]
    public void Two_who_go_to_each_other_at_once_do_not_both_leave()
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
            Assert.Contains(HarbourState.Open, (HarbourState[])[Hub.Harbour.State, other.State]);
            _game.WaitFor(Hub.Harbour.Leave());
        }

        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void The_key_is_written_nowhere()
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

    private void Complete(int level, int stars)
    {
        (Hub.gameData.CurrentLevelCategory, Hub.gameData.CurrentLevel) = (EnumLevelCategory.Quor37, level);
        Hub.levelData[EnumLevelCategory.Quor37]!.LevelStars[level - 716] = stars;
        Hub.UpdateLevelStateOnComplete();
    }

    private void Save()
    {
        GooglePlaySaveManager.SaveGame();
        _game.WaitFor(() => !GooglePlaySaveManager.isSaving);
    }
}
