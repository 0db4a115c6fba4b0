using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// Shows the people of a dialogue, at most two at a time: the speaker, and opposite them whoever spoke before or answers next. It lies in the dialogue's panel,
/// and follows what the <see cref="IDialogue"/> above it shows there. It also passes on the player's touches, and lets the player read earlier lines again.
/// </summary>
public sealed partial class DialogueStage : Component
{
    private const float RecentSeconds = 1; // A press that comes so soon after a dialogue was probably meant for it.

    // A touch doesn't end a line that has only just appeared: it was meant for the line before, or for the room. It is ignored for:
    private const float BetweenLinesSeconds = 0.25f;
    private const float AfterMovementSeconds = 0.8f; // The first line after something that the player has only watched, such as a movement in a cut-scene.
    private const float MinUnexpectedSeconds = 1, MaxUnexpectedSeconds = 1.5f; // The first line of a dialogue that the player may not have expected.
    private const float TimedUnexpectedSeconds = 1; // The same, if the next line comes by itself.
    private const float LettersPerSecond = 25; // Chooses between the minimum and the maximum by the length of the line.

    private const float AppearDelaySeconds = 0.7f, AppearSeconds = 0.2f; // The delay lets the player see first what has changed in the room.
    private const int OrderAboveBlocker = 2;
    private const float FaintAlpha = 0.3f, BrightenSeconds = 0.15f; // Of the buttons that don't work yet.
    private const float NearlyInvisible = 0.004f; // At alpha 0, touches would reach the room.

    /// <summary>
    /// Name of an empty object below each person. The <see cref="IDialogue"/> shows it while they speak, which tells the stage who the speaker is. While a
    /// person imitates somebody, the object with that <see cref="Voice"/> is shown instead.
    /// </summary>
    public const string Mark = "Speaks";

    public Label? Words;

    /// <summary>The tip of the speech panel, which points to the speaker. It is drawn for a speaker on the right, and mirrored for one on the left.</summary>
    public Node? Tip;

    /// <summary>
    /// Another tip for the speech panel. It takes the place of <see cref="Tip"/> if the speaker isn't drawn in the panel, but seen in the room or cut-scene
    /// behind it.
    /// </summary>
    public Node? TipUp;

    /// <summary>Covers the panel and its buttons while touches are ignored because a line has only just appeared.</summary>
    public Node? TouchBlocker;

    /// <summary>The buttons that lead to the next line. They are faint for as long as the first line of a dialogue ignores touches.</summary>
    public List<Node> Onward = [];

    /// <summary>Button that skips the whole dialogue; null if there is none. It can be pressed as soon as it can be seen.</summary>
    public Node? Skip;

    private static double _lastShown = double.MinValue;

    private IDialogue? _player;
    private Role? _speaker;
    private Voice? _shownVoice;
    private string _shownWords = "";
    private long _hiddenInFrame = -1;
    private double _acceptsTouchesFrom;
    private float _ignoreSeconds; // Added to the time in the next frame, so that it begins when the words can be seen, however long drawing them takes.
    private bool _isUnexpected; // Whether the next line is the first of a dialogue that has interrupted the player's game.
    private bool _areButtonsFaint;
    private float _appearDelay; // Seconds until the dialogue becomes visible.

    /// <summary>Whether a dialogue is shown or has ended less than a second ago.</summary>
    internal static bool WasJustShown => App.Current.Time.RealNow - _lastShown is >= 0 and < RecentSeconds;

    // On a slow machine, the time for which touches are ignored can be over before the dialogue is visible: the delay is measured in game time.
    private bool AcceptsTouches => _appearDelay <= 0 && _ignoreSeconds <= 0 && Time.RealNow >= _acceptsTouchesFrom;

    private static bool IsVoiceOn => !DataManager.Instance.Exists() || DataManager.Instance.gameData.IsVoiceOverOn;

    /// <summary>
    /// Shows the next line, or ends the dialogue after the last one. Does nothing while a line has only just appeared. Called for touches anywhere on the
    /// screen, and for the keys Space and Enter.
    /// </summary>
    public void Continue()
    {
        if (!AcceptsTouches || IsMeantForBackButton)
            return;
        if (IsPastLineShown)
            ShowHistoryLine(_shownIndex + 1);
        else
            _player?.Continue();
    }

    protected override void Created()
    {
        _narrationTracker = Scenes.Find<NarrationTracker>(Node);
        _player = Node.FindAbove<IDialogue>();
        _roles = [.. Node.FindAll<Bust>().Select(bust => new Role(bust))];
    }

    protected override void Disabled()
    {
        ShowHistoryLine(_currentIndex, false);
        _hiddenInFrame = Time.Frame;
        _lastNarration = _narrationTracker?.NarrationCount ?? 0;
        SetHiddenBehind(_left, false, LeaveSeconds);
        SetHiddenBehind(_right, false, LeaveSeconds);
    }

    /// <summary>Begins with an empty stage. If another dialogue has ended in the same frame, its people stay.</summary>
    protected override void Enabled()
    {
        // After a touch, the dialogue is the answer to it, and begins at once. A touch to which nothing reacts can't have started it.
        bool wasJustShown = WasJustShown, wasAsked = App.Pointer.Lifted is { HasHandler: true };
        _isUnexpected = !wasJustShown && !wasAsked && _narrationTracker is not { IsNarrating: true };
        _appearDelay = !wasJustShown && !wasAsked && _player is not { ContinuesByItself: true } ? AppearDelaySeconds : 0;
        Node.Alpha = _appearDelay > 0 ? NearlyInvisible : 1;

        // Speak extends this for an unexpected line.
        IgnoreTouches(wasAsked || _hiddenInFrame == Time.Frame ? BetweenLinesSeconds
            : _player is { ContinuesByItself: true } ? TimedUnexpectedSeconds : _appearDelay + AfterMovementSeconds);
        _areButtonsFaint = !wasAsked && _hiddenInFrame != Time.Frame;
        foreach (Node button in Onward)
        {
            button.StopTweens();
            button.Alpha = _areButtonsFaint ? FaintAlpha : 1;
        }

        BeginHistory();
        (_shownVoice, _shownWords) = (null, "");
        if (_hiddenInFrame == Time.Frame)
        {
            HideBehind(0);
            return;
        }

        _speaker = null;
        RemoveAll();
    }

    protected override void EachFrame()
    {
        _lastShown = Time.RealNow;
        if (Previous is { IsShown: true } || EarlierButton is { IsShown: true })
            _backButtonShown = Time.RealNow;
        if (_ignoreSeconds > 0)
            (_acceptsTouchesFrom, _ignoreSeconds) = (Math.Max(_acceptsTouchesFrom, Time.RealNow + _ignoreSeconds), 0);
        TouchBlocker?.IsOn = !AcceptsTouches;
        if (_areButtonsFaint && AcceptsTouches)
        {
            _areButtonsFaint = false;
            Onward.ForEach(static button => button.FadeTo(1, BrightenSeconds));
        }

        Skip?.Order = _appearDelay > 0 ? 0 : OrderAboveBlocker;
        if (_narrationTracker is { IsCovered: true })
            return; // The keys are meant for the menu or dialog that covers this dialogue.
        if (App.Keyboard.WasPressed(Key.Space) || App.Keyboard.WasPressed(Key.Enter))
            Continue();
    }

    /// <summary>Lets the speaker say a new line in the same frame in which <see cref="IDialogue"/> has shown it.</summary>
    protected override void EachFrameLate()
    {
        if (_appearDelay > 0)
        {
            _appearDelay -= Time.Delta;
            if (_appearDelay > 0)
                return;
            Node.FadeTo(1, AppearSeconds);
        }

        if (Array.Find(_roles, static role => role.Voice != null) is not { } speaker)
            return;
        string line = Words?.Text ?? "";
        if (speaker.Voice == _shownVoice && line == _shownWords)
            return;
        (_shownVoice, _shownWords) = (speaker.Voice, line);
        var said = new HistoryLine(speaker, speaker.Voice!, _player?.Mood ?? "", KeyOf(Name), KeyOf(Words), line);
        Speak(AddToHistory(said));
    }

    private void Speak(HistoryLine said)
    {
        Role speaker = said.Who;
        _speaker?.Bust.StopSpeaking();
        if (said.People is { } known)
            BringBack(known.Left, known.Right);
        else
            BringSpeaker(speaker);
        said.People = (_left, _right);
        _speaker = speaker;
        speaker.Bust.Node.Index = int.MaxValue; // In front of the listener.
        PointTip(speaker.Bust.SeenAt, speaker == _left);
        speaker.Bust.Mood = said.Mood;
        bool isGrave = IsGrave(_shownIndex);
        Array.ForEach(_roles, role => role.Bust.IsGrave = isGrave);
        speaker.Bust.Voice = said.Voice;
        speaker.Bust.Say(said.Words, IsVoiceOn ? 1 : 0);
        IgnoreTouches(_isUnexpected && _player is not { ContinuesByItself: true }
            ? Math.Clamp(said.Words.Length / LettersPerSecond, MinUnexpectedSeconds, MaxUnexpectedSeconds)
            : BetweenLinesSeconds);
        _isUnexpected = false;
    }

    /// <summary>Lets the speech panel's tip point to the speaker.</summary>
    /// <param name="speakerX">
    /// Where the speaker is seen behind the panel (<see cref="Bust.SeenAt"/>). Null if they are drawn beside it: the tip then points to their side.
    /// </param>
    /// <param name="isLeft">Whether the speaker stands on the left. The tip is then mirrored.</param>
    private void PointTip(float? speakerX, bool isLeft)
    {
        var side = new Vector2(isLeft ? -1 : 1, 1);
        Tip?.IsOn = speakerX == null;
        Tip?.Scale = side;
        Tip?.Position = new Vector2(MathF.Abs(Tip.Position.X) * side.X, Tip.Position.Y);
        TipUp?.IsOn = speakerX != null;
        TipUp?.Scale = side;
        if (speakerX is { } seen)
            TipUp?.Position = new Vector2(seen - TipUp.Parent!.Position.X, TipUp.Position.Y);
    }

    /// <summary>Ignores touches for so many seconds from the next frame on. A longer time that is still running isn't shortened.</summary>
    private void IgnoreTouches(float seconds)
    {
        _ignoreSeconds = Math.Max(_ignoreSeconds, seconds);
        TouchBlocker?.Show();
    }
}
