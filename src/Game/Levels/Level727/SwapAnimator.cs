using System.Numerics;
using Engine;
using Quor_Common.Quor_Level_727;
using SkiaSharp;

namespace Quor_Common.Quor_727;

/// <summary>
/// The puzzle with twelve luggage trunks on a rail that forks. Two trunks that stand next to each other change places when the player touches one after the
/// other, or drags one to the other. Solved when each trunk stands at its own place.
/// </summary>
public sealed class SwapAnimator : LevelPuzzle, IPointerDrag
{
    private const float SegmentSeconds = 0.3f;
    private const float MaxFingerDistance = 0.6f; // From a trunk's middle, for the finger to be on the trunk.

    /// <summary>The pairs of neighbouring places, as indices in <see cref="points"/>.</summary>
    private static readonly (int, int)[] _neighbours =
        [(0, 1), (1, 2), (2, 3), (3, 4), (4, 5), (5, 6), (6, 7), (4, 8), (8, 9), (9, 10), (10, 11)];

    private static readonly SKColor _chosenColour = new(0, 255, 0), _usualColour = SKColors.White;

    /// <summary>
    /// The paths between neighbouring places, two after each other for each pair in <see cref="_neighbours"/>: from the first place to the second, and back.
    /// They lie side by side, so that the trunks pass each other.
    /// </summary>
    public Waypoints[] waypoints11 = [];

    /// <summary>The places on the rail where the trunks stand. A place's number is its index in this list.</summary>
    public Node[] points = [];

    /// <summary>The trunk that belongs at each place, in the order of <see cref="points"/>.</summary>
    public Node[] anspoints = [];

    /// <summary>The twelve trunks, in any order.</summary>
    public Waypoints1[] waypoints12 = [];

    /// <summary>Plays sounds by their index. 0: a trunk is chosen; 1: two trunks roll.</summary>
    public AudioManager? audiomanager;

    public SolvingManager solvingmanager = null!;

    private int[] _initialindex = [];
    private int _rolling; // How many trunks are on their way.
    private bool _isSkipped;
    private Waypoints1? _dragged;
    private bool _hasRolled; // Whether the dragged trunk has changed places since the drag began.

    /// <summary>The trunk that the player has chosen; null if there is none.</summary>
    public Waypoints1? firstclick { get; private set; }

    /// <summary>The trunk with which <see cref="firstclick"/> changes places; null if nothing is rolling.</summary>
    public Waypoints1? secondclick { get; private set; }

    /// <summary>Whether two trunks are changing places.</summary>
    public bool isanimating => _rolling > 0;

    protected internal override PuzzleHost? Host => solvingmanager;
    protected override string SolvedFlag => "BG1SG0HasCompleted";
    protected override int SolvedHint => Hint.Trunks;
    protected override float CompletionDelaySeconds => _isSkipped ? 2 : 1;

    public void skip() => SkipToEnd();

    /// <summary>
    /// Chooses a trunk. If one that stands next to it was chosen before, the two change places. A second tap on the same trunk undoes the choice.
    /// </summary>
    public void buttonclick1(Waypoints1 piece)
    {
        Waypoints? there = firstclick == null ? null : FindPath(firstclick.currentIndex, piece.currentIndex);
        if (ReadTap(firstclick, piece, () => buttonclick1(piece), there != null) is not { } tap)
            return;
        if (tap == SwapTap.Swap)
        {
            Waypoints back = FindPath(piece.currentIndex, firstclick!.currentIndex)!;
            secondclick = piece;
            piece.ShowChosen(true);
            (firstclick.currentIndex, piece.currentIndex) = (piece.currentIndex, firstclick.currentIndex);
            _rolling = 2;
            audiomanager?.StartPlayingAudio(1);
            MoveOnPath(firstclick, there!.waypoint1, 1);
            MoveOnPath(piece, back.waypoint1, 1);
            return;
        }

        ClearChoice();
        audiomanager?.StartPlayingAudio(0);
        if (tap == SwapTap.Undo)
            return;
        firstclick = piece;
        piece.ShowChosen(true);
    }

    public void OnPointerDragBegin(Finger finger)
    {
        _dragged = TrunkAt(finger.Start);
        _hasRolled = false;
    }

    /// <summary>Lets the dragged trunk change places with each neighbour that the finger reaches. So it can be dragged along the whole rail.</summary>
    public void OnPointerDrag(Finger finger)
    {
        if (_dragged == null || !IsTouchable || isanimating)
            return;
        if (TrunkAt(finger.Position) is { } other && other != _dragged && Swap(_dragged, other))
            _hasRolled = true;
    }

    /// <summary>
    /// Ends a drag. If its trunk hasn't changed places, and the finger is still on that trunk, the drag counts as a tap. If the finger is on another trunk,
    /// because others were rolling during the whole drag, the two change places afterwards.
    /// </summary>
    public void OnPointerDragEnd(Finger finger)
    {
        if (_dragged != null && !_hasRolled && TrunkAt(finger.Position) is { } other)
        {
            if (other == _dragged)
                buttonclick1(_dragged);
            else
                Swap(_dragged, other);
        }

        _dragged = null;
    }

    protected override void Prepare()
    {
        foreach (Waypoints1 piece in waypoints12)
            piece.button.OnClick.Add(() => buttonclick1(piece));
        _initialindex = [.. waypoints12.Select(piece => piece.currentIndex)];
        SetInitialState();
    }

    protected override void StopMoving()
    {
        base.StopMoving();
        _rolling = 0;
    }

    protected override void SetInitialState()
    {
        ClearChoice();
        for (int i = 0; i < _initialindex.Length; i++)
        {
            waypoints12[i].currentIndex = _initialindex[i];
            waypoints12[i].button.Node.Position = points[_initialindex[i]].Position;
        }

        ShowRightTrunks();
    }

    protected override void SetSolvedState()
    {
        _isSkipped = true;
        ClearChoice();
        for (int i = 0; i < points.Length; i++)
            anspoints[i].Position = points[i].Position;
        foreach (Waypoints1 piece in waypoints12)
        {
            piece.currentIndex = piece.winIndex;
            piece.GlowingObject?.Show();
        }

        ShowRightTrunks();
    }

    /// <summary>Lets a dragged trunk change places with another one, if they stand next to each other. While others are rolling, this is put off.</summary>
    /// <returns>Whether they have begun to roll.</returns>
    private bool Swap(Waypoints1 dragged, Waypoints1 other)
    {
        if (!AcceptsTouch(() => Swap(dragged, other)) || FindPath(dragged.currentIndex, other.currentIndex) == null)
            return false;
        ClearChoice();
        buttonclick1(dragged);
        buttonclick1(other);
        return true;
    }

    private Waypoints1? TrunkAt(Vector2 place) =>
        waypoints12.FirstOrDefault(piece => Vector2.Distance(piece.button.Node.WorldPosition, place) < MaxFingerDistance);

    /// <summary>Returns the path from one place to another, both given as indices in <see cref="points"/>; null if they aren't neighbours.</summary>
    private Waypoints? FindPath(int from, int to)
    {
        int there = Array.IndexOf(_neighbours, (from, to)), back = Array.IndexOf(_neighbours, (to, from));
        return there >= 0 ? waypoints11[2 * there] : back >= 0 ? waypoints11[(2 * back) + 1] : null;
    }

    private void MoveOnPath(Waypoints1 piece, Node[] path, int next)
    {
        if (next < path.Length)
            TrackMove(piece.button.Node.MoveTo(path[next].Position, SegmentSeconds, Ease.Linear)).Then(() => MoveOnPath(piece, path, next + 1));
        else if (--_rolling == 0)
            OnSwapped();
    }

    private void OnSwapped()
    {
        ClearChoice();
        ShowRightTrunks();
        if (waypoints12.All(static piece => piece.IsRight))
            Solve();
    }

    private void ClearChoice()
    {
        firstclick?.ShowChosen(false);
        secondclick?.ShowChosen(false);
        firstclick = secondclick = null;
    }

    /// <summary>Marks the trunks that stand at their own places.</summary>
    private void ShowRightTrunks()
    {
        foreach (Waypoints1 piece in waypoints12)
            piece.button.Node.Children[1].IsOn = piece.IsRight;
    }

    /// <summary>A path on the rail, over which a trunk rolls from its place to a neighbouring one.</summary>
    public sealed class Waypoints
    {
        /// <summary>The points of the path, from the place where it begins to the one where it ends, both included.</summary>
        public Node[] waypoint1 = [];
    }

    /// <summary>One of the twelve luggage trunks on the rail.</summary>
    public sealed class Waypoints1
    {
        /// <summary>This trunk's object. Its first child shows that the trunk is chosen, its second that it stands at its own place.</summary>
        public Button button = null!;

        /// <summary>The place where this trunk stands, or to which it is rolling: an index in <see cref="points"/>.</summary>
        public int currentIndex;

        /// <summary>The place where this trunk belongs: an index in <see cref="points"/>.</summary>
        public int winIndex;

        /// <summary>Glow of this trunk. Only shown if the puzzle was skipped, or solved at an earlier visit; not when the player solves it.</summary>
        public Node? GlowingObject;

        internal bool IsRight => currentIndex == winIndex;

        /// <summary>Shows whether this trunk is chosen: its first child gets another colour, and a frame.</summary>
        internal void ShowChosen(bool isChosen)
        {
            Node selection = button.Node.Children[0];
            selection.Get<Picture>()!.Colour = isChosen ? _chosenColour : _usualColour;
            selection.Children[0].IsOn = isChosen;
        }
    }
}
