using System.Numerics;
using Quor_Common;
using Quor_Common.Quor_Level_722;

namespace Game.Tests.Levels.Level722;

/// <summary>The puzzle with three dials: on each, the picture of the post without water has to be turned to the top, where a crab sits.</summary>
public sealed class DialTests : IDisposable
{
    private readonly BuiltLevel _game = new(722);
    private readonly Rotatesolving_Manager _dials;

    public DialTests()
    {
        _game.Level.AddCustomStringToSaveData("isTask_1");
        _game.Restart();
        _game.Level.ChangeToBG(2, false);
        _game.Player.Tap("ToDials");
        _game.Player.Wait(1);
        _dials = _game.Find<Rotatesolving_Manager>();
    }

    /// <summary>The angles of the three dials.</summary>
    private float[] Turns => [.. _dials.RotateObj.Select(dial => MathF.Round(dial.Node.Turn, 2) % 360)];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Turning_the_dry_picture_to_the_top_of_all_three_dials_solves_the_puzzle()
    {
        _game.Player.Drag("Dial1/Dry", "Crab1");
        Assert.Equal([270, 150, 240], Turns);
        _game.Player.Drag(_game.Player.PointOf("Dial2/Dry"), _game.Player.PointOf("Crab2")); // Follows when the first dial is at rest.
        Assert.Equal([270, 150, 240], Turns);
        _game.Player.Wait(1.5f);
        Assert.Equal([270, 270, 240], Turns);
        Assert.False(_dials.IsSolved);
        _game.Player.Drag("Dial3/Dry", "Crab3");
        Assert.True(_dials.IsSolved); // The puzzle counts as solved before its pieces have stopped, in case the player leaves now.
        _game.Player.Wait(8);
        Assert.True(_game.Player.Find("Z13/Under")!.IsShown);
    }

    [Fact]
    public void A_touched_picture_turns_to_the_top_and_a_touch_in_the_middle_turns_the_dial_by_a_notch()
    {
        _game.Player.Tap("Dial1"); // Touches the middle of the dial.
        _game.Player.Wait(1);
        Assert.Equal(0, Turns[0]);
        for (int dial = 1; dial <= 3; dial++)
        {
            _game.Player.Tap($"Dial{dial}/Dry");
            _game.Player.Wait(1);
        }

        Assert.True(_dials.IsSolved);
    }

    [Fact]
    public void Leaving_during_a_turn_resets_the_dials_and_a_skip_during_a_turn_solves_the_puzzle()
    {
        _game.Player.Drag("Dial1/Dry", "Crab1");
        _game.Player.Tap("CloseUps/Close");
        _game.Player.Wait(1);
        _game.Player.Tap("ToDials");
        _game.Player.Wait(1);
        Assert.Equal([30, 150, 240], Turns);
        _game.Player.Drag("Dial1/Dry", "Crab1");
        _dials.Node.Find<SolvingManager>()!.SolvingSkip();
        _game.Player.Wait(0.6f);
        Assert.Equal([270, 270, 270], Turns);
        _game.Player.Wait(4);
        Assert.True(_game.Player.Find("Z13/Under")!.IsShown);
    }

    [Fact]
    public void A_dial_that_is_dragged_when_the_menu_opens_stops_at_a_notch()
    {
        Vector2 picture = _game.Player.PointOf("Dial1/Dry");
        _game.Player.App.Pointer.Press(picture);
        _game.Player.Frame();
        _game.Player.App.Pointer.Move(picture + new Vector2(0.4f, 0.3f));
        _game.Player.Frame();
        Assert.NotEqual(0, Turns[0] % 30);
        _dials.Node.Find<SolvingManager>()!.SolvingStop();
        _game.Player.Frame();
        _game.Player.App.Pointer.Release(picture);
        _game.Player.Frame();
        Assert.Equal(0, Turns[0] % 30);
    }
}
