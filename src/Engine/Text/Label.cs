using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A text on the screen. It wraps at its object's width; an object without a size is as large as its text.</summary>
public sealed class Label : Visual
{
    /// <summary>The smallest font size that can be read well, in canvas units. Labels use a smaller one only if <see cref="SmallestFont"/> allows it.</summary>
    public const float SmallestReadable = 12;

    private readonly SKPaint _paint = new() { IsAntialias = true };
    private string _text = "";
    private string _key = "";
    private string _sourceText = "", _preparedText = "";
    private int _version = -1;
    private TextSpec _spec;
    private TextLayout? _layout;

    /// <summary>Makes a label that touches go through to what lies behind it.</summary>
    public Label() => Touch = false;

    /// <summary>The text that is shown. Setting it clears <see cref="Key"/>.</summary>
    public string Text
    {
        get
        {
            if (_key != "" && Node?.Scene?.App is { } app && _version != app.TextsVersion)
            {
                _text = app.Texts?.Find(_key) ?? "";
                _version = app.TextsVersion;
            }

            return _text;
        }

        set
        {
            _text = value ?? "";
            _key = "";
        }
    }

    /// <summary>Key of a translated text, which the label shows in the player's language. The label is empty as long as there is no text for the key.</summary>
    [TextKey]
    public string Key
    {
        get => _key;
        set
        {
            _key = value ?? "";
            _text = "";
            _version = -1;
        }
    }

    /// <summary>Height of the font in canvas units, of which a landscape screen has 720 from top to bottom.</summary>
    public float FontSize { get; set; } = 18;

    public string Font { get; set; } = "";
    public bool Bold { get; set; }
    public Align Align { get; set; } = Align.Middle;
    public VerticalAlign VerticalAlign { get; set; } = VerticalAlign.Middle;

    /// <summary>Largest number of lines; 0 for no limit. A longer text ends in dots.</summary>
    public int MaxLines { get; set; }

    /// <summary>Whether the font gets smaller, down to <see cref="SmallestFont"/>, if the text is too large for the object.</summary>
    public bool Shrink { get; set; }

    /// <summary>The smallest font size to which <see cref="Shrink"/> may lead, in canvas units like <see cref="FontSize"/>.</summary>
    public float SmallestFont { get; set; } = SmallestReadable;

    /// <summary>
    /// Width at which the text wraps if the object has no size, in units; 0 for no wrapping. Within a <see cref="Column"/>, that layout sets it.
    /// </summary>
    public float MaxWidth { get; set; }

    /// <summary>Colour of a soft shadow behind the letters, for texts on pictures. Transparent for none.</summary>
    public SKColor Shadow { get; set; }

    /// <summary>Whether the object is large enough for the whole text, without breaking a word.</summary>
    public bool HasRoom => Layout.HasRoom;

    public override Box Bounds => BoxOf(Layout.Size / Screen.CanvasPerUnit);

    protected internal override Box? DrawnBounds => Text == "" ? default(Box) : Layout.GetDrawnBounds(Bounds.Left, Bounds.Top);

    internal override VisualState? State => new VisualState(Layout, Bounds, Colour, Shadow);

    internal TextLayout Layout
    {
        get
        {
            TextSpec spec = Spec();
            if (_layout == null || spec != _spec)
            {
                _layout?.Dispose();
                _layout = new TextLayout(spec);
                _spec = spec;
            }

            return _layout;
        }
    }

    protected internal override void Draw(SKCanvas canvas, float alpha)
    {
        if (Text == "")
            return;
        TextLayout layout = Layout;
        Box box = Bounds;
        if (Shadow.Alpha > 0)
        {
            _paint.Color = Shadow.WithAlpha((byte)(Shadow.Alpha * alpha + 0.5f));
            layout.DrawShadow(canvas, box.Left, box.Top, _paint);
        }

        _paint.Color = Colour.WithAlpha((byte)(Colour.Alpha * alpha + 0.5f));
        layout.Draw(canvas, box.Left, box.Top, _paint);
    }

    protected internal override void Destroyed() => _layout?.Dispose();

    private TextSpec Spec()
    {
        string text = Text;
        if (!ReferenceEquals(text, _sourceText))
        {
            _sourceText = text;
            _preparedText = LineBreaks.Prepare(text);
        }

        float size = Math.Max(FontSize, SmallestReadable);
        Vector2 room = (Node.Size ?? Vector2.Zero) * Screen.CanvasPerUnit;
        return new TextSpec(
            _preparedText, Font, size, Shrink ? Math.Min(size, SmallestFont) : size, Bold, MaxLines,
            room, room.X > 0 ? room.X : MaxWidth * Screen.CanvasPerUnit,
            Align, VerticalAlign, App.Texts?.IsRightToLeft ?? false, App.Texts?.Language ?? "");
    }
}
