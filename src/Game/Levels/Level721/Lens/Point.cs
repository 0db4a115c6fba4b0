using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>A place on the board of the lens puzzle (<see cref="SwipeManager"/>), which can hold one piece.</summary>
public sealed class Point : Component
{
    // The places beside this one; null at the edge of the board.
    public Point? leftPoint;
    public Point? rightPoint;
    public Point? topPoint;
    public Point? bottomPoint;

    public IEnumerable<Point> Neighbours => new[] { leftPoint, rightPoint, topPoint, bottomPoint }.OfType<Point>();

    /// <summary>
    /// The quarters of the lens of which one has to lie here when the puzzle is solved. If the list is empty, this place can hold any piece or none.
    /// </summary>
    public List<Piece> WinPieces = [];

    /// <summary>The quarter of the lens, or the dark plate, that lies here now; null if this place is free.</summary>
    public Piece? piece { get; set; }

    public bool hasPiece => piece != null;

    /// <summary>Whether one of the <see cref="WinPieces"/> lies here. Always true if that list is empty.</summary>
    public bool IsRight => WinPieces.Count == 0 || (piece != null && WinPieces.Contains(piece));
}
