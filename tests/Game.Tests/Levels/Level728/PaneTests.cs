using System.Numerics;
using Quor_Common;
using Quor_Common.Quor_Level_728;

namespace Game.Tests.Levels.Level728;

public sealed class PaneTests : IDisposable
{
    private readonly BuiltLevel _game = new(728);
    private readonly Manager _pane;

    public PaneTests()
    {
        _game.Find<Manager>().Node.FindAbove<PuzzleManager>()!.PuzzleOpen();
        _game.Player.Wait(0.5f);
        _pane = _game.Find<Manager>();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Each_shard_fits_at_home_and_the_last_one_mends_the_pane()
    {
        foreach (Pieces shard in _pane.pieces)
        {
            Assert.False(_pane.IsSolved);
            Drop(shard, shard.winPos);
            Assert.True(shard.isFixed);
        }

        Assert.True(_pane.IsSolved);
    }

    private void Drop(Pieces shard, Vector2 place) => _game.Player.Drag(shard.Node.WorldPosition, place);
}
