using Korb_Mirel;
using Quor.Common.Quor_Level_Yrk_16_Puzzle_01;
using Quor_Common;

namespace Game.Tests.Levels.Level728;

/// <summary>The puzzle of the star dial: a disc and a ring have the halves of three animals, which have to be completed one after the other.</summary>
public sealed class StarsTests
{
    /// <summary>The second row completes the crab before the heron, which doesn't count.</summary>
    /// <param name="turns">D turns the disc, R the ring.</param>
    /// <param name="animals">How many animals are complete afterwards.</param>
    [Theory]
    [InlineData("D", 1)]
    [InlineData("RRRD", 0)]
    [InlineData("DRRR", 2)]
    [InlineData("DRRRDDRR", 3)]
    public void Animals_count_only_if_they_are_completed_in_their_order(string turns, int animals)
    {
        using var game = new ClockTowerGame();
        Manager dial = game.Find<Manager>();
        dial.Node.FindAbove<PuzzleManager>()!.PuzzleOpen();
        game.Player.Wait(0.5f);
        foreach (char turn in turns)
        {
            game.Player.Until(() => dial.IsTouchable);
            game.Player.Tap(turn == 'D' ? "TurnDisc" : "TurnRing");
        }

        game.Player.Wait(1);
        Assert.Equal(animals, dial.pieces.Count(piece => piece.isCrt));
        Assert.Equal(animals == 3, ClockTowerGame.HasFlag("BG3puzzleHasCompleted"));
    }

    [Fact]
    public void The_halves_of_a_complete_animal_are_hidden_until_a_reset()
    {
        using var game = new ClockTowerGame();
        Manager dial = game.Find<Manager>();
        dial.Node.FindAbove<PuzzleManager>()!.PuzzleOpen();
        game.Player.Wait(0.5f);
        game.Player.Tap("TurnDisc");
        game.Player.Wait(2);
        Assert.Equal(["Heron", "Heron"], dial.allPieces.Where(half => !half.IsOn).Select(half => half.Name));
        dial.ResetPuzzle();
        Assert.All(dial.allPieces, half => Assert.True(half.IsOn));
    }

    /// <summary>The light of an animal that was just completed goes out even if the player skips the rest or leaves meanwhile.</summary>
    [Theory]
    [InlineData("D", true)]
    [InlineData("DRRRDDRR", false)]
    public void No_light_stays_on_in_the_solved_dial(string turns, bool isSkipped)
    {
        using var game = new ClockTowerGame();
        Manager dial = game.Find<Manager>();
        PuzzleManager window = dial.Node.FindAbove<PuzzleManager>()!;
        window.PuzzleOpen();
        game.Player.Wait(0.5f);
        foreach (char turn in turns)
        {
            game.Player.Until(() => dial.IsTouchable);
            game.Player.Tap(turn == 'D' ? "TurnDisc" : "TurnRing");
        }

        game.Player.Until(() => Array.Exists(dial.pieces, static piece => piece.glow1.IsOn));
        if (isSkipped)
            dial.SkipGame();
        else
            BackKey.Press();
        game.Player.Wait(2);
        window.PuzzleOpen();
        game.Player.Wait(1);
        Assert.All(dial.pieces, static piece => Assert.False(piece.glow1.IsOn));
    }
}
