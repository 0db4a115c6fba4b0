using Engine;

namespace Korb_Mirel;

/// <summary>Says a translated text; the label follows the language by itself. Other components may give it another key.</summary>
public class LocalizeText : Component
{
    [TextKey] public string localizationKey = "";

    /// <summary>The label of its own object if none is given.</summary>
    public Label? TextUI;

    public string LocalizationKey
    {
        get => localizationKey;
        set
        {
            localizationKey = value;
            SetLocalizationText();
        }
    }

    /// <summary>Without a key the label keeps what it says.</summary>
    public void SetLocalizationText()
    {
        if (!string.IsNullOrEmpty(localizationKey))
            TextUI?.Key = localizationKey;
    }

    protected override void Created() => TextUI ??= Node.Get<Label>();

    protected override void Started() => SetLocalizationText();
}
