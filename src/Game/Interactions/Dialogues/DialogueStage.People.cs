// The people on the screen: who stands on the left and on the right, how they come and go, and which objects behind the dialogue show the same people.
using System.Numerics;
using Engine;

namespace Quor_Common;

public sealed partial class DialogueStage
{
    private const float EnterSeconds = 0.45f, LeaveSeconds = 0.3f;
    private const float OffScreenFactor = 2.1f; // People enter from so many times their place's distance from the middle.

    /// <summary>
    /// Position of the person on the left within their parent, in units. The one on the right stands at the same distance from the middle.
    /// </summary>
    public Vector2 LeftPlace = new(-6.75f, -0.94f);

    private readonly HashSet<Node> _hiddenBehind = []; // Objects that are faded out because of Bust.Hides, or are fading in again.
    private Role[] _roles = []; // All people who take part in the dialogue.
    private Role? _left, _right;

    /// <summary>
    /// Brings the speaker of a new line onto the screen, if they aren't there yet. Also brings the person who answers next, if there is room for them and they
    /// are drawn in the scene behind the dialogue.
    /// </summary>
    private void BringSpeaker(Role speaker)
    {
        if (!speaker.IsOn)
            Enter(speaker);
        if ((_left == null || _right == null) && Array.Find(_roles, role => role.Has(_player?.NextSpeaker)) is { IsOn: false, IsSeenBehind: true } other
            && other.Bust.Person != speaker.Bust.Person)
        {
            Enter(other); // The person who answers next is also drawn in the room: they move from there to the dialogue now, not between two lines.
        }
    }

    /// <summary>Shows the two people who were on the screen when a line was said, each on the same side as then. Null stands for an empty side.</summary>
    private void BringBack(Role? left, Role? right)
    {
        if (_left != null && _left != left)
            Leave(_left);
        if (_right != null && _right != right)
            Leave(_right);
        if (left != null && _left == null)
            Enter(left, true);
        if (right != null && _right == null)
            Enter(right, false);
        HideBehind(LeaveSeconds);
    }

    /// <summary>
    /// Brings a person onto the screen, on the side that they prefer. If only the other side is free, they stand there; if none is, they replace the one on
    /// their side. If the same person is on the screen already, in another role, that one leaves.
    /// </summary>
    private void Enter(Role role)
    {
        if (Array.Find([_left, _right], other => other?.Bust.Person == role.Bust.Person) is { } same)
            Leave(same);
        Enter(role, role.Bust.StandsRight ? _right != null && _left == null : _left == null || _right != null);
    }

    /// <summary>Brings a person onto the screen on the given side. If somebody stands there, they leave.</summary>
    private void Enter(Role role, bool isLeft)
    {
        ref Role? place = ref isLeft ? ref _left : ref _right;
        Vector2 rest = isLeft ? LeftPlace : LeftPlace * new Vector2(-1, 1), offScreen = rest * new Vector2(OffScreenFactor, 1);
        if (place is { } before)
            Leave(before);

        place = role;
        role.IsOn = true;
        Node node = role.Bust.Node;
        node.StopTweens();
        node.Show();
        node.Scale = new Vector2(isLeft ? node.Scale.Y : -node.Scale.Y, node.Scale.Y); // People are drawn looking to the right.
        node.Position = offScreen;
        node.MoveTo(rest, EnterSeconds, Ease.OutCubic);
        HideBehind(LeaveSeconds);
    }

    /// <summary>Moves a person off the screen.</summary>
    private void Leave(Role role)
    {
        Vector2 offScreen = LeftPlace * new Vector2(role == _left ? OffScreenFactor : -OffScreenFactor, 1);
        if (role == _left)
            _left = null;
        else
            _right = null;
        role.IsOn = false;
        SetHiddenBehind(role, false, LeaveSeconds);
        role.Bust.Node.MoveTo(offScreen, LeaveSeconds, Ease.InQuad).Then(role.Bust.Node.Hide);
    }

    /// <summary>Empties the stage at once.</summary>
    private void RemoveAll()
    {
        (_left, _right) = (null, null);
        foreach (Role role in _roles)
        {
            role.IsOn = false;
            role.Bust.Node.StopTweens();
            role.Bust.Node.Hide();
        }
    }

    /// <summary>
    /// Fades out the objects behind the dialogue that show the people on the screen. Called after somebody has entered or left, because an object can show both
    /// who has left and who stays.
    /// </summary>
    private void HideBehind(float seconds)
    {
        SetHiddenBehind(_left, true, seconds);
        SetHiddenBehind(_right, true, seconds);
    }

    /// <summary>
    /// Fades out the objects behind the dialogue that show the same person (<see cref="Bust.Hides"/>), or fades them in again. Only objects that were faded out
    /// here are faded in: others were invisible before.
    /// </summary>
    /// <param name="role">The person. Null does nothing.</param>
    private void SetHiddenBehind(Role? role, bool isHidden, float seconds)
    {
        foreach (Node drawn in role?.Bust.Hides ?? [])
        {
            if (isHidden && drawn.Alpha > 0)
                _hiddenBehind.Add(drawn);
            if (!_hiddenBehind.Contains(drawn))
                continue;
            drawn.StopTweens();
            Tween fade = drawn.FadeTo(isHidden ? 0 : 1, seconds);
            if (!isHidden)
                fade.Then(() => _hiddenBehind.Remove(drawn));
        }
    }

    /// <summary>A person who takes part in the dialogue.</summary>
    private sealed class Role(Bust bust)
    {
        public readonly Bust Bust = bust;
        public bool IsOn; // Whether they are on the screen, as speaker or listener.

        private readonly Voice[] _voices = [.. bust.Node.FindAll<Voice>()];
        private readonly string _firstMood = bust.Mood;

        /// <summary>Whether the person can be seen in the room or cut-scene behind the dialogue, too.</summary>
        public bool IsSeenBehind => Array.Exists(Bust.Hides, static drawn => drawn.IsShown);

        /// <summary>The voice with which the person speaks now: their own, or that of somebody they imitate. Null while they don't speak.</summary>
        public Voice? Voice => Array.Find(_voices, static voice => MarkOf(voice).IsOn);

        /// <summary>Whether an object is shown while this person speaks, as themselves or imitating somebody. False for null.</summary>
        /// <param name="mark">An object that tells who speaks: see <see cref="DialogueStage.Mark"/>.</param>
        public bool Has(Node? mark) => Array.Exists(_voices, voice => MarkOf(voice) == mark);

        /// <summary>Gives the person the mood that the scene has set. They show it while they listen, until their first line.</summary>
        public void ResetMood() => Bust.Mood = _firstMood;

        private static Node MarkOf(Voice voice) => voice.Node.Child(Mark) ?? voice.Node;
    }
}
