using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// Brings the people of a dialogue onto the screen, two at a time and face to face. Who speaks is the one whose mark the dialogue's player has shown;
/// whoever spoke last stays and listens. One figure may speak in several voices.
/// The way back to earlier words is in DialogueStage.Earlier.cs.
/// </summary>
public sealed partial class DialogueStage : Component
{
    private const float EnterSeconds = 0.45f, LeaveSeconds = 0.3f;
    private const float HurrySeconds = 1;
    private const float Glance = 0.5f; // So long no touch ends a line: it was meant for the one before,
    private const float ShortSurprise = 1.5f, LongSurprise = 2; // or for the silent picture.
    private const float BriefSurprise = 1; // Where lines don't wait for the player.
    private const float LettersASecond = 25; // At first glance.
    private const float LookSeconds = 0.7f, AppearSeconds = 0.2f; // What has just come to light is seen before it is talked over.
    private const float Unseen = 0.004f; // At 0, touches would fall through into the room.
    private const float OffStage = 2.1f; // So many times as far from the middle as their places.

    /// <summary>The name of the mark in each person's object. A voice that is only imitated is its own mark.</summary>
    public const string Mark = "Speaks";

    /// <summary>Where the left one stands; the right one stands opposite.</summary>
    public Vector2 LeftPlace = new(-6.75f, -0.94f);

    public Label? Words;

    /// <summary>The tip of the panel: it points to the speaker. Drawn for the right side.</summary>
    public Node? Tip;

    /// <summary>Points up, in place of the other: for who speaks out of the picture behind.</summary>
    public Node? TipUp;

    /// <summary>Takes the touches that come too early to be meant for the line.</summary>
    public Node? TouchBlocker;

    private static double _lastShown = double.MinValue;

    private readonly HashSet<Node> _out = []; // Of the picture behind, or on their way back.
    private IDialogue? _player;
    private Role[] _roles = [];
    private Role? _left, _right, _speaker;
    private Voice? _voice; // The present line's.
    private string _line = "";
    private long _hiddenIn = -1;
    private double _acceptsTouchesFrom;
    private float _ignoreSeconds; // Seconds that begin when the words have been drawn, however long that takes.
    private bool _isSurprise;
    private float _looks; // Seconds in which nothing is said yet.

    /// <summary>Somebody talks, or did a moment ago: who skips it with fast presses means nothing that comes in its place. Each further press prolongs that.</summary>
    public static bool IsPressMeantForDialogue()
    {
        bool isHurried = WasJustShown;
        if (isHurried)
            _lastShown = App.Current.Time.RealNow;
        return isHurried;
    }

    /// <summary>For touches anywhere on the screen.</summary>
    public void Continue()
    {
        if (!AcceptsTouches)
            return;
        if (IsPastLineShown)
            LookAt(_lookedAt + 1);
        else
            _player?.Continue();
    }

    protected override void Created()
    {
        _story = Scenes.Find<NarrationTracker>(Node);
        _player = Node.FindAbove<IDialogue>();
        _roles = [.. Node.FindAll<Bust>().Select(bust => new Role(bust))];
    }

    protected override void Disabled()
    {
        LookAt(_now, false);
        _hiddenIn = Time.Frame;
        _telling = _story?.NarrationCount ?? 0;
        StepOut(_left, false, LeaveSeconds);
        StepOut(_right, false, LeaveSeconds);
    }

    /// <summary>Everybody comes on anew, unless one dialogue goes on from another.</summary>
    protected override void Enabled()
    {
        _isSurprise = !WasJustShown;
        _looks = _isSurprise && _player is not { ContinuesByItself: true } && !App.Pointer.WasReleased ? LookSeconds : 0; // Who was asked answers at once.
        Node.Alpha = _looks > 0 ? Unseen : 1;
        IgnoreTouches(!_isSurprise ? Glance : _player is { ContinuesByItself: true } ? BriefSurprise : ShortSurprise);
        Open();
        (_voice, _line) = (null, "");
        if (_hiddenIn == Time.Frame)
        {
            StepOut(_left, true, 0);
            StepOut(_right, true, 0);
            return;
        }

        (_left, _right, _speaker) = (null, null, null);
        foreach (Role role in _roles)
        {
            role.IsOn = false;
            role.Bust.Node.StopTweens();
            role.Bust.Node.Hide();
        }
    }

    protected override void EachFrame()
    {
        _lastShown = Time.RealNow;
        if (_ignoreSeconds > 0)
            (_acceptsTouchesFrom, _ignoreSeconds) = (Math.Max(_acceptsTouchesFrom, Time.RealNow + _ignoreSeconds), 0);
        TouchBlocker?.IsOn = !AcceptsTouches;
        if (_story is { IsMenuOpen: true })
            return; // Keys are for the page over it.
        if (App.Keyboard.WasPressed(Key.Space) || App.Keyboard.WasPressed(Key.Enter))
            Continue();
    }

    /// <summary>After the player has shown a line, in the same frame.</summary>
    protected override void EachFrameLate()
    {
        if (_looks > 0)
        {
            _looks -= Time.Delta;
            if (_looks > 0)
                return;
            Node.FadeTo(1, AppearSeconds);
        }

        if (Array.Find(_roles, static role => role.Voice != null) is not { } speaker)
            return;
        string line = Words?.Text ?? "";
        if (speaker.Voice == _voice && line == _line)
            return;
        (_voice, _line) = (speaker.Voice, line);
        var said = new Said(speaker, speaker.Voice!, _player?.Mood ?? "", KeyOf(Name), KeyOf(Words), line);
        AddToHistory(said);
        Speak(said);
    }

    private void Speak(Said said)
    {
        Role speaker = said.Who;
        _speaker?.Bust.StopSpeaking();
        if (!speaker.IsOn)
            Enter(speaker);
        if ((_left == null || _right == null) && Array.Find(_roles, role => role.Has(_player?.NextSpeaker)) is { IsOn: false, IsSeenBehind: true } other)
            Enter(other); // Nobody grows between two lines.
        _speaker = speaker;
        speaker.Bust.Node.Index = int.MaxValue; // In front of the other.
        Point(speaker.Bust.SeenAt, speaker == _left);
        speaker.Bust.Mood = said.Mood;
        bool isGrave = IsGrave(_lookedAt);
        Array.ForEach(_roles, role => role.Bust.IsGrave = isGrave);
        speaker.Bust.Voice = said.Voice;
        speaker.Bust.Say(said.Words, WantsVoices ? 1 : 0);
        IgnoreTouches(_isSurprise && _player is not { ContinuesByItself: true } ? Math.Clamp(said.Words.Length / LettersASecond, ShortSurprise, LongSurprise) : Glance);
        _isSurprise = false;
    }

    private void Point(float? seenAt, bool isLeft)
    {
        var side = new Vector2(isLeft ? -1 : 1, 1);
        Tip?.IsOn = seenAt == null;
        Tip?.Scale = side;
        Tip?.Position = new Vector2(MathF.Abs(Tip.Position.X) * side.X, Tip.Position.Y);
        TipUp?.IsOn = seenAt != null;
        TipUp?.Scale = side;
        if (seenAt is { } seen)
            TipUp?.Position = new Vector2(seen - TipUp.Parent!.Position.X, TipUp.Position.Y);
    }

    /// <summary>Whoever talks comes out of the picture behind, and goes back into it; but who has left the picture by now, as a film's people do, stays away.</summary>
    private void StepOut(Role? role, bool isOut, float seconds)
    {
        foreach (Node drawn in role?.Bust.Hides ?? [])
        {
            if (isOut && drawn.Alpha > 0)
                _out.Add(drawn);
            if (!_out.Contains(drawn))
                continue;
            drawn.StopTweens();
            Tween fade = drawn.FadeTo(isOut ? 0 : 1, seconds);
            if (!isOut)
                fade.Then(() => _out.Remove(drawn));
        }
    }

    private static bool WasJustShown => App.Current.Time.RealNow - _lastShown is >= 0 and < HurrySeconds;

    private bool AcceptsTouches => _ignoreSeconds <= 0 && Time.RealNow >= _acceptsTouchesFrom;

    private void IgnoreTouches(float seconds)
    {
        _ignoreSeconds = Math.Max(_ignoreSeconds, seconds);
        TouchBlocker?.Show();
    }

    private static bool WantsVoices => !DataManager.Instance.Exists() || DataManager.Instance.gameData.IsVoiceOverOn;

    /// <summary>On the person's own side; on the other one if only that is free, so that two of a side can talk too.</summary>
    private void Enter(Role role)
    {
        bool isLeft = role.Bust.StandsRight ? _right != null && _left == null : _left == null || _right != null;
        ref Role? place = ref isLeft ? ref _left : ref _right;
        Vector2 rest = isLeft ? LeftPlace : LeftPlace * new Vector2(-1, 1), wings = rest * new Vector2(OffStage, 1);
        if (place is { } before)
        {
            before.IsOn = false;
            StepOut(before, false, LeaveSeconds);
            before.Bust.Node.MoveTo(wings, LeaveSeconds, Ease.InQuad).Then(before.Bust.Node.Hide);
        }

        place = role;
        role.IsOn = true;
        Node node = role.Bust.Node;
        node.StopTweens();
        node.Show();
        node.Scale = new Vector2(isLeft ? node.Scale.Y : -node.Scale.Y, node.Scale.Y); // People are drawn looking to the right.
        node.Position = wings;
        node.MoveTo(rest, EnterSeconds, Ease.OutCubic);
        StepOut(role, true, LeaveSeconds);
    }

    private sealed class Role(Bust bust)
    {
        public readonly Bust Bust = bust;
        public bool IsOn;

        private readonly Voice[] _voices = [.. bust.Node.FindAll<Voice>()];

        /// <summary>In the picture behind.</summary>
        public bool IsSeenBehind => Array.Exists(Bust.Hides, static drawn => drawn.IsShown);

        /// <summary>The voice whose mark is shown: their own, or that of somebody they imitate.</summary>
        public Voice? Voice => Array.Find(_voices, static voice => MarkOf(voice).IsOn);

        public bool Has(Node? mark) => Array.Exists(_voices, voice => MarkOf(voice) == mark);

        private static Node MarkOf(Voice voice) => voice.Node.Child(Mark) ?? voice.Node;
    }
}
