using Engine;

namespace Korb_Mirel;

/// <summary>Gives a label a translated text. The label follows the language by itself; other components may set another key.</summary>
public class LocalizeText : Component
{
    [TextKey] public string localizationKey = "";

    /// <summary>If null, the label on this component's object is used.</summary>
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

    /// <summary>Gives the label the text of the key. Without a key, the label keeps what it says.</summary>
    public void SetLocalizationText()
    {
        if (!string.IsNullOrEmpty(localizationKey))
            TextUI?.Key = localizationKey;
    }

    protected override void Created() => TextUI ??= Node.Get<Label>();

    protected override void Started() => SetLocalizationText();
}
