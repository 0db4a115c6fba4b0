using Engine;
using Quor_Common;
using Zeph;

namespace Game.Tests.Levels.Level735;

/// <summary>The end of the last level, in which the player says the last line of the play.</summary>
public sealed class LastLineTests
{
    private const int Book = 8;

    [Fact]
    public void The_ending_begins_only_when_the_player_says_the_last_line()
    {
        using var game = new BargeGame();
        game.OpenCloseUp(Book);
        game.Player.Tap("LastLeaf");
        game.Player.Wait(10);
        Assert.False(BargeGame.HasFlag("EndingCutsceneStart"));

        game.Restart();
        game.Player.Wait(6);
        game.OpenCloseUp(Book);
        game.Player.Tap("Say");
        game.Player.Wait(3);
        Assert.True(BargeGame.HasFlag("EndingCutsceneStart"));

        game.Player.Press(Key.Escape); // Asks whether to leave, although the book still lies open behind the cut-scene.
        game.Player.Wait(1);
        Assert.True(game.Player.App.Scenes.IsOpen(UtilityData.popSceneName));
    }

    [Fact]
    public void The_levels_clock_runs_on_after_the_last_puzzle()
    {
        using var game = new BargeGame();
        game.Find<PuzzleManager>().PuzzleOpen();
        game.Player.Wait(0.5f);
        game.Find<PuzzleManager>().PuzzleSkip();
        game.Player.Wait(3);
        float solved = game.Find<TimerManager>().Timer;
        game.Player.Wait(5);
        Assert.Equal(solved + 5, game.Find<TimerManager>().Timer, 0.5);
    }
}
