using System.Numerics;
using Engine;
using Quor_Common.Quor_Level_725;

namespace Game.Tests.Levels.Level725;

/// <summary>
/// The puzzle with the torn net: a spider runs in one of four directions and ties the knots on its way. It has to tie all, and the float last.
/// </summary>
public sealed class NetTests : IDisposable
{
    private const string Solution = "Right Down Left Up Left Up Right Down Left";

    private readonly MarketGame _game = new();
    private readonly Manager _net;

    public NetTests()
    {
        _net = _game.Find<Manager>();
        _net.puzzleManager!.PuzzleOpen();
        _game.Player.Wait(1);
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("")]
    [InlineData("stuck")]
    [InlineData("reset")]
    [InlineData("stuck, close")]
    public void The_net_can_be_mended_after_a_reset_or_after_the_spider_got_stuck(string before)
    {
        if (before.StartsWith("stuck"))
        {
            Run("Down Right Up Left Down"); // The spider runs past the float, and gets stuck in a corner.
            Assert.False(_net.IsSolved);
        }
        else if (before != "")
        {
            _game.Player.Tap("Mending/Arrows/Down");
            _game.Player.Wait(0.1f); // The spider is still running.
        }

        if (before == "reset")
            _net.puzzleManager!.PuzzleReset();
        if (before.EndsWith("close"))
        {
            _net.puzzleManager!.PuzzleClose(false);
            _game.Player.Wait(1);
            _net.puzzleManager.PuzzleOpen();
        }

        _game.Player.Wait(2);
        Assert.DoesNotContain(_net.pieces, static knot => knot.isFill);
        Assert.Equal(_net.startPiece.Node.WorldPosition, _net.spider.WorldPosition);
        Run(Solution);
        Assert.True(_net.IsSolved);
        Assert.All(_net.pieces, static knot => Assert.True(knot.isFill));
    }

    [Fact]
    public void The_spider_can_be_dragged_towards_an_arrow_but_stays_if_the_window_loses_the_focus()
    {
        Pointer pointer = _game.Player.App.Pointer;
        pointer.Press(_game.Player.PointOf("Mending/Runner"));
        pointer.Move(_game.Player.PointOf("Mending/Arrows/Right"));
        _game.Player.Frame();
        pointer.Cancel();
        _game.Player.Wait(1);
        Assert.Same(_net.startPiece, _net.currentPiece);

        _game.Player.Drag("Mending/Runner", "Mending/Arrows/Down");
        _game.Player.Wait(1);
        Assert.Equal("K31", _net.currentPiece.Node.Name);
    }

    [Fact]
    public void A_drag_while_the_spider_runs_counts_afterwards()
    {
        _game.Player.Tap("Mending/Arrows/Right");
        _game.Player.Wait(0.2f);
        _game.Player.Drag(_game.Player.PointOf("Mending/Runner"), _game.Player.PointOf("Mending/Runner") - new Vector2(0, 2));
        _game.Player.Wait(2);
        Assert.True(_net.currentPiece.Node.WorldPosition.Y < _net.startPiece.Node.WorldPosition.Y - 1);
    }

    [Fact]
    public void A_skip_during_a_run_ties_all_knots()
    {
        _game.Player.Tap("Mending/Arrows/Down");
        _net.SkipGame();
        _game.Player.Wait(1.5f);
        Assert.True(_net.IsSolved);
        Assert.All(_net.pieces, static knot => Assert.True(knot is { isFill: true, _2.IsOn: true, _1.IsOn: false }));
        Assert.Equal(_net.endPiece.Node.WorldPosition, _net.spider.WorldPosition);
    }

    private void Run(string way)
    {
        foreach (string direction in way.Split(' '))
        {
            _game.Player.Tap($"Mending/Arrows/{direction}");
            _game.Player.Wait(0.9f);
        }
    }
}
