using System.Globalization;
using SkiaSharp;

namespace Engine;

/// <summary>Where a window lies on the desktop, in its measure and without the borders, and what it goes back to from all of the screen.</summary>
/// <param name="TitleBar">How high it is, above the window.</param>
internal sealed record WindowPlace(int X, int Y, int Width, int Height, int TitleBar, bool IsMaximised = false, bool IsFullScreen = false)
{
    public const int LeastWidth = 320, LeastHeight = 180;

    private const int Farthest = 100_000; // No desktop is so large.

    /// <summary>Where to open a window.</summary>
    /// <param name="left">As it was left the last time, if somebody knows.</param>
    /// <param name="screens">What each of them has free for windows, the main one first.</param>
    public static WindowPlace ToOpen(WindowPlace? left, IReadOnlyList<SKRectI> screens)
    {
        if (left == null)
            return Largest(screens[0]);
        SKRectI? known = screens.Where(left.CanBeMovedOn).Select(screen => (SKRectI?)screen).FirstOrDefault();
        SKRectI on = known ?? screens[0];
        bool fits = left.Width <= on.Width && left.Height + left.TitleBar <= on.Height;
        if (fits && known != null)
            return left;
        WindowPlace place = fits ? InMiddle(on, left.Width, left.Height, left.TitleBar) : Largest(on);
        return place with { IsMaximised = left.IsMaximised, IsFullScreen = left.IsFullScreen };
    }

    /// <returns>Null if it isn't what <see cref="Write"/> makes.</returns>
    public static WindowPlace? Read(string text)
    {
        int[] numbers = [.. text.Split(' ').Select(word => int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : int.MaxValue)];
        return numbers is [>= -Farthest and <= Farthest, >= -Farthest and <= Farthest, >= LeastWidth and <= Farthest, >= LeastHeight and <= Farthest, >= 0 and <= Farthest, 0 or 1, 0 or 1]
            ? new WindowPlace(numbers[0], numbers[1], numbers[2], numbers[3], numbers[4], numbers[5] == 1, numbers[6] == 1)
            : null;
    }

    public string Write() => string.Create(CultureInfo.InvariantCulture, $"{X} {Y} {Width} {Height} {TitleBar} {(IsMaximised ? 1 : 0)} {(IsFullScreen ? 1 : 0)}");

    /// <summary>As wide as the game's picture wants it, with some air round it.</summary>
    private static WindowPlace Largest(in SKRectI screen)
    {
        const float Part = 0.9f;
        int titleBar = screen.Height / 24; // Nobody knows it before there is a window.
        float height = Math.Min((screen.Height * Part) - titleBar, screen.Width * Part * 9 / 16);
        return InMiddle(screen, (int)(height * 16 / 9), (int)height, titleBar);
    }

    private static WindowPlace InMiddle(in SKRectI screen, int width, int height, int titleBar) =>
        new(screen.Left + ((screen.Width - width) / 2), screen.Top + titleBar + ((screen.Height - height - titleBar) / 2), width, height, titleBar);

    /// <summary>Whether a mouse gets hold of the title bar there.</summary>
    private bool CanBeMovedOn(SKRectI screen)
    {
        const int Grip = 100;
        return Math.Min(X + Width, screen.Right) - Math.Max(X, screen.Left) >= Grip && Y - (TitleBar / 2) >= screen.Top && Y <= screen.Bottom;
    }
}
