using Engine;
using Korb_Mirel;
using Quor_Common;
using Zeph;

namespace Game.Tests.LevelCore;

/// <summary>Playing a level from beginning to end, leaving it on the way, and coming back.</summary>
public sealed class LevelTests : IDisposable
{
    private const int PriceOfSkip = 10;

    private readonly LevelGame _game = new();

    private ScriptedPlayer Player => _game.Player;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void After_leaving_or_a_kill_the_level_goes_on_where_it_was(bool leaves, bool isKilled)
    {
        _game.Enter();

        Player.Tap("Door");
        Leave();
        Player.Until(() => _game.Node("SafeDoor").IsShown);
        Assert.Equal((1, 1), (_game.Room, _game.Find<ProgressManager>().currentObjectCount));

        Player.Tap("SafeDoor");
        Leave();
        if (leaves)
            Player.Tap("SafeDoor");
        Player.Tap("Window/Skip");
        Player.Tap("PuzzleSkipPanel/Yes");
        Assert.Equal(100 - PriceOfSkip, _game.Hub.gameData.GoldCoinCount);
        Leave();

        Player.Tap("Exit");
        Player.Until(() => _game.Scene == "CongratulationPage");
        Assert.Equal(100 - PriceOfSkip, _game.Hub.gameData.GoldCoinCount);
        Assert.Equal(0, _game.Hub.gameData.congratulationPageId);
        Assert.Equal([716], _game.Hub.gameData.AllCompletedLevels.Select(level => level.LevelNo));
        Assert.Equal(717, _game.Hub.levelData[EnumLevelCategory.Quor37]!.CurrentLevel);

        _game.Enter(); // A level that is played again starts from its beginning.
        Assert.Equal((0, 0, false), (_game.Room, _game.Find<ProgressManager>().currentObjectCount, _game.Node("Exit").IsOn));

        void Leave()
        {
            if (leaves)
                _game.Restart(isKilled);
        }
    }

    [Fact]
    public void A_level_ends_once_and_saves_nothing_afterwards()
    {
        _game.Enter();
        BaseLevelManager level = _game.Find<BaseLevelManager>();
        level.OnLevelCompleted!();
        level.OnLevelCompleted!();
        _game.Find<GameManager>().ResetCurrentLevel();
        level.AddCustomStringToSaveData("Cellar_TooLate");
        _game.Find<ProgressManager>().SetProgressPercent();
        Player.Until(() => _game.Scene == "CongratulationPage");
        _game.Hub.SaveGameData(); // As the real page does.
        Assert.Equal("CongratulationPage", _game.Scene);
        SaveManager.ResetLevelSilverManagerData("Quor37", "Cellar"); // Pages that come after the level can save again.
        SaveManager.LevelSilverManagerData.JSONCoins.Add(new JSONSilverManagerData { key = "Elsewhere" });
        SaveManager.SaveSilverManagerData("Quor37");
        SaveManager.LoadSilverManagerData("Quor37");
        Assert.Single(SaveManager.LevelSilverManagerData.JSONCoins);
        Assert.Equal(717, _game.Hub.levelData[EnumLevelCategory.Quor37]!.CurrentLevel);

        _game.Enter();
        Assert.Empty(SaveManager.LevelData.customSave);
        Assert.Equal(0, SaveManager.LevelData.currentObjectCount);
    }

    /// <param name="file">
    /// The file that can't be written when the level ends: that for all records of its end together, as on a full disk, or the file of one of them, because
    /// another program uses it.
    /// </param>
    /// <param name="goesOn">Whether the level goes on afterwards, so that its end can be played again. Otherwise it begins anew.</param>
    [Theory]
    [InlineData("Waiting.json", true)]
    [InlineData("GameData.json", false)]
    [InlineData("Quor37/Quor37_Cellar_Data.json", false)]
    public void A_level_begins_anew_if_its_end_was_saved(string file, bool goesOn)
    {
        _game.Enter();
        _game.Find<BaseLevelManager>().AddCustomStringToSaveData("Cellar_WasSeen");
        SaveManager.EndOpening(); // Until then, nothing is saved.
        Player.Wait(0.1f);
        string blocked = Path.Combine(_game.Folder, $"{file}.new"); // The game first writes a file of this name.
        Directory.CreateDirectory(blocked);
        Player.App.Ended += () => Directory.Delete(blocked);
        _game.Find<BaseLevelManager>().OnLevelCompleted!();
        Player.Until(() => _game.Scene == "CongratulationPage");
        _game.Restart();
        Assert.Equal(goesOn, TestGame.HasFlag("Cellar_WasSeen"));
    }

    /// <param name="isFull">Whether the disk becomes full. Otherwise the folder with the saves can only be read.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Levels_that_are_finished_while_nothing_can_be_saved_begin_anew_and_keep_what_is_done_then(bool isFull)
    {
        (EnumLevelCategory Chapter, int Level)[] levels = [(EnumLevelCategory.Quor37, 716), (EnumLevelCategory.Quor1, 1)];
        InEach(() => Play("Old"));
        FullDisk? disk = null;
        RecordFolder? owner = null;
        if (isFull)
            disk = new FullDisk(_game, Directory.GetFiles(_game.Folder, "*.json", SearchOption.AllDirectories));
        else
            Player.App.Ended += () => owner = new RecordFolder(_game.Folder, new RecordCipher(BaseDataManager.encryptionKey, BaseDataManager.iv));
        if (!isFull)
            _game.Restart();

        InEach(() =>
        {
            _game.Find<BaseLevelManager>().OnLevelCompleted!();
            Player.Until(() => _game.Scene == "CongratulationPage");
        });
        InEach(() =>
        {
            Assert.Empty(SaveManager.LevelData.customSave);
            Assert.InRange(_game.Find<TimerManager>().Timer, 0, 1);
            Play("New");
        });
        InEach(AssertIsNew);

        owner?.Dispose();
        if (disk == null)
            return;
        disk.Dispose(); // There is room again.
        _game.Hub.SaveGameData();
        _game.Restart();
        InEach(AssertIsNew);

        void InEach(Action act)
        {
            foreach ((EnumLevelCategory chapter, int level) in levels)
            {
                _game.Enter(chapter, level);
                act();
            }
        }

        void Play(string flag)
        {
            _game.Find<BaseLevelManager>().AddCustomStringToSaveData(flag);
            Player.Wait(7); // By then, the time is saved, too.
        }

        static void AssertIsNew() => Assert.Equal(["New"], SaveManager.LevelData.customSave);
    }

    [Fact]
    public void A_level_can_be_played_although_the_disk_has_no_room_for_its_chapters_folder_and_is_saved_when_there_is_room()
    {
        string obstacle = Path.Combine(_game.Folder, "Quor1"); // No folder of that name can be made.
        File.WriteAllText(obstacle, "");
        _game.Enter(EnumLevelCategory.Quor1, 1);
        Player.Tap("Door");
        Player.Until(() => _game.Room == 1);
        File.Delete(obstacle);
        _game.Hub.SaveGameData();
        _game.Restart();
        _game.Enter(EnumLevelCategory.Quor1, 1);
        Assert.Equal(1, _game.Room);
    }

    [Fact]
    public void A_level_that_is_played_again_keeps_its_progress_although_the_players_record_can_no_longer_be_saved()
    {
        _game.Enter();
        _game.Find<BaseLevelManager>().OnLevelCompleted!();
        Player.Until(() => _game.Scene == "CongratulationPage");
        _game.Hub.SaveGameData(); // As the real page does.
        string blocked = Path.Combine(_game.Folder, "GameData.json.new"); // Another program uses the record.
        Directory.CreateDirectory(blocked);
        _game.Enter();
        _game.Find<BaseLevelManager>().AddCustomStringToSaveData("Cellar_WasSeen");
        _game.Restart();
        Assert.True(TestGame.HasFlag("Cellar_WasSeen"));
    }

    [Fact]
    public void The_levels_menu_leads_home_and_starts_the_level_again()
    {
        _game.Enter();
        Player.Tap("Door");
        Player.Wait(2);
        Player.Tap("SettingsButton");
        Player.Tap("Ways/Home");
        Player.Until(() => _game.Scene == "NewMainMenu");
        _game.Enter();
        Assert.Equal(1, _game.Room);
        Assert.InRange(_game.Find<TimerManager>().Timer, 2, 4);

        Player.Tap("SettingsButton");
        Player.Tap("Ways/Again");
        Player.Tap("Question/Panel/Yes");
        BaseLevelManager before = _game.Find<BaseLevelManager>();
        Player.Until(() => before.IsDestroyed);
        Player.Wait(0.1f);
        Assert.Equal(0, _game.Room);
        Assert.InRange(_game.Find<TimerManager>().Timer, 0, 1);
    }

    [Theory]
    [InlineData("window")]
    [InlineData("escape")]
    [InlineData("killed")]
    public void Room_and_time_are_kept_when_the_window_is_closed_the_player_quits_or_the_game_is_killed(string way)
    {
        _game.Enter();
        Player.Tap("Door");
        Player.Wait(12);
        if (way == "escape")
            _game.Find<PopUpPage>().LevelQuitYes();
        else
            Player.Restart(way == "killed");
        Player.Wait(1);
        _game.Enter();
        Assert.Equal(1, _game.Room);
        Assert.InRange(_game.Find<TimerManager>().Timer, way == "killed" ? 9 : 12, 14);
    }

    [Fact]
    public void A_small_game_goes_on_where_it_was_left()
    {
        SaveManager.EarnedCoinsPuzzleManagerData.currentPuzzleState = 3;
        SaveManager.SaveEarnedCoinsPuzzleData("Oysters");
        Player.Restart();
        SaveManager.LoadEarnedCoinsPuzzleState("Oysters");
        Assert.Equal(3, SaveManager.EarnedCoinsPuzzleManagerData.currentPuzzleState);
    }

    [Fact]
    public void A_level_never_gets_the_progress_of_another()
    {
        _game.Enter();
        Player.Tap("Door");
        SaveManager.BeginVisit("Quor1", "Cellar"); // A level of the same name in another chapter.
        Assert.Equal(0, SaveManager.LevelData.currentBGIndex);
        _game.Enter();
        Assert.Equal(1, _game.Room);
        SaveManager.LoadLevelData("Quor1", "Cellar"); // The other level's record is read while this level is open.
        _game.Find<BaseLevelManager>().AddCustomStringToSaveData("Cellar_WasSeen");
        _game.Restart();
        Assert.Equal(1, _game.Room);

        // Now neither the level's record nor its copy can be read.
        Player.Restart();
        foreach (string file in Directory.GetFiles(Path.Combine(_game.Folder, "Quor37"), "Quor37_Cellar_Data*"))
            File.WriteAllText(file, "water damage");
        _game.Enter(EnumLevelCategory.Quor1, 1);
        Player.Tap("Door");
        _game.Enter();
        Assert.Equal(0, _game.Room);
        Assert.Contains(Directory.GetFiles(Path.Combine(_game.Folder, "Quor37")), file => File.ReadAllText(file) == "water damage");
    }

    [Fact]
    public void A_challenge_that_was_never_played_ends_with_the_next_level()
    {
        CurrentActiveChallenge.IsInChallenge = true;
        CurrentActiveChallenge.CurrentChallenge = new ChallengeFriends { LevelNo = 720, TargetTimer = 20 };
        _game.Enter();
        Player.Tap("Door");
        Player.Wait(1);
        _game.Restart(isKilled: true);
        Assert.Equal((false, 1), (CurrentActiveChallenge.IsInChallenge, _game.Room));
    }

    [Theory]
    [InlineData("Home")]
    [InlineData("Escape")]
    [InlineData("Again")]
    [InlineData("Win")]
    [InlineData("Lose")]
    public void A_friends_challenge_does_not_change_the_players_own_progress_in_the_level(string end)
    {
        _game.Enter();
        Player.Tap("Door");
        Player.Wait(1);

        CurrentActiveChallenge.IsInChallenge = true;
        CurrentActiveChallenge.CurrentChallenge = new ChallengeFriends { LevelNo = 716, TargetTimer = 20 };
        _game.Enter();
        Assert.Equal(0, _game.Room);
        Player.Tap("Door");
        Player.Until(() => _game.Room == 1);
        _game.Find<BaseLevelManager>().AddCustomStringToSaveData("Cellar_Safe");
        switch (end)
        {
            case "Home":
                _game.Find<LevelSettingsPage>().GoHome();
                break;
            case "Escape":
                _game.Find<PopUpPage>().LevelQuitYes();
                break;
            case "Again":
                _game.Find<LevelSettingsPage>().ResetLevel();
                break;
            case "Win":
                _game.Find<BaseLevelManager>().Debug_CompleteLevel();
                break;
            default:
                Player.Until(() => _game.Scene == "CongratulationPage");
                Assert.Equal(20, _game.Hub.gameData.lastLevelCompletedTime);
                break;
        }

        Player.Wait(1);
        if (end is "Win" or "Lose")
        {
            Assert.Equal(end == "Win" ? "Quor_C_B10" : "Quor_C_B50", _game.Node("ChallengeResultText").Get<Label>()!.Key);
            int gold = _game.Hub.gameData.GoldCoinCount;
            _game.Find<ChallengeFriendsCongratulationsPage>().ClaimVictoryReward();
            _game.Find<ChallengeFriendsCongratulationsPage>().ClaimVictoryReward();
            Assert.Equal(gold + (end == "Win" ? UtilityData.ChallengeVictoryReward : 0), _game.Hub.gameData.GoldCoinCount);
            Player.Tap("HomeButton");
            Player.Until(() => _game.Scene == "NewMainMenu");
        }

        _game.Enter();
        Assert.Equal((1, 1), (_game.Room, _game.Find<ProgressManager>().currentObjectCount));
        Assert.Empty(SaveManager.LevelData.customSave);
        Assert.NotEqual(717, _game.Hub.levelData[EnumLevelCategory.Quor37]!.CurrentLevel);
    }
}
