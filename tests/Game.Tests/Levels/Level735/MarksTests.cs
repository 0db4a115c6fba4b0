using System.Numerics;
using Quor_Common.Quor_Level_735;

namespace Game.Tests.Levels.Level735;

/// <summary>
/// The puzzle of the marks on the stage: three actors walk to their own marks, each by a certain number of steps and never back to where he has been.
/// </summary>
public sealed class MarksTests : IDisposable
{
    private const string Moon = "Moon down, Moon right, Moon down, Moon left";

    private readonly BargeGame _game = new();
    private readonly SolvingManger321 _marks;

    public MarksTests()
    {
        _marks = _game.Find<SolvingManger321>();
        _game.OpenCloseUp(11);
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("Moon up", "0,0", 0)] // The stage ends there.
    [InlineData("Moon down, Moon right, Moon right", "1,1", 2)] // The star in the middle can't be entered.
    [InlineData(Moon, "2,0", 4)]
    [InlineData(Moon + ", Moon up", "2,0", 4)] // An actor on his mark doesn't move any more.
    [InlineData("Moon down, Moon up", "0,0", 0)] // He has been at this place.
    [InlineData("Moon down, Moon down, Moon right, Moon up", "0,0", 0)] // All steps are taken, but he isn't on his mark.
    [InlineData(Moon + ", Wolf left, Wolf right", "0,0", 0)] // A mistake of one actor sends all back.
    public void A_wrong_step_sends_all_actors_back_and_those_on_their_marks_stay(string steps, string end, int taken)
    {
        Walk(steps);
        SolvingPieceMoving moon = _marks.piecessdata[0];
        Assert.Equal((end, taken), (moon.currentpoint, moon.pieceStep));
        Assert.Equal(moon.pieceValue - taken, moon.moveglow.Count(lamp => lamp.IsOn));
        Assert.Equal(_marks.grid.GetElement(end)!.WorldPosition, moon.Node.WorldPosition);
    }

    [Theory]
    [InlineData("0,0 1,0 1,1", "1,1", 2)]
    [InlineData("0,0 1,0 1,1 2,1 2,0", "2,0", 4)]
    [InlineData("0,0 1,0 0,0 0,1 0,2", "0,0", 0)] // The actor is back in his own footprints, and no longer follows the finger.
    [InlineData("0,0 0,1 0,2 0,1", "0,0", 0)]
    [InlineData("0,0 1,0 1,1 1,2", "1,1", 2)] // The star in the middle can't be entered.
    public void An_actor_follows_the_finger_round_corners(string way, string end, int taken)
    {
        Vector2[] points = [.. way.Split(' ').Select(cell => _marks.grid.GetElement(cell)!.WorldPosition)];
        _game.Player.Drag(points[0], points.AsSpan(1));
        _game.Player.Wait(1.5f);
        Assert.Equal((end, taken), (_marks.piecessdata[0].currentpoint, _marks.piecessdata[0].pieceStep));
    }

    /// <summary>After a skip or a return to the level, there are no footprints either.</summary>
    [Fact]
    public void The_footprints_disappear_when_all_actors_are_on_their_marks()
    {
        Walk(Moon + ", Wolf left, Wolf left, Wolf down, Wolf down, Wolf right, Boy up, Boy up, Boy left");
        Assert.True(_marks.IsSolved);
        _game.Player.Until(() => _marks.prints.Alpha == 0);
    }

    [Fact]
    public void A_skip_during_a_step_puts_all_on_their_marks_and_opens_the_star()
    {
        Assert.True(_marks.TryGo(_marks.piecessdata[0], "down"));
        _game.Player.Wait(0.1f);
        _marks.SolvingManager.SolvingSkip();
        _game.Player.Until(() => _game.Player.FindTouchable("Crescent") != null);
        Assert.True(BargeGame.HasFlag("Bg2solvingComplete"));
        Assert.All(_marks.piecessdata, piece => Assert.True(piece.isInPos));
    }

    [Fact]
    public void Touching_an_actor_and_a_place_lets_him_step_there_even_if_the_touches_are_very_short()
    {
        SolvingPieceMoving moon = _marks.piecessdata[0];
        foreach (Vector2 at in new[] { moon.Node.WorldPosition, _marks.grid.GetElement("1,0")!.WorldPosition })
        {
            _game.Player.App.Pointer.Press(at);
            _game.Player.App.Pointer.Release(at);
            _game.Player.Wait(1);
        }

        Assert.Equal("1,0", moon.currentpoint);
    }

    [Fact]
    public void An_actor_who_is_dragged_again_before_he_has_arrived_takes_both_steps()
    {
        Vector2[] places = [.. new[] { "0,3", "0,2", "0,1" }.Select(cell => _marks.grid.GetElement(cell)!.WorldPosition)];
        foreach ((Vector2 from, Vector2 to) in places.Zip(places.Skip(1)))
        {
            _game.Player.App.Pointer.Press(from);
            _game.Player.App.Pointer.Move(to);
            _game.Player.App.Pointer.Release(to);
            _game.Player.Wait(0.08f);
        }

        _game.Player.Wait(1);
        Assert.Equal("0,1", _marks.piecessdata[1].currentpoint);
    }

    [Fact]
    public void Cells_are_found_by_row_and_column_and_unknown_names_find_nothing()
    {
        GridSystem grid = _marks.grid;
        Assert.Equal("1,0", grid.GetAllElements()[5].Name);
        Assert.Equal(["down", "right"], grid.GetNeighbors("0,0").Keys);
        Assert.Equal(["bottom-right", "down", "right"], grid.GetSurroundings("0,0").Keys);
        Assert.Equal(["0,2", "1,2", "2,2"], grid.GetColumnElements("1,2")!.Select(cell => cell.Name));
        Assert.All(["10,2", "1,x", "3,0", ""], name => Assert.Null(grid.GetElement(name)));
    }

    private void Walk(string steps)
    {
        foreach (string[] step in steps.Split(", ").Select(step => step.Split(' ')))
        {
            Vector2 actor = Array.Find(_marks.piecessdata, piece => piece.Node.Name == step[0])!.Node.WorldPosition;
            _game.Player.Drag(actor, actor + step[1] switch { "up" => Vector2.UnitY, "down" => -Vector2.UnitY, "left" => -Vector2.UnitX, _ => Vector2.UnitX });
            _game.Player.Wait(0.7f); // Time enough for all actors to go back after a mistake.
        }
    }
}
