using SkiaSharp;

namespace Engine.Tests.Window;

/// <summary>Where the window opens: as the player left it, if the screens that are there now allow it.</summary>
public sealed class WindowPlacementTests
{
    private static readonly SKRectI _main = new(0, 40, 1920, 1080), _beside = new(1920, 0, 4480, 1440);

    [Theory]
    [InlineData(1920, 1040)]
    [InlineData(3840, 2160)]
    [InlineData(1366, 728)]
    [InlineData(1080, 1920)]
    public void The_first_time_the_window_is_as_large_as_the_screen_allows(int width, int height)
    {
        var screen = SKRectI.Create(-width, 50, width, height);
        WindowPlacement place = WindowPlacement.ForOpening(null, [screen, _main]);
        Assert.Equal(16 / 9f, place.Width / (float)place.Height, 0.01f);
        Assert.True(place.Width > width * 0.8f || place.Height > height * 0.8f);
        var window = SKRectI.Create(place.X, place.Y - place.TitleBar, place.Width, place.Height + place.TitleBar);
        Assert.True(SKRectI.Inflate(screen, -width / 50, -height / 50).Contains(window));
    }

    /// <param name="left">What the file says: left, top, width, height, height of the title bar, whether maximised, whether full screen.</param>
    [Theory]
    [InlineData("200 100 1000 600 30 0 0", "200 100 1000 600 30 0 0")]
    [InlineData("2100 300 1600 900 30 1 0", "2100 300 1600 900 30 1 0")] // On the second screen.
    [InlineData("-800 70 1000 600 30 0 1", "-800 70 1000 600 30 0 1")] // Half out of sight, but its title bar can be reached to move it.
    [InlineData("-950 100 1000 600 30 0 0", "460 275 1000 600 30 0 0")] // Nearly all beyond the left edge.
    [InlineData("200 50 1000 600 30 0 0", "460 275 1000 600 30 0 0")] // Its title is under the desktop's bar.
    [InlineData("200 1100 1000 600 30 0 0", "460 275 1000 600 30 0 0")] // Below the screen.
    [InlineData("5000 300 1000 600 30 1 1", "460 275 1000 600 30 1 1")] // On a screen that isn't connected any more.
    public void The_window_opens_where_it_was_left_or_in_the_middle_if_it_could_not_be_reached_there(string left, string opened) =>
        Assert.Equal(opened, WindowPlacement.ForOpening(WindowPlacement.Read(left), [_main, _beside]).Write());

    [Fact]
    public void A_window_that_is_too_large_for_the_screen_opens_as_the_first_time_but_stays_maximised()
    {
        WindowPlacement large = WindowPlacement.Read("100 100 3000 1700 30 1 0")!;
        Assert.Equal(WindowPlacement.ForOpening(null, [_main]) with { IsMaximised = true }, WindowPlacement.ForOpening(large, [_main]));
    }

    [Theory]
    [InlineData("")]
    [InlineData("200 100 1000 600 30 0")]
    [InlineData("200 100 1000 600 30 0 0 0")]
    [InlineData("200 100 0 0 30 0 0")]
    [InlineData("200 100 1000 99999999999 30 0 0")]
    [InlineData("2147483647 100 1000 600 30 0 0")]
    [InlineData("{ \"X\": 200 }")]
    public void A_damaged_file_is_ignored(string text) => Assert.Null(WindowPlacement.Read(text));
}
