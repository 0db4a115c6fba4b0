using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>What was said before can be read again, also when it was in another dialogue, as long as the player hasn't played since.</summary>
public sealed partial class DialogueStage
{
    public Label? Name;

    /// <summary>The player's own button for the line before; where that has none, <see cref="Earlier"/> stands in its place.</summary>
    public Node? Previous;

    public Node? Earlier;

    /// <summary>Lies over the present line: the old words, and the arrow that leads on from them.</summary>
    public Node? Past;

    public LocalizeText? PastName, PastWords;

    private readonly List<Said> _said = [];
    private NarrationTracker? _story;
    private int _telling; // In which the last words were said: a cut-scene may have begun since.
    private int _first; // Of this dialogue.
    private int _now, _lookedAt;

    /// <summary>An earlier line is shown. What runs by a clock waits meanwhile.</summary>
    public bool LooksBack => _lookedAt != _now;

    public void LookBack() => LookAt(_lookedAt - 1);

    private void Open()
    {
        if (_hiddenIn != Time.Frame && !(_story is { IsNarrating: true } && _story.NarrationCount == _telling))
            _said.Clear();
        _first = _now = _lookedAt = _said.Count;
        Earlier?.Hide();
    }

    /// <summary>Who goes back and on hears the same line twice.</summary>
    private void Keep(Said said)
    {
        int known = _said.FindIndex(_first, old => (old.Voice, old.WordsKey) == (said.Voice, said.WordsKey));
        if (known < 0)
            _said.Add(said);
        _now = known < 0 ? _said.Count - 1 : known;
        LookAt(_now, false);
    }

    private void LookAt(int line, bool aloud = true)
    {
        bool wasBack = LooksBack;
        _lookedAt = line;
        Past?.IsOn = LooksBack;
        Name?.Node.Alpha = Words!.Node.Alpha = LooksBack ? 0 : 1;
        Earlier?.IsOn = line > 0 && (LooksBack || Previous is not { IsOn: true });
        if (!aloud || !(LooksBack || wasBack) || _said.ElementAtOrDefault(line) is not { } said)
            return;
        PastName?.LocalizationKey = said.NameKey;
        PastWords?.LocalizationKey = said.WordsKey;
        if (IsActive)
            Speak(said);
    }

    /// <summary>From a sad line on, until somebody feels otherwise or the dialogue ends.</summary>
    private bool IsGrave(int line)
    {
        int first = line < _first ? 0 : _first;
        while (line > first && _said[line].Mood is "" or "calm")
            line--;
        return _said[line].Mood == "sad";
    }

    private static string KeyOf(Label? label) => label?.Node.Get<LocalizeText>()?.LocalizationKey ?? "";

    private sealed record Said(Role Who, Voice Voice, string Mood, string NameKey, string WordsKey, string Words);
}
