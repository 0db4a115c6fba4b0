using SkiaSharp;

namespace Engine.Tests.Window;

/// <summary>Where the window opens, by what it was and by the screens that are there now.</summary>
public sealed class WindowPlacementTests
{
    private static readonly SKRectI _main = new(0, 40, 1920, 1080), _beside = new(1920, 0, 4480, 1440);

    [Theory]
    [InlineData(1920, 1040)]
    [InlineData(3840, 2160)]
    [InlineData(1366, 728)]
    [InlineData(1080, 1920)]
    public void The_first_time_it_is_as_large_as_the_screen_allows(int width, int height)
    {
        var screen = SKRectI.Create(-width, 50, width, height);
        WindowPlacement place = WindowPlacement.ForOpening(null, [screen, _main]);
        Assert.Equal(16 / 9f, place.Width / (float)place.Height, 0.01f);
        Assert.True(place.Width > width * 0.8f || place.Height > height * 0.8f);
        Assert.True(SKRectI.Inflate(screen, -width / 50, -height / 50).Contains(SKRectI.Create(place.X, place.Y - place.TitleBar, place.Width, place.Height + place.TitleBar)));
    }

    /// <param name="left">As the file has it: place, size, title bar, maximised, full screen.</param>
    [Theory]
    [InlineData("200 100 1000 600 30 0 0", "200 100 1000 600 30 0 0")]
    [InlineData("2100 300 1600 900 30 1 0", "2100 300 1600 900 30 1 0")] // On the second screen.
    [InlineData("-800 70 1000 600 30 0 1", "-800 70 1000 600 30 0 1")] // Half out of sight, but there is a title bar to take it by.
    [InlineData("-950 100 1000 600 30 0 0", "460 275 1000 600 30 0 0")] // Nearly gone,
    [InlineData("200 50 1000 600 30 0 0", "460 275 1000 600 30 0 0")] // with its title under the desktop's bar,
    [InlineData("200 1100 1000 600 30 0 0", "460 275 1000 600 30 0 0")] // or below all that is seen.
    [InlineData("5000 300 1000 600 30 1 1", "460 275 1000 600 30 1 1")] // On a screen that is gone.
    public void It_opens_as_it_was_left_if_it_can_be_reached_there(string left, string opened) =>
        Assert.Equal(opened, WindowPlacement.ForOpening(WindowPlacement.Read(left), [_main, _beside]).Write());

    [Fact]
    public void What_has_outgrown_its_screen_begins_anew()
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
    public void A_damaged_file_counts_for_nothing(string text) => Assert.Null(WindowPlacement.Read(text));
}
