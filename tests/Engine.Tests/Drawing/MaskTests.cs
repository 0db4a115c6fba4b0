using System.Numerics;
using SkiaSharp;

namespace Engine.Tests.Drawing;

public sealed class MaskTests : IDisposable
{
    private readonly TestEngine _engine = new();

    /// <param name="x">The centre of a plate that is two units wide, in a mask that ends at 4.</param>
    /// <param name="isUnmasked">Whether the plate has the component <see cref="Unmasked"/>.</param>
    /// <param name="at">The place that is looked at.</param>
    /// <param name="isSeen">Whether the plate must be seen there.</param>
    [Theory]
    [InlineData(2, false, 2.5f, true)]
    [InlineData(4, false, 3.5f, true)]
    [InlineData(4, false, 4.5f, false)]
    [InlineData(4, true, 4.5f, true)]
    public void A_mask_cuts_off_what_lies_beyond_its_frame_unless_that_is_unmasked(float x, bool isUnmasked, float at, bool isSeen)
    {
        Node frame = _engine.Add("frame");
        frame.Add(new Mask { Frame = new Vector2(8) });
        Node plate = frame.Add(new Node("plate") { Position = new Vector2(x, 0), Size = new Vector2(2) });
        plate.Add(new Plate { Colour = SKColors.Red });
        if (isUnmasked)
            plate.Add<Unmasked>();
        _engine.Frame();

        using var picture = new SKBitmap(320, 180);
        using var canvas = new SKCanvas(picture);
        _engine.App.Draw(canvas, picture.Width, picture.Height);
        Assert.Equal(isSeen, picture.GetPixel(160 + (int)(at * 16), 90) == SKColors.Red);
    }

    [Theory]
    [InlineData(3.5f, true)]
    [InlineData(4.5f, false)]
    public void An_invisible_area_can_be_touched_only_within_the_frame(float at, bool isTouched)
    {
        Node frame = _engine.Add("frame");
        frame.Add(new Mask { Frame = new Vector2(8) });
        Node area = frame.Add(new Node("area") { Position = new Vector2(4, 0), Size = new Vector2(2) });
        area.Add<Collider>();
        _engine.App.RefreshDisplay();
        Assert.Equal(isTouched ? area : null, _engine.App.Pointer.At(new Vector2(at, 0)));
    }

    public void Dispose() => _engine.Dispose();
}
