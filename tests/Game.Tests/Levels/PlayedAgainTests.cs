using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Levels;

/// <summary>Puzzles in which moves or time are limited for players who have finished the level before.</summary>
public sealed class PlayedAgainTests
{
    [Theory]
    [InlineData(729, "StarsWindow", "MoveCount")]
    [InlineData(732, "TrunkWindow", "ChallengePuzzlePanel")]
    public void Moves_or_time_are_limited_only_for_players_who_have_finished_the_level_before(int level, string window, string limit)
    {
        using var game = new BuiltLevel(level);
        Open(game, window);
        Assert.False(game.Node(limit).IsShown);

        game.Hub.gameData.bestTimeCompletions[level - 1] = new BestTimeCompletion { initialCheck = true, bestTimeCompletion = 600 };
        game.Hub.AddGoldCoinCount(5, 0); // The race against time costs five coins.
        game.Restart();
        Open(game, window);
        Assert.True(game.Node(limit).IsShown);
    }

    [Fact]
    public void Using_up_all_moves_stops_the_puzzle_unless_the_last_one_solves_it()
    {
        using var game = new BuiltLevel(729);
        game.Hub.gameData.bestTimeCompletions[728] = new BestTimeCompletion { initialCheck = true, bestTimeCompletion = 600 };
        Open(game, "StarsWindow");
        Node panel = game.Node("OutOfMovesPanel");
        Press(game, string.Join(' ', Enumerable.Repeat("Paw Waist", 10)) + " Paw"); // A lamp slides there and back.
        Assert.True(panel.IsShown);
        game.Player.Tap("OutOfMovesResetButton");
        game.Player.Wait(2);
        Assert.False(panel.IsShown);

        PuzzleChallengeScript moves = game.Node("MoveCount").Get<PuzzleChallengeScript>()!;
        moves.CurrentMove = 1;
        game.Hub.AddGoldCoinCount(5, 0);
        game.Player.Tap("Spots/Paw");
        game.Player.Tap("Spots/Teeth"); // Too quick, so it waits for the first lamp, and then for more moves.
        game.Player.Tap("OutOfMovesBuyWithHintButton");
        game.Player.Wait(2);
        Assert.Equal((0, 4, false), (game.Hub.gameData.GoldCoinCount, moves.CurrentMove, panel.IsShown));

        moves.CurrentMove = 11;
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
        game.Player.Until(() => !SaveManager.LevelData.isTaskNew && game.Find<TaskManager>().LevelPhone.LevelPhoneCanvas is { IsOn: false }, "the phone to close");
        game.Node(window).Get<PuzzleManager>()!.PuzzleOpen();
        game.Player.Wait(1);
    }
}
