using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Shows a picture at its own size, or stretched to the size of its object. The margins of a nine-slice aren't stretched.</summary>
public sealed class Picture : Visual
{
    private readonly SKPaint _paint = new();
    private SKColor _paintColour = SKColors.White;
    private PictureLook _paintLook = PictureLook.Plain;
    private Art? _art;

    /// <summary>
    /// The picture; null shows nothing. When a scene is loaded, a picture that was cut out of a larger one also sets its object's position, unless the scene
    /// file does.
    /// </summary>
    public Art? Art
    {
        get => _art;
        set => _art = value;
    }

    /// <summary>
    /// How a widget changes the picture while the widget is hovered, pressed or disabled. <see cref="Art"/> and colour stay as the game has set them.
    /// </summary>
    internal PictureLook Look { get; set; } = PictureLook.Plain;

    private Art? ShownArt => Look.Art ?? _art;

    /// <summary>How much of the picture is shown, from 0 to 1, beginning at <see cref="FillFrom"/>.</summary>
    public float Fill { get; set; } = 1;

    public FillFrom FillFrom { get; set; }

    /// <summary>Whether the picture keeps its proportions and is fitted into its object's size, instead of being stretched to it.</summary>
    public bool KeepShape { get; set; }

    public override Box Bounds => BoxOf(ShownSize);

    /// <summary>
    /// <see cref="Bounds"/> without the transparent margins of the picture; an empty box if there is nothing to see. Reads all pixels, so don't ask at each
    /// frame.
    /// </summary>
    public Box SolidBounds
    {
        get
        {
            Box all = Bounds, part = ShownArt?.FindSolidPart() ?? default;
            return part == default ? default : new Box(
                all.Left + (part.Left * all.Width),
                all.Top + (part.Top * all.Height),
                all.Left + (part.Right * all.Width),
                all.Top + (part.Bottom * all.Height));
        }
    }

    protected internal override Box? DrawnBounds => ShownArt == null || Colour.Alpha == 0 ? default(Box) : Bounds;

    internal override VisualState? State => Fill < 1 ? null : new VisualState(ShownArt, Bounds, Colour, Look.Tint, Look.Light);

    /// <summary>
    /// Whether nothing behind the picture can be seen through it, as long as its object isn't transparent. False if the picture is shown only in part.
    /// </summary>
    internal bool IsOpaque => Fill >= 1 && Colour.Alpha == 255 && ShownArt is { Entry.IsOpaque: true };

    private Vector2 ShownSize
    {
        get
        {
            Vector2 own = ShownArt?.Size ?? Vector2.Zero;
            if (Node.Size is not { } size)
                return own;
            return KeepShape && own.X > 0 ? own * Math.Min(size.X / own.X, size.Y / own.Y) : size;
        }
    }

    /// <summary>
    /// Whether the picture can be touched at this point, which is in canvas units like <see cref="Area.Bounds"/>. Touches go through its transparent parts. A
    /// nine-slice can be touched everywhere, and so can an object with a size and no picture.
    /// </summary>
    public override bool Contains(Vector2 point)
    {
        Box box = Bounds;
        if (!box.Contains(point))
            return false;
        if (ShownArt == null || ShownArt.Slice != null)
            return true;
        return ShownArt.IsSolid((point.X - box.Left) / box.Width, (point.Y - box.Top) / box.Height);
    }

    protected internal override void Draw(SKCanvas canvas, float alpha)
    {
        if (Fill <= 0 || ShownArt == null)
            return;

        SKRect to = Bounds.ToRect();
        SetPaint(alpha);
        if (Fill < 1)
        {
            canvas.Save();
            FillShape.Clip(canvas, to, Fill, FillFrom);
            DrawWhole(canvas, to);
            canvas.Restore();
        }
        else
        {
            DrawWhole(canvas, to);
        }
    }

    private void DrawWhole(SKCanvas canvas, SKRect to)
    {
        // An opaque picture has no soft edges of its own, so turned ones would look jagged.
        _paint.IsAntialias = ShownArt!.Entry.IsOpaque && canvas.TotalMatrix.SkewY != 0;
        if (ShownArt.Slice is { } slice && Node.Size != null)
            NineSlice.Draw(canvas, ShownArt, slice, to, _paint, Sampling.For(canvas));
        else
            canvas.DrawImage(ShownArt.Image, to, Sampling.For(canvas, ShownArt.Image, to), _paint);
    }

    private void SetPaint(float alpha)
    {
        SKColor colour = Colour.WithAlpha((byte)(Colour.Alpha * alpha + 0.5f));
        if (colour == _paintColour && Look == _paintLook)
            return;
        (_paintColour, _paintLook) = (colour, Look);
        _paint.ColorFilter?.Dispose();
        _paint.ColorFilter = Look.Filter(colour);
        _paint.Color = SKColors.White.WithAlpha(colour.Alpha);
    }
}

/// <summary>The side at which a picture that is shown in part begins.</summary>
public enum FillFrom
{
    Left,
    Right,
    Bottom,
    Top,

    /// <summary>Clockwise from the top, like the hand of a clock.</summary>
    Round,
}
