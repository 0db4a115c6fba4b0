using System.Numerics;
using SkiaSharp;

namespace Engine.Tests.Drawing;

/// <summary>Things that move stay where they belong.</summary>
public sealed class MaskTests : IDisposable
{
    private readonly Stage _stage = new();

    /// <param name="x">Where a plate of two units lies in a frame that ends at 4.</param>
    [Theory]
    [InlineData(2, false, 2.5f, true)]
    [InlineData(4, false, 3.5f, true)]
    [InlineData(4, false, 4.5f, false)]
    [InlineData(4, true, 4.5f, true)]
    public void A_frame_cuts_off_what_leaves_it_unless_that_is_unmasked(float x, bool isFree, float at, bool isSeen)
    {
        Node frame = _stage.Add("frame");
        frame.Add(new Mask { Frame = new Vector2(8) });
        Node plate = frame.Add(new Node("plate") { Position = new Vector2(x, 0), Size = new Vector2(2) });
        plate.Add(new Plate { Colour = SKColors.Red });
        if (isFree)
            plate.Add<Unmasked>();
        _stage.Frame();

        using var picture = new SKBitmap(320, 180);
        using var canvas = new SKCanvas(picture);
        _stage.App.Draw(canvas, picture.Width, picture.Height);
        Assert.Equal(isSeen, picture.GetPixel(160 + (int)(at * 16), 90) == SKColors.Red);
    }

    public void Dispose() => _stage.Dispose();
}
