using Engine;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>A hint is the ghost of a slab, where it belongs.</summary>
public sealed partial class TileRegion
{
    private const float GhostAlpha = 0.55f;

    /// <summary>By the number of the slab that they were shown for.</summary>
    public Dictionary<int, Node> hintPieces = [];

    /// <summary>First for slabs that lie wrong, then for those in the tray.</summary>
    /// <returns>Whether there was anything to show.</returns>
    public bool ShowHint()
    {
        Piece[] open = [.. pieces.Where(piece => !hintPieces.ContainsKey(piece.id) && !piece.Slab.IsExtra)];
        return open.Where(piece => piece.status == PieceStatus.OnBoard && !IsWellPlaced(piece)).Any(ShowHint)
            || open.Where(piece => piece.status == PieceStatus.InTray).Any(ShowHint);
    }

    private bool IsWellPlaced(Piece piece) => FindSamePieces(piece).Any(same => same.Slab.Cells[0] == piece.boardPositions[0]);

    /// <summary>Slabs of one shape can stand in for each other. It comes first itself.</summary>
    private List<Piece> FindSamePieces(Piece piece) => [piece, .. pieces.Where(other => other != piece && piece.Slab.IsLike(other.Slab))];

    private bool ShowHint(Piece piece)
    {
        List<Piece> same = FindSamePieces(piece);
        Piece? shown = same.Find(one => !one.Slab.IsExtra && !same.Exists(other => other.status == PieceStatus.OnBoard && other.boardPositions[0] == one.Slab.Cells[0]));
        if (shown == null)
            return false;
        Node ghost = Ghosts!.AddChild("Ghost");
        ghost.Position = shown.Slab.Cells[0].Place;
        ghost.Alpha = GhostAlpha;
        foreach (HexCell cell in shown.Slab.Cells)
        {
            Node tile = Put(piece.TileShape!, ghost, cell.Place - shown.Slab.Cells[0].Place);
            Picture picture = tile.Get<Picture>()!;
            picture.Art = Kinds[piece.id % Kinds.Count];
            picture.Touch = false;
        }

        ghost.Scale = new System.Numerics.Vector2(7);
        ghost.ScaleTo(1, 0.3f);
        hintPieces[piece.id] = ghost;
        return true;
    }
}
