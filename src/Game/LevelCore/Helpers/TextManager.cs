using Engine;

namespace Korb_Mirel;

/// <summary>Gives a label the font for the player's language: one for Thai, another for all other languages.</summary>
public sealed class TextManager : Component
{
    public Label? TextUI;
    // Copied from BaseTextManager: CommonFont is for Thai, NewFont for all other languages.
    public string CommonFont = "";
    public string NewFont = "";

    public void SetTextValue(string text) => TextUI?.Text = text;

    public void ChangeFont()
    {
        if (BaseTextManager.Instance.Alive() is not { } fonts)
            return;
        (CommonFont, NewFont) = (fonts.CommonFont, fonts.NewFont);
        if (!DataManager.Instance.Exists())
            return;
        string font = DataManager.Instance.gameData.currentLang == nameof(Languages.THAI) ? CommonFont : NewFont;
        if (font != "")
            TextUI?.Font = font;
    }

    protected override void Created() => TextUI ??= Node.Get<Label>();

    protected override void Enabled()
    {
        if (DataManager.Instance.Exists())
            DataManager.Instance.OnUIUpdate += ChangeFont;
    }

    protected override void Started() => ChangeFont();

    protected override void Disabled()
    {
        if (DataManager.Instance.Exists())
            DataManager.Instance.OnUIUpdate -= ChangeFont;
    }
}
