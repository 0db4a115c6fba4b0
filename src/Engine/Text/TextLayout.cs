using System.Numerics;
using SkiaSharp;
using Topten.RichTextKit;

namespace Engine;

/// <summary>A text that is shaped and broken into lines, ready to be drawn many times.</summary>
internal sealed class TextLayout : IDisposable
{
    private const float ShadowMargin = 8;

    private static readonly Fonts _fonts = new();
    private static readonly Lock _shaping = new(); // All layouts share the text library's shapers.

    private readonly TextSpec _spec;
    private readonly SKTextBlob? _glyphs;
    private readonly float _left, _top;
    private SKImage? _shadow;

    static TextLayout() => FontFallback.CharacterMatcher = _fonts;

    public TextLayout(in TextSpec spec)
    {
        _spec = spec;
        lock (_shaping)
        {
            _fonts.Language = spec.Language;
            Block = Fit(spec);
            Balance(spec, Block);
            _glyphs = GlyphsOf(Block);
        }

        Size = new Vector2(spec.Size.X > 0 ? spec.Size.X : Block.MeasuredWidth, spec.Size.Y > 0 ? spec.Size.Y : Block.MeasuredHeight);
        _left = spec.Size.X <= 0 ? -Block.MeasuredPadding.Left // The library aligns the text in the width at which it wraps, which is wider than the text.
            : Block.MaxWidth is not { } width ? 0
            : Block.Alignment switch { TextAlignment.Center => (spec.WrapWidth - width) / 2, TextAlignment.Right => spec.WrapWidth - width, _ => 0 };
        float room = Size.Y - Block.MeasuredHeight;
        _top = spec.VerticalAlign switch { VerticalAlign.Top => 0, VerticalAlign.Bottom => room, _ => room / 2 };
    }

    /// <summary>Size of the text in canvas units. If the text has a room of a fixed size, the size of that room.</summary>
    public Vector2 Size { get; }

    public TextBlock Block { get; }

    public bool HasRoom => Fits(Block, _spec);

    /// <summary>Whether there are fonts for all letters of the text. Glyph 0 stands for a letter that a font lacks.</summary>
    public bool HasLetters => Block.FontRuns.All(run => !run.Glyphs.ToArray().Contains((ushort)0));

    /// <summary>
    /// The area that the letters and their shadow cover if the text's upper left corner is at this position; all in canvas units. It can be larger than
    /// <see cref="Size"/>.
    /// </summary>
    public Box GetDrawnBounds(float x, float y)
    {
        if (_glyphs == null)
            return default;
        SKRect bounds = _glyphs.Bounds;
        bounds.Inflate(ShadowMargin + 2, ShadowMargin + 2);
        return new Box(x + _left + bounds.Left, y + _top + bounds.Top, x + _left + bounds.Right, y + _top + bounds.Bottom);
    }

    public void Draw(SKCanvas canvas, float x, float y, SKPaint paint)
    {
        if (_glyphs != null)
            canvas.DrawText(_glyphs, x + _left, y + _top, paint);
    }

    /// <summary>Draws a soft shadow a little below the text. It is blurred once and then kept as a picture, because blurring in each frame is slow.</summary>
    /// <param name="x">Left edge of the text, in canvas units.</param>
    /// <param name="y">Top of the text, in canvas units.</param>
    /// <param name="paint">Has the shadow's colour, and no blur.</param>
    public void DrawShadow(SKCanvas canvas, float x, float y, SKPaint paint)
    {
        const float Blur = 2, Drop = 1.5f;
        if (_glyphs == null)
            return;
        SKRect bounds = _glyphs.Bounds;
        bounds.Inflate(ShadowMargin, ShadowMargin);
        _shadow ??= PaintShadow(bounds, Blur);
        canvas.DrawImage(_shadow, x + _left + bounds.Left, y + _top + bounds.Top + Drop, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    public void Dispose()
    {
        _glyphs?.Dispose();
        _shadow?.Dispose();
    }

    private SKImage PaintShadow(SKRect bounds, float blur)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)bounds.Width + 1, (int)bounds.Height + 1, SKColorType.Alpha8));
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = new SKPaint { MaskFilter = filter, IsAntialias = true };
        surface.Canvas.DrawText(_glyphs, -bounds.Left, -bounds.Top, paint);
        return surface.Snapshot();
    }

    /// <summary>
    /// Lays out the text in nearly the largest font size in which it fits into its room. If it fits in none, in the smallest that is allowed.
    /// </summary>
    private static TextBlock Fit(in TextSpec spec)
    {
        TextBlock block = LayOut(spec, spec.FontSize);
        if (spec.SmallestFont >= spec.FontSize || Fits(block, spec))
            return block;

        float small = spec.SmallestFont, large = spec.FontSize;
        TextBlock best = LayOut(spec, small);
        while (large - small > 0.5f)
        {
            float middle = (small + large) / 2;
            block = LayOut(spec, middle);
            if (Fits(block, spec))
                (small, best) = (middle, block);
            else
                large = middle;
        }

        return best;
    }

    private static TextBlock LayOut(in TextSpec spec, float fontSize)
    {
        var block = new TextBlock
        {
            FontMapper = _fonts,
            MaxWidth = spec.WrapWidth > 0 ? spec.WrapWidth : null,
            MaxLines = spec.MaxLines > 0 ? spec.MaxLines : null,
            BaseDirection = spec.IsRightToLeft && LineBreaks.HasRightToLeft(spec.Text) ? TextDirection.RTL : TextDirection.Auto,
            Alignment = spec.Align == Align.Middle ? TextAlignment.Center
                : spec.Align == Align.Start == spec.IsRightToLeft ? TextAlignment.Right : TextAlignment.Left,
        };
        block.AddText(spec.Text, new Style { FontFamily = spec.Font, FontSize = fontSize, FontWeight = spec.IsBold ? 700 : 400 });
        block.Layout();
        return block;
    }

    private static bool Fits(TextBlock block, in TextSpec spec) =>
        !(block.Truncated && block.MeasuredLength < LineBreaks.CountCodePoints(spec.Text)) // Truncated is also true if the last line is just full.
        && (spec.Size.Y <= 0 || block.MeasuredHeight <= spec.Size.Y || IsLowLine(block, spec.Size.Y))
        && (spec.WrapWidth <= 0 || block.MeasuredWidth <= spec.WrapWidth)
        && !LineBreaks.HasBrokenWord(block);

    /// <summary>
    /// Whether the text is a single line that fits if only the height of its letters counts. Some fonts, such as the Arabic one, have much empty space above
    /// and below.
    /// </summary>
    /// <param name="room">Height of the room for the text.</param>
    private static bool IsLowLine(TextBlock block, float room)
    {
        const float LettersHeight = 1.2f; // As a multiple of the font's size.
        return block.Lines.Count == 1 && block.Lines[0].Runs.Count > 0 && block.Lines[0].Runs[0].Style.FontSize * LettersHeight <= room;
    }

    /// <summary>
    /// Makes the lines of a text about equally long, so that the last word seldom stands alone. Leaves a text as it is if it is aligned at its start.
    /// </summary>
    private static void Balance(in TextSpec spec, TextBlock block)
    {
        const float Precision = 8;
        int lines = block.Lines.Count;
        if (spec.Align == Align.Start || spec.WrapWidth <= 0 || lines < 2 || block.Truncated)
            return;
        float narrow = spec.WrapWidth / 2, wide = spec.WrapWidth;
        while (wide - narrow > Precision)
        {
            float middle = (narrow + wide) / 2;
            block.MaxWidth = middle;
            if (block.Lines.Count == lines && !block.Truncated && !LineBreaks.HasBrokenWord(block))
                wide = middle;
            else
                narrow = middle;
        }

        block.MaxWidth = wide;
    }

    private static SKTextBlob? GlyphsOf(TextBlock block)
    {
        using var builder = new SKTextBlobBuilder();
        foreach (FontRun run in block.Lines.SelectMany(line => line.Runs))
        {
            if (run.RunKind == FontRunKind.TrailingWhitespace || run.Glyphs.Length == 0)
                continue;
            using var font = new SKFont(run.Typeface, run.Style.FontSize)
            {
                Subpixel = true,
                Hinting = SKFontHinting.None,
                Edging = SKFontEdging.Antialias,
            };

            // Glyph 0 is the box of a letter that no font has.
            int[] shown = [.. Enumerable.Range(0, run.Glyphs.Length).Where(i => run.Glyphs[i] != 0)];
            if (shown.Length > 0)
                builder.AddPositionedRun([.. shown.Select(i => run.Glyphs[i])], font, [.. shown.Select(i => run.GlyphPositions[i])]);
        }

        return builder.Build();
    }
}
