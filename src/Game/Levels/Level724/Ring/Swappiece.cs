using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_724.SG1;

/// <summary>
/// The puzzle of the round card catalogue: eight drawers lie in a circle, and any two that the player taps one after the other change places. Solved when the
/// serpent that is painted across them is whole. An inner ring takes up the first drawer and an outer one the second, and both turn to carry them over.
/// </summary>
public sealed class Swappiece : LevelPuzzle, ISwapPuzzle
{
    /// <summary>The eight places for the drawers, clockwise from the top.</summary>
    public Node[] pointId = [];

    /// <summary>
    /// For each of the places in <see cref="pointId"/>, the angle at which a ring's carrier is there: the ring's <see cref="Engine.Node.Turn"/>, in degrees.
    /// </summary>
    public int[] RotationAngle = [];

    /// <summary>The eight drawers. The index of each is its <see cref="piecevalues.pieceid"/>.</summary>
    public List<piecevalues> Piecevalue = [];

    // The rings that carry the drawers. The first child of each is the carrier, on which a drawer lies.
    public Node Inner_Ring = null!;
    public Node Outer_Ring = null!;

    /// <summary>How long a ring turns, and how long a drawer moves between a place and a ring; in seconds.</summary>
    public float speed = 1;

    /// <summary>Plays sounds by their index. 0: a drawer moves; 1: a ring turns.</summary>
    public AudioManager? audioManager;

    public SolvingManager solvingManager = null!;

    private int _returning; // How many of the two drawers are on their way to their new places.

    /// <summary>The first of the two drawers to swap, which the inner ring carries; null if none is chosen.</summary>
    public piecevalues? FirstSelectedPiece { get; private set; }

    /// <summary>The second of the two drawers to swap, which the outer ring carries; null if none is chosen.</summary>
    public piecevalues? SecondSelectedPiece { get; private set; }

    /// <summary>Whether a drawer can be tapped now.</summary>
    public bool canPlay => IsTouchable && _returning == 0;

    protected internal override PuzzleHost? Host => solvingManager;
    protected override string SolvedFlag => "customsol_completed";
    protected override int SolvedHint => Hint.Serpent;

    /// <summary>Chooses a drawer. If another one was chosen before, the two change places. A second tap on the same drawer undoes the choice.</summary>
    /// <param name="index">Index of the drawer in <see cref="Piecevalue"/>.</param>
    public void ClickedPiece(int index)
    {
        piecevalues piece = Piecevalue[index];
        switch (ReadTap(FirstSelectedPiece, piece, () => ClickedPiece(index)))
        {
            case SwapTap.Choose:
                FirstSelectedPiece = piece;
                TakeUp(piece, Inner_Ring, static () => { });
                break;
            case SwapTap.Undo:
                Move(piece, pointId[piece.currentIndex], ClearSelection);
                break;
            case SwapTap.Swap:
                SecondSelectedPiece = piece;
                TakeUp(piece, Outer_Ring, Swap);
                break;
        }
    }

    /// <summary>
    /// Swaps a drawer with the one onto which the player has dragged it, or does so later if others are moving now. If the player had chosen a third one by a
    /// tap before, that one is swapped with the dragged drawer instead.
    /// </summary>
    public void SwapPieces(Node dragged, Node other)
    {
        if (!AcceptsTouch(() => SwapPieces(dragged, other)))
            return;
        piecevalues first = Piecevalue.Find(piece => piece.button.Node == dragged)!, second = Piecevalue.Find(piece => piece.button.Node == other)!;
        if (FirstSelectedPiece != null)
        {
            ClickedPiece((first == FirstSelectedPiece ? second : first).pieceid);
            return;
        }

        FirstSelectedPiece = first;
        TakeUp(first, Inner_Ring, () =>
        {
            SecondSelectedPiece = second;
            TakeUp(second, Outer_Ring, Swap);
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
        ClearSelection();
        Inner_Ring.Turn = Outer_Ring.Turn = 0;
        foreach (piecevalues piece in Piecevalue)
            SetPlace(piece, piece.initialPos, piece.pieceid);
        ShowGlows(false);
    }

    protected override void SetSolvedState()
    {
        ClearSelection();
        foreach (piecevalues piece in Piecevalue)
            SetPlace(piece, piece.finalPos, piece.WinIndex);
        ShowGlows(true);
    }

    private static void SetPlace(piecevalues piece, Node place, int index)
    {
        Node drawer = piece.button.Node;
        drawer.SetParent(place, false);
        drawer.Position = Vector2.Zero;
        drawer.Turn = 0;
        piece.currentIndex = index;
    }

    /// <summary>Turns a ring to a drawer and moves the drawer onto it.</summary>
    /// <param name="drawer">The drawer, in its place.</param>
    /// <param name="ring"><see cref="Inner_Ring"/> or <see cref="Outer_Ring"/>.</param>
    /// <param name="then">Called when the drawer lies on the ring.</param>
    private void TakeUp(piecevalues drawer, Node ring, Action then) =>
        TurnRing(ring, drawer.currentIndex, () => Move(drawer, ring.Children[0], then));

    private void Swap()
    {
        piecevalues first = FirstSelectedPiece!, second = SecondSelectedPiece!;
        (first.currentIndex, second.currentIndex) = (second.currentIndex, first.currentIndex);
        _returning = 2;
        TurnRing(Inner_Ring, first.currentIndex, () => Move(first, pointId[first.currentIndex], OnReturned));
        TurnRing(Outer_Ring, second.currentIndex, () => Move(second, pointId[second.currentIndex], OnReturned));
    }

    private void OnReturned()
    {
        if (--_returning > 0)
            return;
        ClearSelection();
        ShowGlows(true);
        if (Piecevalue.TrueForAll(static piece => piece.IsRight))
            Solve();
    }

    private void TurnRing(Node ring, int place, Action then)
    {
        audioManager?.StartPlayingAudio(1);
        TrackMove(ring.TurnTo(RotationAngle[place], speed)).Then(then);
    }

    private void Move(piecevalues piece, Node to, Action then)
    {
        audioManager?.StartPlayingAudio(0);
        Node drawer = piece.button.Node;
        drawer.SetParent(to);
        TrackMove(drawer.TurnTo(0, speed));
        TrackMove(drawer.MoveTo(Vector2.Zero, speed)).Then(then);
    }

    private void ClearSelection()
    {
        _returning = 0;
        FirstSelectedPiece = SecondSelectedPiece = null;
    }

    /// <summary>Shows the glow of the drawers that are at their right places, or hides all glows.</summary>
    private void ShowGlows(bool isShown) => Piecevalue.ForEach(piece => piece.button.Node.Children[0].IsOn = isShown && piece.IsRight);
}
