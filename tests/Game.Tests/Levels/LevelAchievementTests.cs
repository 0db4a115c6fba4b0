using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Game.Tests.Levels;

/// <summary>Achievements that players get for something they do in a level.</summary>
public sealed class LevelAchievementTests
{
    private static bool[] Reached => DataManager.Instance.gameData.achievementData.allAchievements;

    /// <summary>Numbers of the achievements that the player has.</summary>
    private static int[] All => [.. Enumerable.Range(1, 115).Where(number => Reached[number - 1])];

    [Theory]
    [InlineData(720, 25, "drag mirror Duchess")]
    [InlineData(724, 32, "drag thunder Captain")]
    public void After_a_kill_the_achievement_comes_when_the_scene_is_seen_again(int level, int number, string last)
    {
        using var game = new GuidedLevel(level);
        foreach (WalkthroughLine line in Walkthrough.Of(level).Lines)
        {
            game.Do(line);
            if (line.Text == last)
                break;
        }

        game.Player.Wait(1);
        Assert.Empty(All);
        game.Restart();
        for (int i = 0; i < 40 && All.Length == 0; i++)
        {
            game.ReadNextLine();
            game.Player.Wait(0.5f);
        }

        Assert.Equal([number], All);
    }

    /// <summary>The player has zoomed in so that the thing lies under the inventory.</summary>
    [Fact]
    public void A_hint_for_a_thing_that_the_tray_covers_first_moves_the_picture()
    {
        using var game = new BuiltLevel(726);
        game.ReadAllLines();
        game.Player.Tap("InJohns");
        Node thing = game.Player.UntilTouchable("Johns");
        game.Player.Wait(1);
        game.Player.Wheel(new Vector2(0, 5), 2);
        game.Player.Wait(1);
        Assert.True(game.Player.App.Pointer.At(thing.ToScreen(thing.WorldPosition))!.IsWithin(game.Node("Tray")));
        game.Level.BaseHintManager!.HintIndex = 1;
        game.Level.BaseHintManager.OnHint();
        game.Player.Wait(1);
        Assert.False(game.Player.App.Pointer.At(thing.ToScreen(thing.WorldPosition))!.IsWithin(game.Node("Tray")));
    }

    [Fact]
    public void A_stroked_cat_counts_once_in_each_level()
    {
        using var game = new GuidedLevel(716);
        PlayUntilCatComes(game);
        for (int visit = 0; visit < 2; visit++)
        {
            for (int i = 0; i < 4; i++)
            {
                game.Do("tap CatFloor");
                game.Player.Wait(1);
            }

            game.Restart();
        }

        Assert.Equal(1, game.Hub.gameData.achievementData.SpecialConditionForAchievement_37);
        game.Level.Debug_CompleteLevel();
        game.Player.Until(() => game.IsOver, "the end");
        game.Player.Wait(3);
        game.Restart(false);
        PlayUntilCatComes(game);
        game.Do("tap CatFloor");
        Assert.Equal(1, game.Hub.gameData.achievementData.SpecialConditionForAchievement_37);
        Assert.Empty(All);
    }

    /// <summary>Plays the walkthrough up to where the cat has come.</summary>
    private static void PlayUntilCatComes(GuidedLevel game)
    {
        foreach (WalkthroughLine line in Walkthrough.Of(716).Lines.TakeWhile(line => line.Text != "tap ToPlate"))
            line.Play(game.Player);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_breakfast_game_without_a_mistake_brings_an_achievement(bool isClumsy)
    {
        using var game = new BuiltLevel(716);
        foreach (WalkthroughLine line in Walkthrough.Of(716).Lines)
        {
            if (isClumsy && line.Text == "drag Food/tea character2")
                new WalkthroughLine("test", 0, "drag Food/jam character2").Play(game.Player);
            line.Play(game.Player);
        }

        Assert.Equal(isClumsy ? [] : [9], All);
    }

    /// <summary>A player who follows hints and skips puzzles gets only the achievements that belong to the story.</summary>
    [Theory]
    [InlineData(716)]
    [InlineData(717)]
    [InlineData(718)]
    [InlineData(720, 25)]
    [InlineData(722)]
    [InlineData(723)]
    [InlineData(724, 32)]
    [InlineData(727)]
    [InlineData(728)]
    [InlineData(730)]
    [InlineData(731)]
    [InlineData(733)]
    [InlineData(735, 62)]
    public void Hints_and_skips_bring_only_the_achievements_of_the_story(int level, params int[] expected)
    {
        using var game = new BuiltLevel(level);
        new HintFollower(game).PlayToEnd();
        Assert.Equal(expected, All);
    }
}
