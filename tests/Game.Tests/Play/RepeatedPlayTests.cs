using System.Security.Cryptography;
using Engine;
using Game.Tests.Screens;
using SkiaSharp;

namespace Game.Tests.Play;

public sealed class RepeatedPlayTests
{
    /// <summary>Steam rises, people blink, a cat jumps, chance plays its part: all of it must come out the same, or no picture could be compared.</summary>
    [Fact]
    public void Every_play_of_the_first_room_gives_the_same_pictures()
    {
        string[] first = Play();
        Assert.Equal(first.Length, first.Distinct().Count());
        for (int i = 0; i < 9; i++)
            Assert.Equal(first, Play());
        Assert.Equal(first, Play(static app => new GameWindow(app, width: 640, height: 360)));
    }

    private static string[] Play(Func<App, GameWindow>? openWindow = null)
    {
        using var game = new NewPlayerGame(openWindow);
        List<string> pictures = [];
        game.Player.App.Scenes.Load("Quor_716");
        game.Player.Tap("SkipBTNA");
        game.Player.Wait(1.1f);
        Look();
        game.Player.Tap("SkipBTNA");
        game.Player.Tap("Speech/Close");
        game.Player.Tap("Scraper");
        game.Player.Wait(0.4f);
        Look();
        game.Player.Tap("Cat");
        game.Player.Wait(0.5f);
        Look();
        return [.. pictures];

        void Look()
        {
            using SKImage picture = game.Player.App.TakeScreenshot(0.5f);
            pictures.Add(Convert.ToHexString(SHA256.HashData(picture.PeekPixels().GetPixelSpan())));
        }
    }
}
