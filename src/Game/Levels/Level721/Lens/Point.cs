using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>A place in the lens's frame.</summary>
public sealed class Point : Component
{
    public Point? leftPoint;
    public Point? rightPoint;
    public Point? topPoint;
    public Point? bottomPoint;

    public IEnumerable<Point> Neighbours => new[] { leftPoint, rightPoint, topPoint, bottomPoint }.OfType<Point>();

    /// <summary>Which pieces belong here; if there are none, anything may lie here in the end.</summary>
    public List<Piece> WinPieces = [];

    /// <summary>What lies here now.</summary>
    public Piece? piece { get; set; }

    public bool hasPiece => piece != null;

    public bool IsRight => WinPieces.Count == 0 || (piece != null && WinPieces.Contains(piece));
}
