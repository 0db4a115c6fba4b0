using Engine;

namespace Korb_Mirel;

/// <summary>Shows the text with a key on a label, in the player's language. If the language changes, the label's text changes, too.</summary>
public class LocalizeText : Component
{
    [TextKey]
    public string localizationKey = "";

    /// <summary>The label. If the scene doesn't set it, the label on this component's own object is used.</summary>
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

    /// <summary>Shows the text of the key on the label. If the key is empty, the label stays as it is.</summary>
    public void SetLocalizationText()
    {
        if (!string.IsNullOrEmpty(localizationKey))
            TextUI?.Key = localizationKey;
    }

    protected override void Created() => TextUI ??= Node.Get<Label>();

    protected override void Started() => SetLocalizationText();
}
