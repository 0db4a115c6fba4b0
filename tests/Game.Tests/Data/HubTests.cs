using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Data;

public sealed class HubTests : IDisposable
{
    private readonly HubGame _game = new();

    private DataManager Hub => _game.Hub;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_first_start_gives_a_new_player_their_files()
    {
        Assert.Equal(["GameData.json", "QuorLevelData.json", "VersionData.json"], Directory.GetFiles(_game.Folder, "*Data.json").Select(Path.GetFileName).Order());
        Assert.True(Hub.gameData is { HintCount: 10, SkipCount: 1, FreeSpinCount: 5, chapterNewPlayer: true, currentLanguage: 1, CurrentLevelCategory: EnumLevelCategory.Quor37 });
        Assert.All(Hub.levelData.Chapters, chapter => Assert.All(chapter.LevelState, state => Assert.Equal(1, state)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Everything_is_found_again(bool isKilled)
    {
        Hub.AddGoldCoinCount(12, 0);
        Hub.userData.PlayerUserName = "สมศรี";
        Hub.SaveUserData();
        Hub.gameData.CurrentLevelCategory = EnumLevelCategory.Quor3;
        Hub.SetCurrentLevelOnOpen(53);

        _game.Restart(isKilled);

        Assert.Equal((12, "สมศรี"), (Hub.gameData.GoldCoinCount, Hub.userData.PlayerUserName));
        Assert.Equal((53, 4), (Hub.levelData.Chapters[2].CurrentLevel, Hub.levelData.Chapters[2].LevelState[1]));
        Assert.Equal(EnumLevelCategory.Quor37, Hub.gameData.CurrentLevelCategory);
    }

    [Fact]
    public void A_spoilt_file_costs_nothing()
    {
        Hub.AddKeyCount(8, 0);
        _game.Player.Dispose();
        File.WriteAllText(Path.Combine(_game.Folder, "GameData.json"), "spoilt");

        _game.Restart();

        Assert.Equal(8, Hub.gameData.KeyCount);
        Assert.True(File.Exists(Path.Combine(_game.Folder, "GameData.json.damaged-1")));
    }

    [Fact]
    public void The_first_scene_may_come_again()
    {
        DataManager hub = Hub;
        Hub.AddGoldCoinCount(5, 0);
        TestGame.AddSplash(_game.Player.App);
        _game.Player.Wait(0.1f);

        Assert.Same(hub, Hub);
        Assert.Single(_game.Player.App.Scenes.Open.SelectMany(scene => scene.FindAll<DataManager>()));
        _game.Restart();
        Assert.Equal(5, Hub.gameData.GoldCoinCount);
    }

    [Fact]
    public void A_second_game_on_the_same_files_says_so_and_saves_nothing()
    {
        Hub.AddGoldCoinCount(5, 0);
        _game.Player.Dispose();
        using (new RecordFolder(_game.Folder, new RecordCipher(BaseDataManager.encryptionKey, BaseDataManager.iv)))
        {
            _game.Restart();
            Assert.True(Hub.notifyObj!.IsShown);
            Assert.Contains("not be saved", Hub.notifyText!.Text, StringComparison.Ordinal);
            Hub.AddGoldCoinCount(90, 0);
            _game.Player.Dispose();
        }

        _game.Restart();
        Assert.Equal((5, false), (Hub.gameData.GoldCoinCount, Hub.notifyObj!.IsShown));
    }

    [Fact]
    public void A_disk_that_takes_nothing_is_no_end()
    {
        string obstacle = Path.Combine(_game.Folder, "GameData.json.new");
        Directory.CreateDirectory(obstacle);
        Hub.AddGoldCoinCount(5, 0);
        Assert.Contains("can't be saved", Hub.notifyText!.Text, StringComparison.Ordinal);

        Hub.TurnOffNotify();
        Directory.Delete(obstacle);
        Hub.AddGoldCoinCount(1, 0);
        _game.Restart(isKilled: true);
        Assert.Equal(6, Hub.gameData.GoldCoinCount);
    }

    [Fact]
    public void Counters_show_what_is_spent_at_once_and_what_is_won_when_it_has_arrived()
    {
        int drawn = 0;
        Hub.OnUIUpdate += () => drawn++;

        Hub.RemoveHintCount(12, 5);
        Assert.Equal((1, -2), (drawn, Hub.GetHintCount()));

        Hub.AddHintCount(2, 1);
        Hub.AddGoldCoinCount(100, -1);
        _game.Player.Wait(0.9f);
        Assert.Equal(1, drawn);
        _game.Player.Wait(0.2f);
        Assert.Equal(2, drawn);
        _game.Player.Wait(2);
        Assert.Equal(2, drawn);
    }

    [Fact]
    public void Nobody_pays_with_what_they_don_t_have()
    {
        Hub.gameData.GoldCoinCount = 5;
        Hub.gameData.CurrentLevel = 720;
        Hub.gameData.SkipCount = 4;

        Assert.True(Hub.DeductGoldCoinCount(DeductGoldCoinCountID.MINI_GAME_HINT));
        Assert.Equal((0, 5), (Hub.gameData.GoldCoinCount, Hub.levelData.GoldCoinsSpent[719]));
        Assert.False(Hub.DeductGoldCoinCount(DeductGoldCoinCountID.LEVEL_HINT));
        Assert.False(Hub.DeductSkipCount(DeductSkipCountID.SHOW_SKIP));
        Assert.Equal((0, 4), (Hub.gameData.GoldCoinCount, Hub.gameData.SkipCount));
        Hub.gameData.GoldCoinCount = 9;
        Assert.False(Hub.DeductCoin());
        Hub.gameData.GoldCoinCount = 10;
        Assert.True(Hub.DeductCoin());
    }

    [Fact]
    public void The_purse_answers_for_every_coin()
    {
        string log = Path.Combine(_game.Folder, "purse.log");
        File.WriteAllText(log, new string('-', 70_000));
        Hub.AddGoldCoinCount(30, 0);
        Hub.gameData.isPlayerInLevel = 1;
        Hub.gameData.CurrentLevel = 716;
        Hub.DeductGoldCoinCount(DeductGoldCoinCountID.LEVEL_HINT);

        Assert.Equal(
            [$"GoldCoinCount +30 = 30: {nameof(The_purse_answers_for_every_coin)}", "GoldCoinCount -5 = 25: LEVEL_HINT, level 716"],
            File.ReadLines(log).Select(line => line["2026-05-04 12:00:00 ".Length..]));
        Assert.True(File.Exists(Path.Combine(_game.Folder, "purse.old.log")));
    }

    [Fact]
    public void The_piggy_bank_marks_what_it_gave()
    {
        Hub.PiggyBankFreeRewardCollect(5);
        Hub.PiggyBankPaidRewardCollect(2);
        Hub.PiggyBankPaidRewardCollect(7);

        Assert.Equal((11, 132, "000010", "010000"), (Hub.gameData.HintCount, Hub.gameData.SkipCount, Hub.gameData.PiggyBankFreeReward1, Hub.gameData.PiggyBankPaidReward1));
    }

    [Fact]
    public void A_mini_games_level_counts_once()
    {
        Hub.SetLevelCompletedScrewMiniGame(149);
        Hub.SetLevelCompletedScrewMiniGame(149);
        Hub.SetLevelCompletedBubbleShooterGame(99);

        Assert.Equal((1, 0), (Hub.GetLevelCompletedScrewGame(), Hub.GetLevelCompletedBubbleShooterGame()));
    }

    [Fact]
    public void Every_hundredth_advert_is_told_once()
    {
        UtilityData.firebaseInstantiated = 1;
        Hub.gameData.adsWatchedCount = 98;
        Hub.gameData.MayCount = true;
        for (int i = 0; i < 102; i++)
            Hub.AddWatchCount();

        string[] events = File.ReadAllLines(Path.Combine(_game.Folder, "events.jsonl"));
        Assert.Equal([true, true], events.Zip(["_100", "_200"], (line, end) => line.Contains($"ADS_WATCHED_COUNT{end}", StringComparison.Ordinal)));
        Assert.Equal(2, events.Length);
    }
}
