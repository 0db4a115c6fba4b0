using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_724.SG1;

/// <summary>
/// The round card catalogue. Two drawers that are tapped change places: an inner ring fetches the first, an outer one the second, and both turn
/// on to where the other came from. When each lies where it belongs, the serpent that is painted on them bites its own tail.
/// </summary>
public sealed class Swappiece : LevelPuzzle, ISwapPuzzle
{
    /// <summary>The places, clockwise from the top.</summary>
    public Node[] pointId = [];

    /// <summary>For each place, how far a ring turns to bring its carrier there.</summary>
    public int[] RotationAngle = [];
    public List<piecevalues> Piecevalue = [];

    // Each carries a drawer on its first child.
    public Node Inner_Ring = null!;
    public Node Outer_Ring = null!;

    /// <summary>Seconds for each turn, and for each way between a place and a ring.</summary>
    public float speed = 1;

    /// <summary>A drawer that moves, and a ring that turns.</summary>
    public AudioManager? audioManager;

    public SolvingManager solvingManager = null!;

    private int _landing;
    private Tween? _nudge;

    public piecevalues? FirstSelectedPiece { get; private set; }
    public piecevalues? SecondSelectedPiece { get; private set; }

    /// <summary>A drawer can be tapped now.</summary>
    public bool canPlay => IsTouchable && _landing == 0;

    protected internal override PuzzleHost? Host => solvingManager;
    protected override string SolvedFlag => "customsol_completed";
    protected override int SolvedHint => Hint.Serpent;

    public void ClickedPiece(int index)
    {
        piecevalues piece = Piecevalue[index];
        if (!canPlay)
            return;
        if (piece == FirstSelectedPiece)
        {
            _nudge?.Finish();
            _nudge = piece.button.Node.PunchScale(); // It waits for another one.
        }
        else if (FirstSelectedPiece == null)
        {
            FirstSelectedPiece = piece;
            Fetch(piece, Inner_Ring, static () => { });
        }
        else
        {
            SecondSelectedPiece = piece;
            Fetch(piece, Outer_Ring, Swap);
        }
    }

    /// <summary>One was dragged onto another.</summary>
    public void SwapPieces(Node dragged, Node other)
    {
        if (!canPlay)
            return;
        piecevalues first = Piecevalue.Find(piece => piece.button.Node == dragged)!, second = Piecevalue.Find(piece => piece.button.Node == other)!;
        if (FirstSelectedPiece != null)
        {
            ClickedPiece((first == FirstSelectedPiece ? second : first).pieceid);
            return;
        }

        FirstSelectedPiece = first;
        Fetch(first, Inner_Ring, () =>
        {
            SecondSelectedPiece = second;
            Fetch(second, Outer_Ring, Swap);
        });
    }

    protected override void Prepare()
    {
        foreach (piecevalues piece in Piecevalue)
            piece.button.OnClick.Add(() => ClickedPiece(piece.pieceid));
        SetInitialState();
    }

    protected override void SetInitialState()
    {
        Forget();
        Inner_Ring.Turn = Outer_Ring.Turn = 0;
        foreach (piecevalues piece in Piecevalue)
            Put(piece, piece.initialPos, piece.pieceid);
        Glow(false);
    }

    protected override void SetSolvedState()
    {
        Forget();
        foreach (piecevalues piece in Piecevalue)
            Put(piece, piece.finalPos, piece.WinIndex);
        Glow(true);
    }

    /// <summary>Who leaves finds the drawers as they were in the beginning, also one that waited on its ring.</summary>
    protected override void Disabled() => Leave();

    private static void Put(piecevalues piece, Node place, int index)
    {
        Node drawer = piece.button.Node;
        drawer.SetParent(place, false);
        drawer.Position = Vector2.Zero;
        drawer.Turn = 0;
        piece.currentIndex = index;
    }

    private void Fetch(piecevalues piece, Node ring, Action then) =>
        TurnRing(ring, piece.currentIndex, () => Bring(piece, ring.Children[0], then));

    private void Swap()
    {
        piecevalues first = FirstSelectedPiece!, second = SecondSelectedPiece!;
        (first.currentIndex, second.currentIndex) = (second.currentIndex, first.currentIndex);
        _landing = 2;
        TurnRing(Inner_Ring, first.currentIndex, () => Bring(first, pointId[first.currentIndex], Land));
        TurnRing(Outer_Ring, second.currentIndex, () => Bring(second, pointId[second.currentIndex], Land));
    }

    private void Land()
    {
        if (--_landing > 0)
            return;
        Forget();
        Glow(true);
        if (Piecevalue.TrueForAll(static piece => piece.IsRight))
            Solve();
    }

    private void TurnRing(Node ring, int place, Action then)
    {
        audioManager?.StartPlayingAudio(1);
        TrackMove(ring.TurnTo(RotationAngle[place], speed)).Then(then);
    }

    private void Bring(piecevalues piece, Node to, Action then)
    {
        audioManager?.StartPlayingAudio(0);
        Node drawer = piece.button.Node;
        drawer.SetParent(to);
        TrackMove(drawer.TurnTo(0, speed));
        TrackMove(drawer.MoveTo(Vector2.Zero, speed)).Then(then);
    }

    private void Forget()
    {
        _landing = 0;
        FirstSelectedPiece = SecondSelectedPiece = null;
    }

    private void Glow(bool isShown) => Piecevalue.ForEach(piece => piece.button.Node.Children[0].IsOn = isShown && piece.IsRight);
}
