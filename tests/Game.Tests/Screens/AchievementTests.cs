using Korb_Mirel;
using Zeph;

namespace Game.Tests.Screens;

public sealed class AchievementTests : IDisposable
{
    private readonly HubGame _game = new();
    private readonly AchievementManager _manager;
    private readonly List<int> _unlocked = [];

    public AchievementTests()
    {
        _manager = _game.Player.App.Scenes.Active.Add("Achievements").Add<AchievementManager>();
        _game.Hub.AchievementUnlocked += index => _unlocked.Add(index + 1);
        _game.Player.Wait(0.1f);
    }

    private GameData Data => _game.Hub.gameData;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Fast_levels_and_finished_chapters_bring_their_achievements_once()
    {
        Finish(EnumLevelCategory.Quor6, 5, 2701);
        Assert.Empty(_unlocked);
        Finish(EnumLevelCategory.Quor6, 5, 2700);
        Finish(EnumLevelCategory.Quor6, 5, 2700);
        Finish(EnumLevelCategory.Quor2, 10, 9999);
        Assert.Equal([3, 35], _unlocked);

        int[] completed = _game.Hub.levelData[EnumLevelCategory.Quor2]!.LevelCompleted;
        Array.Fill(completed, UtilityData.COMPLETED_STATE);
        completed[3] = 0;
        Finish(EnumLevelCategory.Quor2, 9, 9999);
        Assert.Equal([3, 35], _unlocked);
        completed[3] = UtilityData.COMPLETED_STATE;
        Finish(EnumLevelCategory.Quor2, 4, 9999);
        Assert.Equal([3, 35, 38], _unlocked);
        Assert.Equal(((2, 7), (1, 7)), (AchievementManager.CountIn(EnumLevelCategory.Quor2), AchievementManager.CountIn(EnumLevelCategory.Quor6)));
        _game.Restart();
        Assert.Equal([3, 35, 38], Enumerable.Range(1, 115).Where(number => Data.achievementData.allAchievements[number - 1]));
    }

    [Fact]
    public void Some_achievements_come_only_when_something_was_done_several_times()
    {
        for (int level = 2; level <= 6; level++)
        {
            Finish(EnumLevelCategory.Quor7, level, 100);
            Finish(EnumLevelCategory.Quor7, level, 100);
        }

        _manager.OnSpecialMoment(26);
        _manager.OnSpecialMoment(26);
        _manager.CommonAchievements_46(500);
        _manager.CommonAchievements_46(500);
        Assert.Equal([11, 26, 46], _unlocked);
    }

    private void Finish(EnumLevelCategory chapter, int level, int seconds)
    {
        (Data.CurrentLevelCategory, Data.CurrentLevel, Data.lastLevelCompletedTime) = (chapter, Chapter.Of(chapter)!.First + level - 1, seconds);
        _manager.OnLevelCompleted();
    }
}
