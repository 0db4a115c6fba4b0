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

    private const float AppearDelaySeconds = 0.7f, AppearSeconds = 0.2f; // The delay lets the player see first what has changed in the room.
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

    private static double _lastShown = double.MinValue;
    private static Vector2? _lastPointer; // Where the pointer was at that time; null if it was nowhere.

    private IDialogue? _player;
    private Role? _speaker;
    private Voice? _shownVoice;
    private string _shownWords = "";
    private long _hiddenInFrame = -1;
    private bool _wasInCutscene; // Whether the last dialogue belonged to a cut-scene.
    private float _appearDelay; // Seconds until the dialogue becomes visible.

    /// <summary>Whether a dialogue is shown or has ended less than a second ago.</summary>
    internal static bool WasJustShown => App.Current.Time.RealNow - _lastShown is >= 0 and < RecentSeconds;

    private static float VoiceVolume => !DataManager.Instance.Exists() || DataManager.Instance.gameData.IsVoiceOverOn ? 1 : 0;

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
        _wasInCutscene = _player is { IsPlayingCutscene: true };
        _lastNarration = _narrationTracker?.NarrationCount ?? 0;
        SetHiddenBehind(_left, false, LeaveSeconds);
        SetHiddenBehind(_right, false, LeaveSeconds);
    }

    /// <summary>Begins with an empty stage. If another dialogue has ended in the same frame, over the same picture, its people stay.</summary>
    protected override void Enabled()
    {
        App.Pointer.CancelCovered();
        if (_wasInCutscene != _player is { IsPlayingCutscene: true })
            _hiddenInFrame = -1; // The player has skipped the cut-scene, and a dialogue in the room follows at once.

        // After a touch, the dialogue is the answer to it, and begins at once. A touch to which nothing reacts can't have started it.
        bool wasJustShown = WasJustShown, wasAsked = App.Pointer.Lifted is { HasHandler: true };
        _appearDelay = !wasJustShown && !wasAsked && _player is not { ContinuesByItself: true } ? AppearDelaySeconds : 0;
        Node.Alpha = _appearDelay > 0 ? NearlyInvisible : 1;
        IgnoreLateTouches(wasAsked, isUnexpected: !wasJustShown && !wasAsked && _narrationTracker is not { IsNarrating: true });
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
        (_lastShown, _lastPointer) = (Time.RealNow, App.Pointer.Position);
        if (Previous is { IsShown: true } || EarlierButton is { IsShown: true })
            _backButtonShown = Time.RealNow;
        UpdateTouches();
        _speaker?.Bust.Voice?.Volume = VoiceVolume; // The player may have switched voices off or on in the menu, which covers this dialogue.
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
        speaker.Bust.Say(said.Words, VoiceVolume);
        IgnoreLateTouches(said.Words);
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
}
