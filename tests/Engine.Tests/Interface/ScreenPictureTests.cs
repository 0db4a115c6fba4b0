using System.Numerics;
using SkiaSharp;

namespace Engine.Tests.Interface;

public sealed class ScreenPictureTests
{
    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.8f)]
    public void Brightness_looks_the_same_on_a_bitmap_and_on_a_surface(float brightness)
    {
        using var engine = new TestEngine();
        for (int i = 0; i < 20; i++)
        {
            var colour = new SKColor((byte)(i * 13), (byte)(255 - (i * 13)), (byte)(i * 5));
            engine.Add("plate", new Vector2(i - 9.5f, 0), new Vector2(1, 11.25f)).Add(new Plate { Colour = colour });
        }

        engine.Frame();
        engine.App.Screen.Brightness = brightness;
        var info = new SKImageInfo(320, 180, SKColorType.Bgra8888, SKAlphaType.Premul);
        using var computed = new SKBitmap(info);
        using (var canvas = new SKCanvas(computed))
            engine.App.Draw(canvas, 320, 180);
        using var surface = SKSurface.Create(info);
        engine.App.Draw(surface.Canvas, 320, 180);
        using SKImage shown = surface.Snapshot();
        using SKBitmap lookedUp = SKBitmap.FromImage(shown);
        Assert.All(computed.GetPixelSpan().ToArray().Zip(lookedUp.GetPixelSpan().ToArray()), pair => Assert.InRange(pair.First - pair.Second, -1, 1));
    }

    [Fact]
    public void A_picture_of_an_object_shows_it_with_its_children_but_not_what_lies_over_it()
    {
        using var engine = new TestEngine();
        Node box = engine.Add("Box", new Vector2(3, -2), new Vector2(2, 1));
        box.Add(new Plate { Colour = SKColors.Red });
        Node lid = box.AddChild("Lid");
        (lid.Position, lid.Size) = (new Vector2(0, 1), new Vector2(2, 1));
        lid.Add(new Plate { Colour = SKColors.Lime });
        Node cloth = engine.Add("Cloth", default, new Vector2(20, 11));
        cloth.Add(new Plate { Colour = SKColors.Blue });
        engine.Frame();

        using SKBitmap picture = SKBitmap.FromImage(engine.App.TakePicture(box, 10)!);
        Assert.Equal((20, 20), (picture.Width, picture.Height));
        Assert.Equal((SKColors.Lime, SKColors.Red), (picture.GetPixel(10, 5), picture.GetPixel(10, 15)));

        box.Hide();
        Assert.Null(engine.App.TakePicture(box, 10));
    }

    [Fact]
    public void Brightness_changes_neither_black_nor_white_nor_screenshots()
    {
        using var engine = new TestEngine();
        SKColor[] painted = [SKColors.Black, new(100, 100, 100), SKColors.White];
        for (int i = 0; i < 3; i++)
            engine.Add("Box", new Vector2(i * 2, 0), Vector2.One).Add(new Plate { Colour = painted[i] });
        engine.Frame();

        int[] grey = [.. ((float[])[0, 0.5f, 1]).Select(Show)];
        Assert.True(grey[0] < 60 && grey[1] == 100 && grey[2] > 140, string.Join(' ', grey));
        using SKBitmap shot = SKBitmap.FromImage(engine.App.TakeScreenshot());
        Assert.Equal(painted[1], shot.GetPixel(640 + 128, 360));

        int Show(float brightness)
        {
            engine.App.Screen.Brightness = brightness;
            using var window = new SKBitmap(1280, 720);
            using (var canvas = new SKCanvas(window))
                engine.App.Draw(canvas, 1280, 720);
            Assert.Equal((SKColors.Black, SKColors.White), (window.GetPixel(640, 360), window.GetPixel(640 + 256, 360)));
            return window.GetPixel(640 + 128, 360).Red;
        }
    }
}
