using System.Globalization;
using SkiaSharp;

namespace Engine;

/// <summary>Size and position of a window without its borders, in the desktop's units. A maximised or full-screen window goes back to these.</summary>
/// <param name="TitleBar">Height of the title bar, which lies above <paramref name="Y"/>.</param>
internal sealed record WindowPlacement(int X, int Y, int Width, int Height, int TitleBar, bool IsMaximised = false, bool IsFullScreen = false)
{
    public const int MinWidth = 320, MinHeight = 180;

    private const int MaxNumber = 100_000; // Larger numbers in the file are damage: no desktop is so large.

    /// <summary>Chooses where to open the window: as it was saved if it fits on a screen and can be moved there, otherwise in the middle of a screen.</summary>
    /// <param name="saved">Null if nothing was saved.</param>
    /// <param name="screens">The part of each screen that is free for windows. The main screen comes first.</param>
    public static WindowPlacement ForOpening(WindowPlacement? saved, IReadOnlyList<SKRectI> screens)
    {
        if (saved == null)
            return DefaultOn(screens[0]);
        SKRectI? known = screens.Where(saved.CanBeMovedOn).Select(screen => (SKRectI?)screen).FirstOrDefault();
        SKRectI on = known ?? screens[0];
        bool fits = saved.Width <= on.Width && saved.Height + saved.TitleBar <= on.Height;
        if (fits && known != null)
            return saved;
        WindowPlacement place = fits ? InMiddle(on, saved.Width, saved.Height, saved.TitleBar) : DefaultOn(on);
        return place with { IsMaximised = saved.IsMaximised, IsFullScreen = saved.IsFullScreen };
    }

    /// <summary>Reads the numbers that <see cref="Write"/> has made, such as <c>100 80 1280 720 30 0 0</c>; null if the text is damaged.</summary>
    public static WindowPlacement? Read(string text)
    {
        int[] numbers = [.. text.Split(' ')
            .Select(word => int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : int.MaxValue)];
        return numbers is [>= -MaxNumber and <= MaxNumber, >= -MaxNumber and <= MaxNumber,
            >= MinWidth and <= MaxNumber, >= MinHeight and <= MaxNumber, >= 0 and <= MaxNumber, 0 or 1, 0 or 1]
            ? new WindowPlacement(numbers[0], numbers[1], numbers[2], numbers[3], numbers[4], numbers[5] == 1, numbers[6] == 1)
            : null;
    }

    public string Write() =>
        string.Create(CultureInfo.InvariantCulture, $"{X} {Y} {Width} {Height} {TitleBar} {(IsMaximised ? 1 : 0)} {(IsFullScreen ? 1 : 0)}");

    /// <summary>A large window in the middle of the screen, in the shape of the game's picture.</summary>
    private static WindowPlacement DefaultOn(in SKRectI screen)
    {
        const float Part = 0.9f;
        int titleBar = screen.Height / 24; // An estimate. The desktop tells the real height only once the window is open.
        float height = Math.Min((screen.Height * Part) - titleBar, screen.Width * Part * 9 / 16);
        return InMiddle(screen, (int)(height * 16 / 9), (int)height, titleBar);
    }

    private static WindowPlacement InMiddle(in SKRectI screen, int width, int height, int titleBar) =>
        new(screen.Left + ((screen.Width - width) / 2), screen.Top + titleBar + ((screen.Height - height - titleBar) / 2), width, height, titleBar);

    /// <summary>Whether enough of the title bar lies on this screen to drag the window by it.</summary>
    private bool CanBeMovedOn(SKRectI screen)
    {
        const int MinVisible = 100;
        return Math.Min(X + Width, screen.Right) - Math.Max(X, screen.Left) >= MinVisible && Y - (TitleBar / 2) >= screen.Top && Y <= screen.Bottom;
    }
}
