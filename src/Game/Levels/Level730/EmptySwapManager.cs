using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_730;

/// <summary>
/// The puzzle of the fuses: fifteen fuses are in fifteen sockets, of which only nine have current. The player taps two fuses, or drags one onto another, and
/// they change places. Solved when all nine good fuses are in sockets with current.
/// </summary>
public sealed class EmptySwapManager : LevelPuzzle, ISwapPuzzle
{
    private const int DeadSocket = -1; // Number of all sockets without current.
    private const int GoodFuses = 9;
    private const int ChooseSound = 0, LetGoSound = 1, SwapSound = 2;
    private const float SwapSeconds = 0.5f;

    /// <summary>All fifteen fuses: first the nine good ones, then the burnt ones.</summary>
    public List<EmptyPlaceObject> emptyPlaceObjects = [];

    public SolvingManager BG2SolvingMnager = null!;
    public AudioManager? audioManager;

    /// <summary>Light that is shown behind the chosen fuse.</summary>
    public Node? Mark;

    private Vector2[] _startPlaces = [];
    private int[] _startIds = [];
    private EmptyPlaceObject? _chosen;

    protected internal override PuzzleHost? Host => BG2SolvingMnager;
    protected override string SolvedFlag => "BG2SolvingHasCompleted";
    protected override int SolvedHint => Hint.Fuses;
    protected override float CompletionDelaySeconds => 0.5f;

    /// <summary>
    /// Chooses a fuse. If another one is chosen already, the two change places; a second tap on the same fuse undoes the choice. Does nothing before the player
    /// has seen the plan of the sockets.
    /// </summary>
    public void OnSelectClickedObject(Button button)
    {
        EmptyPlaceObject? first = _chosen;
        if (!BG2SolvingMnager.CanShowSolvingCanvas || emptyPlaceObjects.Find(fuse => fuse.buttonA == button) is not { } fuse
            || ReadTap(first, fuse, () => OnSelectClickedObject(button)) is not { } tap)
            return;
        Choose(tap == SwapTap.Choose ? fuse : null);
        if (tap == SwapTap.Choose)
        {
            audioManager?.StartPlayingAudio(ChooseSound);
            fuse.buttonA.Node.PunchScale();
            return;
        }

        if (tap == SwapTap.Undo)
        {
            audioManager?.StartPlayingAudio(LetGoSound);
            TrackMove(fuse.buttonA.Node.ShakePosition(SwapSeconds));
            return;
        }

        fuse.buttonA.Node.PunchScale();
        Swap(first!, fuse);
    }

    /// <summary>
    /// Lets two fuses change places, or does so later if others are changing places now. Called when the player has dragged one onto the other. If a fuse was
    /// chosen by a tap, it is no longer chosen.
    /// </summary>
    public void SwapPieces(Node dragged, Node other)
    {
        if (!BG2SolvingMnager.CanShowSolvingCanvas || !AcceptsTouch(() => SwapPieces(dragged, other)))
            return;
        Choose(null);
        Swap(emptyPlaceObjects.Find(fuse => fuse.buttonA.Node == dragged)!, emptyPlaceObjects.Find(fuse => fuse.buttonA.Node == other)!);
    }

    protected override void Prepare()
    {
        _startPlaces = [.. emptyPlaceObjects.Select(static fuse => fuse.buttonA.Node.Position)];
        _startIds = [.. emptyPlaceObjects.Select(static fuse => fuse.CurrentID)];
        foreach (EmptyPlaceObject fuse in emptyPlaceObjects)
            fuse.buttonA.OnClick.Add(() => OnSelectClickedObject(fuse.buttonA));
    }

    protected override void SetInitialState()
    {
        Choose(null);
        for (int i = 0; i < _startIds.Length; i++)
        {
            emptyPlaceObjects[i].CurrentID = _startIds[i];
            emptyPlaceObjects[i].buttonA.Node.Position = _startPlaces[i];
        }
    }

    /// <summary>Puts each good fuse into its socket of the solution. The fuse that is there goes into the socket that becomes free.</summary>
    protected override void SetSolvedState()
    {
        SetInitialState();
        foreach (EmptyPlaceObject fuse in emptyPlaceObjects.Take(GoodFuses))
        {
            Vector2 goal = fuse.Skiposition!.Position;
            EmptyPlaceObject other = emptyPlaceObjects.MinBy(other => Vector2.DistanceSquared(other.buttonA.Node.Position, goal))!;
            (fuse.CurrentID, other.CurrentID) = (other.CurrentID, fuse.CurrentID);
            (fuse.buttonA.Node.Position, other.buttonA.Node.Position) = (other.buttonA.Node.Position, fuse.buttonA.Node.Position);
        }
    }

    private void Swap(EmptyPlaceObject first, EmptyPlaceObject second)
    {
        audioManager?.StartPlayingAudio(SwapSound);
        (Vector2 from, Vector2 to) = (first.buttonA.Node.Position, second.buttonA.Node.Position);
        (first.CurrentID, second.CurrentID) = (second.CurrentID, first.CurrentID);
        TrackMove(second.buttonA.Node.MoveTo(from, SwapSeconds));
        TrackMove(first.buttonA.Node.MoveTo(to, SwapSeconds)).Then(WinAreaCheck);
    }

    private void WinAreaCheck()
    {
        if (emptyPlaceObjects.Take(GoodFuses).All(static fuse => fuse.CurrentID != DeadSocket))
            Solve();
    }

    /// <summary>Marks a fuse as chosen. Null: none is chosen.</summary>
    private void Choose(EmptyPlaceObject? fuse)
    {
        _chosen = fuse;
        Mark?.IsOn = fuse != null;
        if (fuse != null)
            Mark?.Position = fuse.buttonA.Node.Position;
    }
}

/// <summary>A fuse in the puzzle of the fuses. It isn't a place, contrary to what the name says.</summary>
public sealed class EmptyPlaceObject
{
    public Button buttonA = null!;

    /// <summary>The socket where a skip puts the fuse. Only set for good fuses.</summary>
    public Node? Skiposition;

    /// <summary>Number of the socket in which this fuse is now; every fuse is always in one. All sockets without current have the number -1.</summary>
    public int CurrentID;
}
