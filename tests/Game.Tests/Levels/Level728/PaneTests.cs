using System.Numerics;
using Quor_Common;
using Quor_Common.Quor_Level_728;

namespace Game.Tests.Levels.Level728;

/// <summary>The puzzle of the broken pane: four pieces of glass have to be fitted into a round hole.</summary>
public sealed class PaneTests : IDisposable
{
    private readonly ClockTowerGame _game = new();
    private readonly PuzzleManager _window;
    private readonly Manager _pane;

    public PaneTests()
    {
        _pane = _game.Find<Manager>();
        _window = _pane.Node.FindAbove<PuzzleManager>()!;
        _window.PuzzleOpen();
        _game.Player.Wait(0.5f);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>A piece that was placed can't be moved any more, so it must not fit at a wrong place.</summary>
    [Fact]
    public void Each_piece_fits_only_at_its_own_place_and_the_last_one_solves_the_puzzle()
    {
        foreach (Pieces shard in _pane.pieces)
        {
            foreach (Pieces other in _pane.pieces.Where(other => other != shard))
            {
                _game.Player.Drag(shard.Node.WorldPosition, other.winPos);
                Assert.False(shard.isFixed);
                _game.Player.Until(() => _pane.canPlay);
            }

            Assert.All(_pane.points.Skip(Array.IndexOf(_pane.pieces, shard) * 3), point => Assert.True(point.isEmpty));
            _game.Player.Drag(shard.Node.WorldPosition, shard.winPos);
            Assert.True(shard.isFixed);
        }

        Assert.True(_pane.IsSolved);
    }

    [Fact]
    public void A_piece_can_be_tapped_and_then_its_place()
    {
        FittingPiece shard = _pane.pieces[0];
        _game.Player.Tap(shard.Node.WorldPosition + new Vector2(0.3f, 0)); // Hardly anybody hits the middle.
        _game.Player.Wait(0.5f);
        _game.Player.Tap(shard.winPos);
        _game.Player.Wait(0.7f);
        Assert.True(shard.isFixed);
    }

    [Fact]
    public void A_skip_while_a_piece_flies_back_puts_all_at_their_places()
    {
        _game.Player.Drag(_pane.pieces[0].Node.WorldPosition, new Vector2(0, -2));
        Assert.False(_pane.canPlay);
        _window.PuzzleSkip();
        _game.Player.Wait(0.6f);
        Assert.All(_pane.pieces, shard => Assert.Equal(shard.winPos, shard.Node.Position));
        Assert.True(ClockTowerGame.HasFlag("PuzzleCompleted"));
    }
}
