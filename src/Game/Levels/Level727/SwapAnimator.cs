using System.Numerics;
using Engine;
using Quor_Common.Quor_Level_727;
using SkiaSharp;

namespace Quor_Common.Quor_727;

/// <summary>
/// Twelve trunks on a rail that forks. Two that stand next to each other change places: between neighbours lie two ways, one for each of them.
/// The player touches one after the other, or drags one to the other.
/// </summary>
public sealed class SwapAnimator : LevelPuzzle, IPointerDrag
{
    private const float SegmentSeconds = 0.3f;
    private const float Grip = 0.6f; // How far from a trunk's middle the finger still means it.

    /// <summary>Neighbours. The way there comes first among <see cref="waypoints11"/>, then the way back.</summary>
    private static readonly (int, int)[] _joined =
        [(0, 1), (1, 2), (2, 3), (3, 4), (4, 5), (5, 6), (6, 7), (4, 8), (8, 9), (9, 10), (10, 11)];

    private static readonly SKColor _selected = new(0, 255, 0), _released = SKColors.White;

    public Waypoints[] waypoints11 = [];

    /// <summary>The places.</summary>
    public Node[] points = [];

    /// <summary>For each place the trunk that belongs there.</summary>
    public Node[] anspoints = [];

    public Waypoints1[] waypoints12 = [];

    /// <summary>0 when a trunk is chosen, 1 when it rolls.</summary>
    public AudioManager? audiomanager;

    public SolvingManager solvingmanager = null!;

    private int[] _initialindex = [];
    private int _travelling;
    private bool _isSkipped;
    private Waypoints1? _dragged;
    private bool _hasRolled; // The dragged one, since the finger went down.

    public Waypoints1? firstclick { get; private set; }
    public Waypoints1? secondclick { get; private set; }

    public bool isanimating => _travelling > 0;

    protected internal override PuzzleHost? Host => solvingmanager;
    protected override string SolvedFlag => "BG1SG0HasCompleted";
    protected override int SolvedHint => Hint.Trunks;
    protected override float CompletionDelaySeconds => _isSkipped ? 2 : 1;

    public void skip() => SkipToEnd();

    public void buttonclick1(Waypoints1 piece)
    {
        if (!IsTouchable || isanimating || piece == firstclick)
            return;
        if (firstclick == null)
        {
            audiomanager?.StartPlayingAudio(0);
            firstclick = piece;
            piece.Choose(true);
        }
        else if (PathOf(firstclick.currentIndex, piece.currentIndex) is { } there && PathOf(piece.currentIndex, firstclick.currentIndex) is { } back)
        {
            secondclick = piece;
            piece.Choose(true);
            (firstclick.currentIndex, piece.currentIndex) = (piece.currentIndex, firstclick.currentIndex);
            _travelling = 2;
            audiomanager?.StartPlayingAudio(1);
            MoveOnPath(firstclick, there.waypoint1, 1);
            MoveOnPath(piece, back.waypoint1, 1);
        }
        else
        {
            Release();
        }
    }

    public void OnPointerDragBegin(Finger finger)
    {
        _dragged = TrunkAt(finger.Start);
        _hasRolled = false;
    }

    /// <summary>It changes places with each neighbour that the finger reaches, and so can be led along the rail.</summary>
    public void OnPointerDrag(Finger finger)
    {
        if (_dragged == null || !IsTouchable || isanimating)
            return;
        if (TrunkAt(finger.Position) is not { } other || other == _dragged || PathOf(_dragged.currentIndex, other.currentIndex) == null)
            return;
        Release();
        buttonclick1(_dragged);
        buttonclick1(other);
        _hasRolled = true;
    }

    /// <summary>A touch that wavered is still a touch.</summary>
    public void OnPointerDragEnd(Finger finger)
    {
        if (_dragged != null && !_hasRolled && TrunkAt(finger.Position) == _dragged)
            buttonclick1(_dragged);
        _dragged = null;
    }

    protected override void Prepare()
    {
        foreach (Waypoints1 piece in waypoints12)
            piece.button.AddUse(() => piece != firstclick, () => buttonclick1(piece));
        _initialindex = [.. waypoints12.Select(piece => piece.currentIndex)];
        SetInitialState();
    }

    protected override void StopMoving()
    {
        base.StopMoving();
        _travelling = 0;
    }

    protected override void SetInitialState()
    {
        Release();
        for (int i = 0; i < _initialindex.Length; i++)
        {
            waypoints12[i].currentIndex = _initialindex[i];
            waypoints12[i].button.Node.Position = points[_initialindex[i]].Position;
        }

        ShowWhoIsHome();
    }

    protected override void SetSolvedState()
    {
        _isSkipped = true;
        Release();
        for (int i = 0; i < points.Length; i++)
            anspoints[i].Position = points[i].Position;
        foreach (Waypoints1 piece in waypoints12)
        {
            piece.currentIndex = piece.winIndex;
            piece.GlowingObject?.Show();
        }

        ShowWhoIsHome();
    }

    private Waypoints1? TrunkAt(Vector2 place) =>
        waypoints12.FirstOrDefault(piece => Vector2.Distance(piece.button.Node.WorldPosition, place) < Grip);

    private Waypoints? PathOf(int from, int to)
    {
        int there = Array.IndexOf(_joined, (from, to)), back = Array.IndexOf(_joined, (to, from));
        return there >= 0 ? waypoints11[2 * there] : back >= 0 ? waypoints11[(2 * back) + 1] : null;
    }

    private void MoveOnPath(Waypoints1 piece, Node[] path, int next)
    {
        if (next < path.Length)
            TrackMove(piece.button.Node.MoveTo(path[next].Position, SegmentSeconds, Ease.Linear)).Then(() => MoveOnPath(piece, path, next + 1));
        else if (--_travelling == 0)
            Arrive();
    }

    private void Arrive()
    {
        Release();
        ShowWhoIsHome();
        if (waypoints12.All(static piece => piece.IsHome))
            Solve();
    }

    private void Release()
    {
        firstclick?.Choose(false);
        secondclick?.Choose(false);
        firstclick = secondclick = null;
    }

    private void ShowWhoIsHome()
    {
        foreach (Waypoints1 piece in waypoints12)
            piece.button.Node.Children[1].IsOn = piece.IsHome;
    }

    /// <summary>A way from one place to the next; it begins with the place itself.</summary>
    public sealed class Waypoints
    {
        public Node[] waypoint1 = [];
    }

    /// <summary>A trunk.</summary>
    public sealed class Waypoints1
    {
        /// <summary>Its first child shows that it is chosen, its second that it stands where it belongs.</summary>
        public Button button = null!;

        /// <summary>Its place now.</summary>
        public int currentIndex;

        /// <summary>Where it belongs.</summary>
        public int winIndex;

        /// <summary>Comes with a skip.</summary>
        public Node? GlowingObject;

        internal bool IsHome => currentIndex == winIndex;

        /// <summary>A frame covers the tinted picture while it is chosen.</summary>
        internal void Choose(bool isChosen)
        {
            Node selection = button.Node.Children[0];
            selection.Get<Picture>()!.Colour = isChosen ? _selected : _released;
            selection.Children[0].IsOn = isChosen;
        }
    }
}
