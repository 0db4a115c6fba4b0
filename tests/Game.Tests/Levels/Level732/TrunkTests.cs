using System.Numerics;
using Quor.Common.Quor_Level_Yrk_17_Puzzle_01;
using Quor_Common;

namespace Game.Tests.Levels.Level732;

/// <summary>The puzzle of the trunk: seven costumes have to be fitted in between the shoes.</summary>
public sealed class TrunkTests : IDisposable
{
    private const float Cell = 0.95f;

    private readonly BargeGame _game = new();
    private readonly Manager _trunk;

    public TrunkTests()
    {
        _trunk = _game.Find<Manager>();
        _trunk.Node.FindAbove<PuzzleManager>()!.PuzzleOpen();
        _game.Player.Wait(1);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>A costume that was packed can't be moved any more, so it must not fit at a second place.</summary>
    [Fact]
    public void Each_costume_fits_at_exactly_one_place()
    {
        foreach (FittingPiece costume in _trunk.pieces)
        {
            var places = new List<Vector2>();
            for (int row = -5; row <= 5; row++)
            {
                for (int column = -6; column <= 6; column++)
                {
                    Vector2 place = costume.winPos + new Vector2(column, row) * Cell;
                    if (costume.childPoints.All(point => _trunk.points.Any(free => Vector2.Distance(free.Node.Position, place + point.Node.Position) < 0.1f)))
                        places.Add(place);
                }
            }

            Assert.Equal([costume.winPos], places);
        }
    }

    [Fact]
    public void While_a_costume_goes_back_another_one_and_then_itself_can_be_packed()
    {
        FittingPiece ghost = _trunk.pieces[0], goose = _trunk.pieces[^1];
        _game.Player.DragSeconds = 0.1f;
        _game.Player.Drag(ghost.Node.WorldPosition, ghost.winPos - new Vector2(0, Cell)); // A shoe lies there.
        _game.Player.Drag(goose.Node.WorldPosition, goose.winPos);
        _game.Player.Drag(ghost.Node.WorldPosition, ghost.winPos);
        _game.Player.Wait(1);
        Assert.Equal((true, true, ghost.winPos), (goose.isFixed, ghost.isFixed, ghost.Node.Position));
    }

    [Fact]
    public void A_costume_that_does_not_fit_goes_back_and_a_reset_during_that_puts_it_there_at_once()
    {
        FittingPiece ghost = _trunk.pieces[0];
        Vector2 pile = ghost.Node.Position;
        _game.Player.Drag(ghost.Node.WorldPosition, ghost.winPos - new Vector2(0, Cell)); // A shoe lies there.
        Assert.False(ghost.isFixed);
        _trunk.RestartGame();
        Assert.Equal((pile, ghost.startScale), (ghost.Node.Position, ghost.Node.Scale.X));

        _game.Player.Drag(ghost.Node.WorldPosition, ghost.winPos);
        Assert.True(ghost.isFixed);
        Assert.Equal(ghost.childPoints.Length, _trunk.points.Count(static point => !point.isEmpty));
    }
}
