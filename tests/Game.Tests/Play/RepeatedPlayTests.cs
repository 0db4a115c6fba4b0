using System.Security.Cryptography;
using Engine;
using Game.Tests.Screens;
using SkiaSharp;
using Xunit;

namespace Game.Tests.Play;

public sealed class RepeatedPlayTests
{
    /// <summary>Steam rises, people blink, a cat jumps, chance plays its part: all of it must come out the same, or no picture could be compared.</summary>
    [Fact]
    public void TenPlaysOfTheFirstRoomGiveTheSamePictures()
    {
        string[][] plays = [.. Enumerable.Range(0, 10).Select(_ => Play())];
        Assert.All(plays, play => Assert.Equal(plays[0], play));
        Assert.Equal(plays[0].Length, plays[0].Distinct().Count());
    }

    private static string[] Play()
    {
        string saves = Directory.CreateTempSubdirectory("play").FullName;
        string[] pictures = Play(saves);
        Directory.Delete(saves, true);
        return pictures;
    }

    private static string[] Play(string saves)
    {
        using var player = new ScriptedPlayer(() => GameStart.Begin(new AppSettings
        {
            SaveFolder = saves,
            ContentFolder = BuiltGame.Content,
            IsScripted = true,
            Seed = 7,
            Today = () => new DateTime(2030, 5, 1),
        }));
        List<string> pictures = [];
        player.App.Scenes.Load("Quor_716");
        player.Tap("SkipBTNA");
        player.Wait(1.1f);
        Look();
        player.Tap("SkipBTNA");
        player.Tap("Speech/Close");
        player.Tap("Scraper");
        player.Wait(0.4f);
        Look();
        player.Tap("Cat");
        player.Wait(0.5f);
        Look();
        return [.. pictures];

        void Look()
        {
            using SKImage picture = player.App.Shoot(640, 360);
            pictures.Add(Convert.ToHexString(SHA256.HashData(picture.PeekPixels().GetPixelSpan())));
        }
    }
}
