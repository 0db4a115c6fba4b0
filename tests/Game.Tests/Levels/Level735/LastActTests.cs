using Engine;
using Quor_Common;
using Quor_Common.Quor_Level_735;

namespace Game.Tests.Levels.Level735;

/// <summary>
/// The puzzle of the last act: halves of pairs slide over a floor until something stops them, and disappear where they meet. There are three scenes.
/// </summary>
public sealed class LastActTests : IDisposable
{
    private const string FirstScene = "Halves1/Stocking Down, Halves1/Glove Left, Halves1/Stocking Right, Halves1/Glove Down";

    private readonly BargeGame _game = new();
    private readonly Manager _act;

    public LastActTests()
    {
        _act = _game.Find<Manager>();
        _game.Find<PuzzleManager>().PuzzleOpen();
        _game.Player.Wait(0.5f);
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("Halves1/Stocking Down", 0, 1)] // The glove below stops the stocking.
    [InlineData("Halves1/Stocking Right", 0, 1)]
    [InlineData(FirstScene, 1, 0)] // All halves have met, so the next scene begins.
    public void A_piece_slides_until_something_stops_it(string moves, int scene, int count)
    {
        Play(moves);
        Assert.Equal((scene, count), (_act.Stage, _act.moveCount));
        Assert.All(_act.st1Pieces, piece => Assert.Equal(scene > 0, piece.isCrt));
        Assert.All(_act.st1Pieces, piece => Assert.Equal(piece.currentPoint.Node.WorldPosition, piece.Node.WorldPosition));
    }

    [Fact]
    public void After_too_many_moves_a_remark_comes_and_the_puzzle_begins_again_with_the_first_scene()
    {
        Play(FirstScene);
        for (int i = 0; i < 40; i++)
        {
            Assert.Equal(1, _act.Stage);
            Play(i % 2 == 0 ? "Others2/Boot Up" : "Others2/Boot Down");
        }

        Assert.Equal((0, 0), (_act.Stage, _act.moveCount));
        Assert.True(_game.Find<AlphaTextManager>().IsShowingText);
        Assert.All(_act.st1Pieces, piece => Assert.True(piece.Node.IsShown && piece.currentPoint == piece.startPoint));
    }

    [Theory]
    [InlineData("Halves1/Glove", "P01", 1)] // The stocking stops in front of the glove.
    [InlineData("Lamp1", "P00", 0)] // The edge of the floor is in the way, so this counts as no move.
    public void Dragging_a_piece_lets_it_slide_in_that_direction(string to, string end, int count)
    {
        _game.Player.Drag("Halves1/Stocking", to);
        _game.Player.Wait(2);
        Assert.Equal((end, count), (_act.st1Pieces[0].currentPoint.Node.Name, _act.moveCount));
    }

    [Fact]
    public void A_drag_that_ends_because_the_window_loses_the_focus_is_no_move()
    {
        Pointer pointer = _game.Player.App.Pointer;
        pointer.Press(_game.Player.PointOf("Halves1/Stocking"));
        pointer.Move(_game.Player.PointOf("Halves1/Glove"));
        _game.Player.Frame();
        pointer.Cancel();
        _game.Player.Wait(1);
        Assert.Equal(0, _act.moveCount);
    }

    [Fact]
    public void A_drag_while_another_piece_slides_waits_until_that_one_has_arrived()
    {
        _game.Player.Tap("Halves1/Stocking");
        _act.ArrowClick(Direction.Down);
        _game.Player.Drag("Halves1/Glove", "P01");
        _game.Player.Wait(2);
        Assert.Equal(("P10", "P00", 2), (_act.st1Pieces[0].currentPoint.Node.Name, _act.st1Pieces[1].currentPoint.Node.Name, _act.moveCount));
    }

    [Fact]
    public void A_skip_while_a_piece_slides_solves_the_puzzle()
    {
        _game.Player.Tap("Halves1/Stocking");
        _act.ArrowClick(Direction.Down);
        _game.Player.Wait(0.1f);
        _game.Find<PuzzleManager>().PuzzleSkip();
        _game.Player.Wait(1.5f);
        Assert.True(BargeGame.HasFlag("puzzleHasCompleted"));
        Assert.All(_act.st3Pieces, piece => Assert.False(piece.Node.IsOn));
    }

    /// <summary>Plays moves such as "Halves1/Glove Left": a piece, and the direction in which it slides.</summary>
    private void Play(string moves)
    {
        foreach (string[] move in moves.Split(", ").Select(move => move.Split(' ')))
        {
            _game.Player.Tap(move[0]);
            _act.ArrowClick(Enum.Parse<Direction>(move[1]));
            _game.Player.Wait(2);
        }
    }
}
