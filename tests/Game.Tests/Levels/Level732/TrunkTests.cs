using System.Numerics;
using Quor.Common.Quor_Level_Yrk_17_Puzzle_01;
using Quor_Common;

namespace Game.Tests.Levels.Level732;

public sealed class TrunkTests : IDisposable
{
    private const float Cell = 0.95f;

    private readonly Barge _game = new();
    private readonly Manager _trunk;

    public TrunkTests()
    {
        _trunk = _game.Find<Manager>();
        _trunk.Node.FindAbove<PuzzleManager>()!.PuzzleOpen();
        _game.Player.Wait(1);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>What is packed stays, so a second place would spoil the trunk.</summary>
    [Fact]
    public void Each_costume_has_just_one_place_between_the_shoes()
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
    public void What_doesnt_fit_goes_back_and_a_reset_stops_it_on_its_way()
    {
        FittingPiece ghost = _trunk.pieces[0];
        Vector2 pile = ghost.Node.Position;
        _game.Player.Drag(ghost.Node.WorldPosition, ghost.winPos - new Vector2(0, Cell)); // On a shoe.
        Assert.False(ghost.isFixed);
        _trunk.RestartGame();
        Assert.Equal((pile, ghost.startScale), (ghost.Node.Position, ghost.Node.Scale.X));

        _game.Player.Drag(ghost.Node.WorldPosition, ghost.winPos);
        Assert.True(ghost.isFixed);
        Assert.Equal(ghost.childPoints.Length, _trunk.points.Count(static point => !point.isEmpty));
    }
}
