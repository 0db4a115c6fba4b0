using SkiaSharp;

namespace Engine;

/// <summary>What the game's labels say.</summary>
public sealed partial class App
{
    private ITextSource? _texts;

    /// <summary>Where labels find the texts of their keys. The game gives it.</summary>
    public ITextSource? Texts
    {
        get => _texts;
        set
        {
            if (_texts != null)
                _texts.Changed -= CountTexts;
            _texts = value;
            if (_texts != null)
                _texts.Changed += CountTexts;
            CountTexts();
        }
    }

    /// <summary>Grows when texts change: labels compare it, so none has to be told or forgotten.</summary>
    internal int TextsVersion { get; private set; }

    /// <summary>Without any, no text can be drawn.</summary>
    public static bool HasFonts => SKFontManager.Default.FontFamilyCount > 0;

    /// <summary>The first text looks for fonts and wakes a library. Done beside the game's start, that holds up no frame.</summary>
    public static void PrepareTexts() => CanWrite("A");

    /// <summary>Whether the machine's fonts have all letters of a text.</summary>
    public static bool CanWrite(string text)
    {
        using var layout = new TextLayout(new TextSpec(text, "", 20, 20, false, 0, default, 0, Align.Middle, VerticalAlign.Middle, false, ""));
        return layout.HasLetters;
    }

    private void CountTexts() => TextsVersion++;
}
