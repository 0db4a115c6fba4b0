using Engine;
using Game.Tests.Screens;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Data;

public sealed class HubTests : IDisposable
{
    private readonly HubGame _game = new();

    private DataManager Hub => _game.Hub;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_first_start_creates_the_records_of_a_new_player()
    {
        Assert.Equal(["GameData.json", "QuorLevelData.json", "VersionData.json"], Directory.GetFiles(_game.Folder, "*Data.json").Select(Path.GetFileName).Order());
        Assert.True(Hub.gameData is { HintCount: 10, SkipCount: 1, FreeSpinCount: 5, chapterNewPlayer: true, currentLanguage: 1, CurrentLevelCategory: EnumLevelCategory.Quor37 });
        Assert.All(Hub.levelData.Chapters, chapter => Assert.All(chapter.LevelState, state => Assert.Equal(1, state)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Purse_profile_and_progress_are_there_after_a_restart_or_a_kill(bool isKilled)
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
    public void A_damaged_record_is_restored_from_its_copy()
    {
        Hub.AddKeyCount(8, 0);
        _game.Player.Dispose();
        File.WriteAllText(Path.Combine(_game.Folder, "GameData.json"), "spoilt");

        _game.Restart();

        Assert.Equal(8, Hub.gameData.KeyCount);
        Assert.True(File.Exists(Path.Combine(_game.Folder, "GameData.json.damaged-1")));
    }

    [Fact]
    public void Opening_the_first_scene_again_adds_no_second_hub()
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
    public void A_second_game_on_the_same_files_tells_the_player_that_nothing_is_saved()
    {
        Hub.AddGoldCoinCount(5, 0);
        _game.Player.App.Preferences.Set("Level", 3);
        _game.Player.Dispose();
        using (new RecordFolder(_game.Folder, new RecordCipher(BaseDataManager.encryptionKey, BaseDataManager.iv)))
        {
            _game.Restart();
            Assert.True(Hub.notifyObj!.IsShown);
            Assert.Contains("not be saved", Hub.notifyText!.Text, StringComparison.Ordinal);
            Hub.AddGoldCoinCount(90, 0);
            _game.Player.App.Preferences.Set("Level", 1);
            _game.Player.Dispose();
        }

        _game.Restart();
        Assert.Equal((5, 3, false), (Hub.gameData.GoldCoinCount, _game.Player.App.Preferences.Number("Level"), Hub.notifyObj!.IsShown));
    }

    [Fact]
    public void Preferences_are_kept_if_another_program_has_locked_their_file_when_the_game_starts()
    {
        _game.Player.App.Preferences.Set("Level", 3);
        using (new FileStream(Path.Combine(_game.Folder, "preferences.json"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            _game.Restart();
            _game.Player.App.Preferences.Set("Sound", 1);
        }

        _game.Player.App.Preferences.Set("Music", 2);
        _game.Restart();
        Preferences found = _game.Player.App.Preferences;
        Assert.Equal((3, 1, 2), (found.Number("Level"), found.Number("Sound"), found.Number("Music")));
    }

    [Fact]
    public void A_new_player_is_told_if_the_disk_is_full_when_the_game_starts()
    {
        using var game = new NewPlayerGame();
        FullDisk? disk = null;
        game.Player.App.Ended += () =>
        {
            File.Delete(Path.Combine(game.Folder, DataManager.saveFileName));
            File.Delete(Path.Combine(game.Folder, $"{DataManager.saveFileName}.copy"));
            disk = new FullDisk(game, DataManager.saveFileName);
        };
        game.Player.Restart();
        game.Player.Tap("Notice/Sheet"); // A touch closes the message.
        Assert.False(Hub.notifyObj!.IsShown);
        disk!.Dispose();
    }

    [Theory]
    [InlineData(DataManager.saveFileName, true)]
    [InlineData(DataManager.saveFileName, false)]
    [InlineData(DataManager.saveLevelFileName, true)]
    public void When_a_record_cannot_be_saved_the_player_is_told_and_the_next_save_of_any_record_has_everything(string file, bool savesAnother)
    {
        var disk = new FullDisk(_game, file);
        Hub.AddGoldCoinCount(5, 0);
        Hub.levelData.Chapters[0].LevelStars[0] = 3;
        Hub.SaveLevelData();
        Assert.Contains("can't be saved", Hub.notifyText!.Text, StringComparison.Ordinal);

        Hub.TurnOffNotify();
        Hub.AddGoldCoinCount(1, 0);
        Assert.False(Hub.notifyObj!.IsShown); // The player knows that already.
        disk.Dispose();
        if (savesAnother)
            Hub.SaveUserData();
        else
            _game.Player.Wait(11); // The game tries again by itself.
        _game.Player.Restart(isKilled: true);
        Assert.Equal((6, 3), (Hub.gameData.GoldCoinCount, Hub.levelData.Chapters[0].LevelStars[0]));
    }

    [Fact]
    public void Counters_are_redrawn_at_once_for_what_is_spent_and_after_the_delay_for_what_is_won()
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
    public void Paying_fails_without_enough_gold_or_skips()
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
    public void The_log_of_the_purse_names_the_reason_of_each_change_and_begins_anew_when_it_is_long()
    {
        string log = Path.Combine(_game.Folder, "purse.log");
        File.WriteAllText(log, new string('-', 70_000));
        Hub.AddGoldCoinCount(30, 0);
        Hub.gameData.isPlayerInLevel = 1;
        Hub.gameData.CurrentLevel = 716;
        Hub.DeductGoldCoinCount(DeductGoldCoinCountID.LEVEL_HINT);

        Assert.Equal(
            [$"GoldCoinCount +30 = 30: {nameof(The_log_of_the_purse_names_the_reason_of_each_change_and_begins_anew_when_it_is_long)}", "GoldCoinCount -5 = 25: LEVEL_HINT, level 716"],
            File.ReadLines(log).Select(line => line["2026-05-04 12:00:00 ".Length..]));
        Assert.True(File.Exists(Path.Combine(_game.Folder, "purse.old.log")));
    }

    [Fact]
    public void The_piggy_bank_pays_its_rewards_and_marks_them_as_taken()
    {
        Hub.PiggyBankFreeRewardCollect(5);
        Hub.PiggyBankPaidRewardCollect(2);
        Hub.PiggyBankPaidRewardCollect(7);

        Assert.Equal((11, 132, "000010", "010000"), (Hub.gameData.HintCount, Hub.gameData.SkipCount, Hub.gameData.PiggyBankFreeReward1, Hub.gameData.PiggyBankPaidReward1));
    }

    [Fact]
    public void Finishing_a_level_of_a_small_game_twice_counts_once()
    {
        Hub.SetLevelCompletedScrewMiniGame(149);
        Hub.SetLevelCompletedScrewMiniGame(149);
        Hub.SetLevelCompletedBubbleShooterGame(99);

        Assert.Equal((1, 0), (Hub.GetLevelCompletedScrewGame(), Hub.GetLevelCompletedBubbleShooterGame()));
    }

    [Fact]
    public void Every_hundredth_advert_is_reported_once()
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
