using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>Types a text, letter by letter, whenever it is shown.</summary>
public sealed class TypeWriterTextManager : Component
{
    private const float LetterSeconds = 0.1f, AfterwardsSeconds = 0.15f;

    [TextKey] public string LocalizationKey = "";

    /// <summary>What is typed if there is no key.</summary>
    public string TextValue = "";
    public Label? Text;
    public SceneEvent OnCompleted = new();
    public AudioManager? AudioManager;

    protected override void Enabled()
    {
        if (!string.IsNullOrEmpty(LocalizationKey))
            TextValue = LocalizationManager.Localize(LocalizationKey);
        Run(Type());
    }

    private IEnumerator<Wait?> Type()
    {
        Text?.Text = "";
        int[] letters = System.Globalization.StringInfo.ParseCombiningCharacters(TextValue); // A letter with its accents is one.
        for (int shown = 0; shown < letters.Length; shown++)
        {
            if (shown % 2 == 0)
                AudioManager?.StartPlayingAudio(0);
            yield return Wait.Seconds(LetterSeconds);
            Text?.Text = shown + 1 < letters.Length ? TextValue[..letters[shown + 1]] : TextValue;
        }

        AudioManager?.StopPlayingAudio();
        yield return Wait.Seconds(AfterwardsSeconds);
        OnCompleted.Raise();
    }
}
