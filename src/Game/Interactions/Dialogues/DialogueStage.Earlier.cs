using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>What was said before can be read again, also when it was in another dialogue, as long as the player hasn't played since.</summary>
public sealed partial class DialogueStage
{
    public Label? Name;

    /// <summary>The player's own button for the line before; where that has none, <see cref="EarlierButton"/> stands in its place.</summary>
    public Node? Previous;

    public Node? EarlierButton;

    /// <summary>Lies over the present line: the old words, and the arrow that leads on from them.</summary>
    public Node? PastLine;

    public LocalizeText? PastName, PastWords;

    private readonly List<Said> _history = [];
    private NarrationTracker? _story;
    private int _telling; // In which the last words were said: a cut-scene may have begun since.
    private int _first; // Of this dialogue.
    private int _now, _lookedAt;

    /// <summary>An earlier line is shown. What runs by a clock waits meanwhile.</summary>
    public bool IsPastLineShown => _lookedAt != _now;

    public void ShowPreviousLine() => LookAt(_lookedAt - 1);

    private void Open()
    {
        if (_hiddenIn != Time.Frame && !(_story is { IsNarrating: true } && _story.NarrationCount == _telling))
            _history.Clear();
        _first = _now = _lookedAt = _history.Count;
        EarlierButton?.Hide();
    }

    /// <summary>Who goes back and on hears the same line twice.</summary>
    private void AddToHistory(Said said)
    {
        int known = _history.FindIndex(_first, old => (old.Voice, old.WordsKey) == (said.Voice, said.WordsKey));
        if (known < 0)
            _history.Add(said);
        _now = known < 0 ? _history.Count - 1 : known;
        LookAt(_now, false);
    }

    private void LookAt(int line, bool aloud = true)
    {
        bool wasBack = IsPastLineShown;
        _lookedAt = line;
        PastLine?.IsOn = IsPastLineShown;
        Name?.Node.Alpha = Words!.Node.Alpha = IsPastLineShown ? 0 : 1;
        EarlierButton?.IsOn = line > 0 && (IsPastLineShown || Previous is not { IsOn: true });
        if (!aloud || !(IsPastLineShown || wasBack) || _history.ElementAtOrDefault(line) is not { } said)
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
        while (line > first && _history[line].Mood is "" or "calm")
            line--;
        return _history[line].Mood == "sad";
    }

    private static string KeyOf(Label? label) => label?.Node.Get<LocalizeText>()?.LocalizationKey ?? "";

    private sealed record Said(Role Who, Voice Voice, string Mood, string NameKey, string WordsKey, string Words);
}
