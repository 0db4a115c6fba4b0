using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Levels;

/// <summary>What makes a puzzle harder is for those who know it.</summary>
public sealed class PlayedAgainTests
{
    [Theory]
    [InlineData(729, "StarsWindow", "MoveCount")]
    [InlineData(732, "TrunkWindow", "ChallengePuzzlePanel")]
    public void Only_who_has_solved_the_level_is_held_to_moves_or_time(int level, string window, string hurdle)
    {
        using var game = new BuiltLevel(level);
        Open(game, window);
        Assert.False(game.Node(hurdle).IsShown);

        game.Hub.gameData.bestTimeCompletions[level - 1] = new BestTimeCompletion { initialCheck = true, bestTimeCompletion = 600 };
        game.Hub.AddGoldCoinCount(5, 0); // The stake.
        game.Restart();
        Open(game, window);
        Assert.True(game.Node(hurdle).IsShown);
    }

    [Fact]
    public void Few_lamps_may_move_and_the_last_may_solve_it()
    {
        using var game = new BuiltLevel(729);
        game.Hub.gameData.bestTimeCompletions[728] = new BestTimeCompletion { initialCheck = true, bestTimeCompletion = 600 };
        Open(game, "StarsWindow");
        Node panel = game.Node("OutOfMovesPanel");
        Press(game, string.Join(' ', Enumerable.Repeat("Paw Waist", 10)) + " Paw"); // There and back.
        Assert.True(panel.IsShown);
        game.Player.Tap("OutOfMovesResetButton");
        game.Player.Wait(2);
        Assert.False(panel.IsShown);

        game.Node("MoveCount").Get<PuzzleChallengeScript>()!.CurrentMove = 11;
        Press(game, "Paw Teeth Ear Waist Boot Paw Waist Flea Tail Boot Waist");
        Assert.False(panel.IsShown);
        Assert.True(game.Find<Quor_Common.Quor_Level_729.Manager>().IsSolved);
    }

    private static void Press(BuiltLevel game, string places)
    {
        foreach (string place in places.Split(' '))
        {
            game.Player.Tap($"Spots/{place}");
            game.Player.Wait(1.3f);
        }
    }

    private static void Open(BuiltLevel game, string window)
    {
        if (game.Player.FindTouchable("SkipButton") != null)
            game.Player.Tap("SkipButton");
        game.Player.Wait(8); // The phone shows the task.
        game.Node(window).Get<PuzzleManager>()!.PuzzleOpen();
        game.Player.Wait(1);
    }
}
