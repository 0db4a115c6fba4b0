using Korb_Mirel;

namespace Game.Tests.Data;

public sealed class ProgressTests : IDisposable
{
    private readonly HubGame _game = new();

    private DataManager Hub => _game.Hub;

    private ChapterProgress Chapter37 => Hub.levelData.Chapters[36];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_start_of_the_game_unlocks_all_levels_and_keeps_what_was_reached()
    {
        Hub.levelData.Chapters[11].LevelState = [3, 2, 2, 4, 5, 2, 1, 1, 1, 1];
        Hub.levelData.Chapters[0].LevelState = [2, 3];
        Hub.levelData.Chapters[0].LevelStars = [0, 3];
        Hub.levelData.GoldCoinsSpent = [.. Enumerable.Range(1, 940)];

        Hub.SetNewLevelData();

        Assert.Equal([3, 1, 1, 4, 5, 1, 1, 1, 1, 1], Hub.levelData.Chapters[11].LevelState);
        Assert.Equal([1, 3, 1, 1], Hub.levelData.Chapters[0].LevelState[..4]);
        Assert.Equal((25, 3), (Hub.levelData.Chapters[0].LevelStars.Length, Hub.levelData.Chapters[0].LevelStars[1]));
        Assert.Equal((1000, 940), (Hub.levelData.GoldCoinsSpent.Length, Hub.levelData.GoldCoinsSpent[939]));
    }

    [Fact]
    public void Finishing_a_level_makes_the_next_one_the_current_level()
    {
        Play(718);
        Assert.Equal([1, 1, 3, 1], Chapter37.LevelState[..4]);
        Assert.Equal(719, Chapter37.CurrentLevel);
        Assert.Equal(1, Hub.GetTotalLevelsCompleted());

        Hub.SetCurrentLevelOnOpen(718);
        Assert.Equal((4, 3), (Chapter37.LevelState[2], Chapter37.LevelCompleted[2]));

        int[] states = [.. Chapter37.LevelState];
        Play(715); // This level is in the chapter before.
        Assert.Equal(states, Chapter37.LevelState);

        Play(735);
        Assert.Equal((3, 736), (Chapter37.LevelState[19], Chapter37.CurrentLevel));
        Assert.Equal((733, 2), (Hub.GetTotalLevelsCount(), Hub.GetTotalLevelsCompleted()));
    }

    [Fact]
    public void A_level_is_unlocked_for_one_key_and_only_once()
    {
        int unlocked = 0;
        Hub.OnLevelUnlocked += () => unlocked++;
        Chapter37.LevelState[1] = 2;
        Hub.gameData.currentLevelForPurchase = 717;
        Hub.gameData.KeyCount = 1;

        Assert.True(Hub.DeductKeys());
        Assert.False(Hub.DeductKeys());
        Hub.EnableLevel();

        Assert.Equal((1, 0, 1), (Chapter37.LevelState[1], Hub.gameData.KeyCount, unlocked));
    }

    [Fact]
    public void Paid_help_is_counted_for_the_level_in_which_it_was_used()
    {
        Hub.gameData.CurrentLevel = 720;
        Hub.OnCoinUsed(5);
        Hub.OnHintUsed();
        Hub.gameData.CurrentLevel = 1; // This level is in another chapter.
        Hub.OnHintUsed();

        Assert.Equal((6, 6), (Chapter37.HintSpent[4], Chapter37.HintSpent.Sum()));
    }

    private void Play(int level)
    {
        Hub.gameData.CurrentLevel = level;
        Hub.SetCurrentLevelOnOpen(level);
        Hub.UpdateLevelStateOnComplete();
    }
}
