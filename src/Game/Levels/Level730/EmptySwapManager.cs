using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_730;

/// <summary>Fuses in sockets, of which some are dead. Two that are touched change places; no good one may stay in a dead socket.</summary>
public sealed class EmptySwapManager : LevelPuzzle, ISwapPuzzle
{
    private const int DeadSocket = -1, GoodFuses = 9;
    private const int ChooseSound = 0, LetGoSound = 1, SwapSound = 2;
    private const float SwapSeconds = 0.5f;

    /// <summary>The good fuses first, then the burnt ones.</summary>
    public List<EmptyPlaceObject> emptyPlaceObjects = [];

    public SolvingManager BG2SolvingMnager = null!;
    public AudioManager? audioManager;

    /// <summary>Glows behind the chosen fuse.</summary>
    public Node? Mark;

    private Vector2[] _startPlaces = [];
    private int[] _startIds = [];
    private EmptyPlaceObject? _chosen;

    protected internal override PuzzleHost? Host => BG2SolvingMnager;
    protected override string SolvedFlag => "BG2SolvingHasCompleted";
    protected override int SolvedHint => Hint.Fuses;

    /// <summary>A second touch on the same fuse lets go of it.</summary>
    public void OnSelectClickedObject(Button button)
    {
        if (!IsTouchable || !BG2SolvingMnager.CanShowSolvingCanvas || emptyPlaceObjects.Find(fuse => fuse.buttonA == button) is not { } fuse)
            return;
        EmptyPlaceObject? first = _chosen;
        if (first == null)
        {
            Choose(fuse);
            audioManager?.StartPlayingAudio(ChooseSound);
            fuse.buttonA.Node.PunchScale();
            return;
        }

        Choose(null);
        if (first == fuse)
        {
            audioManager?.StartPlayingAudio(LetGoSound);
            TrackMove(fuse.buttonA.Node.ShakePosition(SwapSeconds));
            return;
        }

        Swap(first, fuse);
    }

    /// <summary>One was dragged onto another, whichever was chosen before.</summary>
    public void SwapPieces(Node dragged, Node other)
    {
        if (!IsTouchable || !BG2SolvingMnager.CanShowSolvingCanvas)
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

    /// <summary>Each good fuse changes places with whatever stands where it belongs, so that no two share a socket.</summary>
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

    /// <summary>Who leaves finds the fuses as they were in the beginning.</summary>
    protected override void Disabled() => Leave();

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

    private void Choose(EmptyPlaceObject? fuse)
    {
        _chosen = fuse;
        Mark?.IsOn = fuse != null;
        if (fuse != null)
            Mark?.Position = fuse.buttonA.Node.Position;
    }
}

/// <summary>A fuse.</summary>
public sealed class EmptyPlaceObject
{
    public Button buttonA = null!;

    /// <summary>Where it stands in the end; only the good ones have such a place.</summary>
    public Node? Skiposition;

    /// <summary>The socket in which it stands; -1 if that is dead.</summary>
    public int CurrentID;
}
