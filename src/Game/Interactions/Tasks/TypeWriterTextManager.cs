using System.Globalization;
using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>Types a text, letter by letter, whenever it is shown. A touch anywhere shows the rest at once.</summary>
public sealed class TypeWriterTextManager : Component
{
    private const float LetterSeconds = 0.1f, AfterwardsSeconds = 0.15f;

    [TextKey] public string LocalizationKey = "";

    /// <summary>What is typed if there is no key.</summary>
    public string TextValue = "";
    public Label? Text;
    public SceneEvent OnCompleted = new();
    public AudioManager? AudioManager;

    private Routine? _typing;

    protected override void Enabled()
    {
        if (!string.IsNullOrEmpty(LocalizationKey))
            TextValue = LocalizationManager.Localize(LocalizationKey);
        _typing = Run(Type());
    }

    protected override void EachFrame()
    {
        if (!App.Pointer.WasPressed || _typing is not { IsRunning: true })
            return;
        _typing.Stop();
        Text?.Text = TextValue;
        Run(End());
    }

    private IEnumerator<Wait?> Type()
    {
        Text?.Text = "";
        int[] letters = StringInfo.ParseCombiningCharacters(TextValue); // A letter with its accents is one.
        for (int shown = 0; shown < letters.Length; shown++)
        {
            if (shown % 2 == 0)
                AudioManager?.StartPlayingAudio(0);
            yield return Wait.Seconds(LetterSeconds);
            Text?.Text = shown + 1 < letters.Length ? TextValue[..letters[shown + 1]] : TextValue;
        }

        _typing = null; // A touch from now on is meant for something else.
        Run(End());
    }

    private IEnumerator<Wait?> End()
    {
        AudioManager?.StopPlayingAudio();
        yield return Wait.Seconds(AfterwardsSeconds);
        OnCompleted.Raise();
    }
}
