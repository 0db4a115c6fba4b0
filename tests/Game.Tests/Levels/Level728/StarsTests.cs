using Quor.Common.Quor_Level_Yrk_16_Puzzle_01;
using Quor_Common;

namespace Game.Tests.Levels.Level728;

public sealed class StarsTests
{
    /// <summary>D turns the disc, R the ring. The crab comes by while the heron is still missing, and doesn't count.</summary>
    [Theory]
    [InlineData("D", 1)]
    [InlineData("RRRD", 0)]
    [InlineData("DRRR", 2)]
    [InlineData("DRRRDDRR", 3)]
    public void Animals_count_one_after_the_other(string turns, int animals)
    {
        using var game = new ClockTower();
        Manager dial = game.Find<Manager>();
        dial.Node.FindAbove<PuzzleManager>()!.PuzzleOpen();
        game.Player.Wait(0.5f);
        foreach (char turn in turns)
        {
            game.Player.Until(() => dial.CanTurn);
            game.Player.Tap(turn == 'D' ? "TurnDisc" : "TurnRing");
        }

        game.Player.Wait(1);
        Assert.Equal(animals, dial.pieces.Count(piece => piece.isCrt));
        Assert.Equal(animals == 3, ClockTower.Remembers("BG3puzzleHasCompleted"));
    }

    [Fact]
    public void A_complete_animal_leaves_the_discs_until_the_dial_begins_anew()
    {
        using var game = new ClockTower();
        Manager dial = game.Find<Manager>();
        dial.Node.FindAbove<PuzzleManager>()!.PuzzleOpen();
        game.Player.Wait(0.5f);
        game.Player.Tap("TurnDisc");
        game.Player.Wait(2);
        Assert.Equal(["Heron", "Heron"], dial.allPieces.Where(half => !half.IsOn).Select(half => half.Name));
        dial.ResetPuzzle();
        Assert.All(dial.allPieces, half => Assert.True(half.IsOn));
    }
}
