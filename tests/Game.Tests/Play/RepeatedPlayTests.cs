using System.Security.Cryptography;
using Engine;
using Engine.Tests.Window;
using Game.Tests.Screens;
using SkiaSharp;

namespace Game.Tests.Play;

public sealed class RepeatedPlayTests
{
    /// <summary>
    /// Steam, blinking people and a jumping cat depend on random numbers. They must be the same in every play, or pictures of the game couldn't be compared.
    /// </summary>
    [Fact(Skip = TestScreen.IsMissing, SkipType = typeof(TestScreen), SkipUnless = nameof(TestScreen.Exists))]
    public void Playing_the_first_room_again_gives_exactly_the_same_pictures()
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
        TakePicture();
        game.Player.Tap("SkipBTNA");
        game.Player.Tap("Speech/Close");
        game.Player.Tap("Scraper");
        game.Player.Wait(0.4f);
        TakePicture();
        game.Player.Tap("Cat");
        game.Player.Wait(0.5f);
        TakePicture();
        return [.. pictures];

        void TakePicture()
        {
            using SKImage picture = game.Player.App.TakeScreenshot(0.5f);
            pictures.Add(Convert.ToHexString(SHA256.HashData(picture.PeekPixels().GetPixelSpan())));
        }
    }
}
