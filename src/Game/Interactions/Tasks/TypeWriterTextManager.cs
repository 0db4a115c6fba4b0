using System.Globalization;
using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>Shows a text letter by letter, as if it were typed, each time this object is shown. A touch anywhere shows the rest at once.</summary>
public sealed class TypeWriterTextManager : Component
{
    private const float LetterSeconds = 0.1f, AfterwardsSeconds = 0.15f;

    [TextKey]
    public string LocalizationKey = "";

    /// <summary>The text that is typed when this object is shown. If <see cref="LocalizationKey"/> is set, its text takes this one's place then.</summary>
    public string TextValue = "";
    public Label? Text;

    /// <summary>Raised a moment after the whole text is shown.</summary>
    public SceneEvent OnCompleted = new();

    /// <summary>Plays clip 0 at every second letter.</summary>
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
        int[] letters = StringInfo.ParseCombiningCharacters(TextValue); // Where each letter begins. Its accents belong to it.
        for (int shown = 0; shown < letters.Length; shown++)
        {
            if (shown % 2 == 0)
                AudioManager?.StartPlayingAudio(0);
            yield return Wait.Seconds(LetterSeconds);
            Text?.Text = shown + 1 < letters.Length ? TextValue[..letters[shown + 1]] : TextValue;
        }

        _typing = null; // Touches no longer end the text early.
        Run(End());
    }

    private IEnumerator<Wait?> End()
    {
        AudioManager?.StopPlayingAudio();
        yield return Wait.Seconds(AfterwardsSeconds);
        OnCompleted.Raise();
    }
}
