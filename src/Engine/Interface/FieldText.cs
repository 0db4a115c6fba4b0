using System.Numerics;
using SkiaSharp;
using Topten.RichTextKit;

namespace Engine;

/// <summary>Draws the text of an <see cref="InputField"/> with caret and selection. A long text is shifted so that the caret is seen.</summary>
internal sealed class FieldText : Visual
{
    private const float CaretWidth = 2;
    private const float EmptyLine = 1.36f; // Line height of an empty text, as a multiple of the font size.

    private readonly SKPaint _paint = new() { IsAntialias = true };
    private TextSpec _spec;
    private TextLayout? _layout;
    private float _shift;
    private (TextLayout? Layout, int Place) _caretKey;
    private float _caret;

    public required InputField Field { get; init; }

    /// <summary>The text that is shown, including what an input method is still composing.</summary>
    private string Shown { get; set; } = "";

    public void Write(string text) => Shown = text;

    /// <summary>Where the caret stands, at the lower edge of the field, in units from the middle of the screen; y goes up.</summary>
    public Vector2 CaretPosition => Node.ToScreen(Node.ToWorld(new Vector2(Left + Caret, -Bounds.Bottom) / Screen.CanvasPerUnit));

    private bool IsFromRight => App.Texts?.IsRightToLeft == true;

    private TextLayout Layout
    {
        get
        {
            var spec = new TextSpec(
                Shown, Field.Font, Field.FontSize, Field.FontSize, false, 1, Vector2.Zero, 0,
                Align.Start, VerticalAlign.Top, IsFromRight, App.Texts?.Language ?? "");
            if (_layout == null || spec != _spec)
            {
                _layout?.Dispose();
                _layout = new TextLayout(spec);
                _spec = spec;
            }

            return _layout;
        }
    }

    /// <summary>
    /// Distance from the left edge of the text to the caret, in canvas units, of which 64 make a unit of the world. Cached, because each frame needs it.
    /// </summary>
    private float Caret
    {
        get
        {
            TextLayout layout = Layout;
            if (_caretKey != (layout, Field.CaretInShown))
            {
                _caretKey = (layout, Field.CaretInShown);
                _caret = CaretAt(Field.CaretInShown);
            }

            return _caret;
        }
    }

    /// <summary>
    /// Left edge of the text, in canvas units from the object's position. A long text is shifted so that its caret is seen, or without the focus, its
    /// beginning.
    /// </summary>
    private float Left
    {
        get
        {
            float room = Bounds.Width - CaretWidth, width = Layout.Size.X;
            if (width <= room || !Field.IsFocused)
                _shift = IsFromRight ? room - width : 0; // Shows the beginning of the text.
            else
                _shift = Math.Clamp(_shift, Math.Max(-Caret, room - width), Math.Min(room - Caret, 0));
            return Bounds.Left + _shift;
        }
    }

    /// <summary>Index in the shown text at which the caret would stand if the player touched this point of the screen, in units from its middle.</summary>
    public int PlaceAt(Vector2 point)
    {
        float x = Node.FromScreenToLocal(point).X * Screen.CanvasPerUnit - Left;
        return Shown == "" ? 0 : ToUnits(Layout.Block.HitTest(x, Layout.Size.Y / 2).ClosestCodePointIndex);
    }

    protected internal override void Draw(SKCanvas canvas, float alpha)
    {
        Box box = Bounds;
        float left = Left, height = Shown == "" ? Field.FontSize * EmptyLine : Layout.Size.Y, top = box.Centre.Y - height / 2;
        canvas.Save();
        canvas.ClipRect(box.ToRect());

        if (Field.IsFocused)
            DrawSelection(canvas, left, top, height, alpha);
        _paint.Color = Colour.WithAlpha((byte)(Colour.Alpha * alpha));
        Layout.Draw(canvas, left, top, _paint);
        if (Field.IsCaretShown)
            canvas.DrawRect(left + Caret, top + 1, CaretWidth, height - 2, _paint);
        canvas.Restore();
    }

    protected internal override void Destroyed() => _layout?.Dispose();

    /// <summary>Draws a background behind selected text, or a line below text that an input method is still composing.</summary>
    private void DrawSelection(SKCanvas canvas, float left, float top, float height, float alpha)
    {
        (int start, int end, bool isComposition) = Field.Marked;
        if (start == end)
            return;
        float a = left + CaretAt(start), b = left + CaretAt(end);
        _paint.Color = Colour.WithAlpha((byte)(Colour.Alpha * alpha * (isComposition ? 0.9f : 0.3f)));
        float line = isComposition ? 1.5f : height;
        canvas.DrawRect(Math.Min(a, b), top + height - line, Math.Abs(b - a), line, _paint);
    }

    private float CaretAt(int place)
    {
        if (Shown == "")
            return 0;
        return Layout.Block.GetCaretInfo(new CaretPosition(LineBreaks.CountCodePoints(Shown.AsSpan(0, place)))).CaretXCoord;
    }

    /// <summary>Converts a number of code points, in which the text library counts, into a number of UTF-16 units, in which strings count.</summary>
    /// <param name="letters">Number of code points from the beginning of the shown text.</param>
    private int ToUnits(int letters)
    {
        int place = 0;
        for (; letters > 0 && place < Shown.Length; letters--)
            place += char.IsHighSurrogate(Shown[place]) ? 2 : 1;
        return place;
    }
}
