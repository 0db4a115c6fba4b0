using Quor_Common;
using Quor_Common.Quor_Level_717;

namespace Game.Tests.Levels.Level717;

/// <summary>
/// The puzzle of the captains: seven plaster heads in crates. A touch turns one by a quarter, together with its neighbours. All have to be upright.
/// </summary>
public sealed class CaptainTests : IDisposable
{
    private readonly BuiltLevel _game = new(717);
    private readonly Manager _captains;
    private readonly PuzzleManager _window;

    public CaptainTests()
    {
        _game.Player.Tap("SkipArrival");
        _game.Player.Tap("Speech/Close");
        _game.Player.Wait(5); // By then, the phone has shown the first task.
        _captains = _game.Find<Manager>();
        _window = _game.Find<PuzzleManager>();
        _window.PuzzleOpen();
        _game.Player.Wait(1);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_puzzles_window_opens_and_closes_together_with_the_close_up_of_the_crates()
    {
        _window.PuzzleClose(false);
        ZoomShotManager views = _game.Level.ZoomShotManager!;
        views.OpenNewZoomShot(views.ZoomShots.Find(static view => view.Name == "crates")!.UniqueID, false);
        _game.Player.Wait(3);
        Assert.True(_window.IsOpen);
        _window.ClosePuzzleButton!.Click();
        _game.Player.Wait(1);
        Assert.False(_window.IsOpen);
        Assert.False(_game.Level.IsInZoomShot);
    }

    [Theory]
    [InlineData("First", "0 90 90 90 180 270 270")]
    [InlineData("First First", "270 0 90 90 180 270 270")]
    [InlineData("First Seventh First", "270 0 90 90 180 180 180")]
    public void A_touched_captain_turns_with_his_neighbours_and_no_quick_touch_is_lost(string heads, string angles)
    {
        foreach (string head in heads.Split(' '))
            _game.Player.Tap($"Heads/{head}");
        _game.Player.Wait(2);
        Assert.Equal(angles, string.Join(' ', Angles()));
    }

    [Theory]
    [InlineData("reset")]
    [InlineData("close")]
    [InlineData("skip")]
    public void Interrupted_during_a_turn_the_captains_lie_at_its_end_or_as_in_the_beginning_or_a_skip_puts_them_upright(string how)
    {
        _game.Player.Tap("Heads/Sixth");
        _game.Player.Tap("Heads/First"); // Forgotten.
        _game.Player.Wait(0.2f);
        if (how == "reset")
            _window.PuzzleReset();
        else if (how == "close")
            _window.PuzzleClose(false);
        else
            _window.PuzzleSkip();
        _game.Player.Wait(0.6f);
        if (how == "close")
        {
            _window.PuzzleOpen();
            _game.Player.Wait(1);
        }

        Assert.Equal(how switch { "skip" => [0, 0, 0, 0, 0, 0, 0], "close" => [90, 180, 90, 90, 90, 180, 180], _ => [90, 180, 90, 90, 180, 270, 270] }, Angles());
    }

    private int[] Angles() => [.. _captains.pieces.Select(captain => (int)MathF.Round(captain.Node.Turn) % 360)];
}
