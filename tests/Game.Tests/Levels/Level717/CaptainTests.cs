using Quor_Common;
using Quor_Common.Quor_Level_717;

namespace Game.Tests.Levels.Level717;

public sealed class CaptainTests : IDisposable
{
    private readonly BuiltLevel _game = new(717);
    private readonly Manager _captains;
    private readonly PuzzleManager _window;

    public CaptainTests()
    {
        _game.Player.Tap("SkipArrival");
        _game.Player.Tap("Speech/Close");
        _game.Player.Wait(5); // The task was shown.
        _captains = _game.Find<Manager>();
        _window = _game.Find<PuzzleManager>();
        _window.PuzzleOpen();
        _game.Player.Wait(1);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Their_window_opens_and_closes_with_the_crates()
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

    [Fact]
    public void Only_those_tied_to_him_turn_with_him()
    {
        _game.Player.Tap("Heads/First");
        _game.Player.Tap("Heads/Seventh"); // They are still turning.
        _game.Player.Wait(1);
        Assert.Equal([0, 90, 90, 90, 180, 270, 270], Angles());
    }

    [Theory]
    [InlineData("reset")]
    [InlineData("close")]
    [InlineData("skip")]
    public void Interrupted_in_mid_turn_they_lie_as_packed_or_stand(string how)
    {
        _game.Player.Tap("Heads/Sixth");
        _game.Player.Wait(0.2f);
        if (how == "reset")
            _window.PuzzleReset();
        else if (how == "close")
            _window.PuzzleClose(false);
        else
            _window.PuzzleSkip();
        _game.Player.Wait(0.6f);
        Assert.Equal(how == "skip" ? [0, 0, 0, 0, 0, 0, 0] : [90, 180, 90, 90, 180, 270, 270], Angles());
    }

    private int[] Angles() => [.. _captains.pieces.Select(captain => (int)MathF.Round(captain.Node.Turn) % 360)];
}
