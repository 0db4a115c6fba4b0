// Lets the player read earlier lines again: those of this dialogue, and of the dialogues before it if the player hasn't played in between.
using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common;

public sealed partial class DialogueStage
{
    private const float BackButtonRadius = 0.5f; // In units.
    private const float BackButtonSeconds = 4; // How long players read a line before they go back further.

    /// <summary>Shows the name of the current speaker.</summary>
    public Label? Name;

    /// <summary>Button of the <see cref="IDialogue"/> that leads back by a line. It is hidden at the first line of a dialogue.</summary>
    public Node? Previous;

    /// <summary>
    /// Button that calls <see cref="ShowPreviousLine"/>. It takes the place of <see cref="Previous"/> at the first line of a dialogue, if earlier lines can be
    /// read, and while the player reads one.
    /// </summary>
    public Node? EarlierButton;

    /// <summary>Shown over the current line while the player reads an earlier one. Holds the earlier line and a button that leads on from it.</summary>
    public Node? PastLine;

    /// <summary>The speaker's name and the words of the earlier line, in <see cref="PastLine"/>.</summary>
    public LocalizeText? PastName, PastWords;

    private readonly List<HistoryLine> _history = [];
    private NarrationTracker? _narrationTracker;
    private double _backButtonShown; // When a button that leads back was last shown.
    private int _lastNarration; // NarrationTracker.NarrationCount when the last dialogue ended.

    // Indices in _history.
    private int _firstOfDialogue; // The first line of the current dialogue.
    private int _currentIndex; // The line that the dialogue has come to.
    private int _shownIndex; // The line that is shown: the current one or an earlier one.

    /// <summary>Whether the player is reading an earlier line, not the one that the dialogue has come to.</summary>
    public bool IsPastLineShown => _shownIndex != _currentIndex;

    /// <summary>
    /// Whether the player couldn't play since the last dialogue, for instance because a cut-scene went on. To be read when a dialogue begins.
    /// </summary>
    private bool FollowsWithoutPlay => _hiddenInFrame == Time.Frame
        || (_narrationTracker is { IsNarrating: true } && _narrationTracker.NarrationCount == _lastNarration);

    /// <summary>Whether the player has tapped where a button that leads back was until just now. It is gone because no line comes before this one.</summary>
    private bool IsMeantForBackButton => EarlierButton != null && Time.RealNow < _backButtonShown + BackButtonSeconds
        && App.Pointer.Lifted is { } finger && Vector2.Distance(finger.Position, EarlierButton.WorldPosition) < BackButtonRadius;

    /// <summary>Shows the line before the one that is shown now, also if it belongs to an earlier dialogue. Mustn't be called if there is none.</summary>
    public void ShowPreviousLine() => ShowHistoryLine(_shownIndex - 1);

    /// <summary>
    /// Begins a new dialogue in the history. If the player could go on playing since the last one, earlier dialogues and moods are forgotten.
    /// If the picture behind may have changed, all lines are forgotten up to the last one whose speaker was only seen there: it would now come from an empty
    /// place.
    /// </summary>
    private void BeginHistory()
    {
        if (!FollowsWithoutPlay)
        {
            _history.Clear();
            Array.ForEach(_roles, static role => role.ResetMood());
        }
        else if (_hiddenInFrame != Time.Frame)
            _history.RemoveRange(0, _history.FindLastIndex(static said => said.Who.Bust.SeenAt != null) + 1);
        _firstOfDialogue = _currentIndex = _shownIndex = _history.Count;
        EarlierButton?.Hide();
    }

    /// <summary>
    /// Makes a line the current one. It is only added if it is new: when the player goes back, the dialogue shows lines that are in the history already.
    /// </summary>
    /// <returns>The line as it is in the history.</returns>
    private HistoryLine AddToHistory(HistoryLine said)
    {
        int known = _history.FindIndex(_firstOfDialogue, IsSame);
        if (known < 0)
        {
            bool isSeenInNewPicture = said.Who.Bust.SeenAt != null && _hiddenInFrame != Time.Frame;
            if (_history.Count == _firstOfDialogue && (isSeenInNewPicture || _history.Exists(IsSame)))
            {
                // The lines before don't belong to this dialogue: its first speaker is seen in a picture that has probably come since, and over which the others
                // would look out of place. Or it begins like one before, so the player has touched the same person again.
                _history.Clear();
                _firstOfDialogue = 0;
            }

            _history.Add(said);
        }

        _currentIndex = known < 0 ? _history.Count - 1 : known;
        ShowHistoryLine(_currentIndex, false);
        return _history[_currentIndex];

        bool IsSame(HistoryLine old) => (old.Voice, old.WordsKey) == (said.Voice, said.WordsKey);
    }

    /// <summary>Shows a line of the history. The current line is shown by the panel itself, so <see cref="PastLine"/> is hidden for it.</summary>
    /// <param name="index">Index of the line in <see cref="_history"/>.</param>
    /// <param name="speaks">Whether the person says the line again.</param>
    private void ShowHistoryLine(int index, bool speaks = true)
    {
        bool wasBack = IsPastLineShown;
        _shownIndex = index;
        PastLine?.IsOn = IsPastLineShown;
        Name?.Node.Alpha = Words!.Node.Alpha = IsPastLineShown ? 0 : 1;
        EarlierButton?.IsOn = index > 0 && (IsPastLineShown || Previous is not { IsOn: true });
        if (!speaks || !(IsPastLineShown || wasBack) || _history.ElementAtOrDefault(index) is not { } said)
            return;
        PastName?.LocalizationKey = said.NameKey;
        PastWords?.LocalizationKey = said.WordsKey;
        if (IsActive)
            Speak(said);
    }

    /// <summary>
    /// Whether a line is sad, or calm after a sad line. Nobody smiles then. A sad line of an earlier dialogue doesn't affect the current one.
    /// </summary>
    /// <param name="line">Index of the line in <see cref="_history"/>.</param>
    private bool IsGrave(int line)
    {
        int first = line < _firstOfDialogue ? 0 : _firstOfDialogue;
        while (line > first && _history[line].Mood is "" or "calm")
            line--;
        return _history[line].Mood == "sad";
    }

    private static string KeyOf(Label? label) => label?.Node.Get<LocalizeText>()?.LocalizationKey ?? "";

    /// <summary>A line that was said.</summary>
    /// <param name="Who">The speaker.</param>
    /// <param name="Voice">The speaker's own voice, or that of somebody they imitate.</param>
    /// <param name="Mood">How the speaker feels, as in <see cref="IDialogue.Mood"/>.</param>
    /// <param name="NameKey">Key of the name that was shown with the line.</param>
    /// <param name="WordsKey">Key of the text.</param>
    /// <param name="Words">The text in the player's language.</param>
    private sealed record HistoryLine(Role Who, Voice Voice, string Mood, string NameKey, string WordsKey, string Words)
    {
        /// <summary>The people on the screen while the line was said: the speaker and perhaps a listener. Null until it is said.</summary>
        public (Role? Left, Role? Right)? People { get; set; }
    }
}
