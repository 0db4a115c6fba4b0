using SkiaSharp;

namespace Engine;

// The source of all translated texts, and the fonts for them.
public sealed partial class App
{
    private ITextSource? _texts;

    /// <summary>The translated texts, in which labels look up their keys. The game sets this; without it, such labels are empty.</summary>
    public ITextSource? Texts
    {
        get => _texts;
        set
        {
            _texts?.Changed -= CountTexts;
            _texts = value;
            _texts?.Changed += CountTexts;
            CountTexts();
        }
    }

    /// <summary>A number that grows when texts change. Labels compare it to know when to look up their text again.</summary>
    internal int TextsVersion { get; private set; }

    /// <summary>Whether the machine has fonts. Without any, no text can be drawn.</summary>
    public static bool HasFonts => SKFontManager.Default.FontFamilyCount > 0;

    /// <summary>
    /// Loads fonts and the text library, so that the first text on the screen needn't wait for them. Called on another thread while the game starts.
    /// </summary>
    public static void PrepareTexts() => CanWrite("A");

    /// <summary>Whether the machine's fonts have all letters of a text.</summary>
    public static bool CanWrite(string text)
    {
        using var layout = new TextLayout(new TextSpec(text, "", 20, 20, false, 0, default, 0, Align.Middle, VerticalAlign.Middle, false, ""));
        return layout.HasLetters;
    }

    private void CountTexts() => TextsVersion++;
}
