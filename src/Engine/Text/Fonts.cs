using SkiaSharp;
using Topten.RichTextKit;

namespace Engine;

/// <summary>Finds the fonts for the game's texts, and other fonts for letters that those lack.</summary>
internal sealed class Fonts : FontMapper, ICharacterMatcher
{
    private const string Standard = "Noto Sans", Headings = "Noto Serif";

    /// <summary>
    /// The families that some names in scenes mean. An empty name means the usual font. Names that aren't listed here are those of the families themselves.
    /// </summary>
    private static readonly Dictionary<string, string> _families = new()
    {
        [""] = Standard,
        ["NotoSans-Regular"] = Standard,
        ["Merienda-New"] = Headings,
    };

    /// <summary>
    /// Fonts for headings on Windows and macOS, which have no Noto fonts, the preferred one first. Georgia comes last, because its digits are as low as small
    /// letters.
    /// </summary>
    private static readonly string[] _otherHeadings = ["Cambria", "Charter", "Georgia"];

    /// <summary>The system's own font. Some Linux machines name none, although they have fonts: there, it is any with Latin letters.</summary>
    private static readonly Lazy<string> _systemFont = new(() =>
        SKTypeface.Default.FamilyName is { Length: > 0 } name ? name : SKFontManager.Default.MatchCharacter('A')?.FamilyName ?? "");

    private static readonly string[] _scripts =
        ["Noto Sans Arabic", "Noto Sans Hebrew", "Noto Sans Devanagari", "Noto Sans Thai", "Noto Sans Symbols2", "Noto Color Emoji"];

    private static readonly Dictionary<string, string> _asian = new()
    {
        ["ja"] = "Noto Sans CJK JP",
        ["ko"] = "Noto Sans CJK KR",
        ["zh-Hant"] = "Noto Sans CJK TC",
    };

    private readonly Dictionary<(string Family, int Weight), SKTypeface?> _typefaces = [];

    /// <summary>
    /// Language of the text that is laid out next, such as <c>ja</c>. Chinese, Japanese and Korean fonts draw the same characters differently.
    /// </summary>
    public string Language { get; set; } = "";

    /// <summary>
    /// The font for a style. Windows and macOS have no Noto fonts: there, headings get another font with serifs, and other texts the system's font.
    /// </summary>
    /// <param name="ignoreFontVariants">Not used.</param>
    public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants)
    {
        string family = _families.GetValueOrDefault(style.FontFamily, style.FontFamily);
        return Find(family, style.FontWeight)
            ?? (family == Headings ? _otherHeadings.Select(other => Find(other, style.FontWeight)).FirstOrDefault(found => found != null) : null)
            ?? Find(Standard, style.FontWeight)
            ?? Find(_systemFont.Value, style.FontWeight)
            ?? SKTypeface.Default;
    }

    public SKTypeface MatchCharacter(string familyName, int weight, int width, SKFontStyleSlant slant, string[] bcp47, int character)
    {
        foreach (string family in _scripts.Prepend(_asian.GetValueOrDefault(Language, "Noto Sans CJK SC")))
        {
            if (Find(family, weight) is { } typeface && Has(typeface, character))
                return typeface;
        }

        return SKFontManager.Default.MatchCharacter(familyName, weight, width, slant, [Language], character);
    }

    private static bool Has(SKTypeface typeface, int character)
    {
        using var font = new SKFont(typeface);
        return font.ContainsGlyph(character);
    }

    private SKTypeface? Find(string family, int weight)
    {
        if (!_typefaces.TryGetValue((family, weight), out SKTypeface? typeface))
        {
            typeface = SKFontManager.Default.MatchFamily(family, new SKFontStyle(weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright));
            _typefaces[(family, weight)] = typeface;
        }

        return typeface;
    }
}
