using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>The panel with the text that somebody says at the beginning or end of a level.</summary>
public sealed class StartEndTextPanel
{
    public Node? StartEndGameObject;
    public LocalizeText? CharacterNameText;
    public LocalizeText? StartEndText;
    public Button? StartEndCloseButton;
    [TextKey]
    public string StartCharNameLocalizationText = "";
    [TextKey]
    public string EndCharNameLocalizationText = "";
    [TextKey]
    public string StartLocalizationText = "";
    [TextKey]
    public string EndLocalizationText = "";

    public void ShowStartText() => Show(StartCharNameLocalizationText, StartLocalizationText);

    public void ShowEndText() => Show(EndCharNameLocalizationText, EndLocalizationText);

    public void HideStartEndText()
    {
        StartEndGameObject?.Hide();
        StartEndText?.LocalizationKey = "";
    }

    private void Show(string who, string words)
    {
        StartEndGameObject?.Show();
        StartEndText?.LocalizationKey = words;
        CharacterNameText?.LocalizationKey = who;
    }
}
