// The hints of Crazy Paving. A hint is a faint copy of a slab that lies where the slab belongs.
using Engine;

namespace Quor_Common.Earned_Coins.P10;

public sealed partial class TileRegion
{
    private const float GhostAlpha = 0.55f;

    /// <summary>The hints that are shown, by the <see cref="Piece.id"/> of their slab.</summary>
    public Dictionary<int, Node> hintPieces = [];

    /// <summary>Shows a hint for one slab that has none yet: first for one that lies in a wrong place, else for one in the tray.</summary>
    /// <returns>False if there was nothing to show.</returns>
    public bool ShowHint()
    {
        Piece[] open = [.. pieces.Where(piece => !hintPieces.ContainsKey(piece.id) && !piece.Slab.IsExtra)];
        return open.Where(piece => piece.status == PieceStatus.OnBoard && !IsWellPlaced(piece)).Any(ShowHint)
            || open.Where(piece => piece.status == PieceStatus.InTray).Any(ShowHint);
    }

    private bool IsWellPlaced(Piece piece) => FindSamePieces(piece).Any(same => same.Slab.Cells[0] == piece.boardPositions[0]);

    /// <summary>Returns the slab itself, then all others of the same shape, whose places in the solution it can take.</summary>
    private List<Piece> FindSamePieces(Piece piece) => [piece, .. pieces.Where(other => other != piece && piece.Slab.HasSameShape(other.Slab))];

    /// <summary>Shows a place of the solution that the slab can take. If its own is taken, that is the place of another slab of its shape.</summary>
    /// <returns>False if all such places are taken.</returns>
    private bool ShowHint(Piece piece)
    {
        List<Piece> same = FindSamePieces(piece);
        Piece? shown = same.Find(one => !one.Slab.IsExtra
            && !same.Exists(other => other.status == PieceStatus.OnBoard && other.boardPositions[0] == one.Slab.Cells[0]));
        if (shown == null)
            return false;
        ShowHint(piece, shown.Slab.Cells[0]);
        return true;
    }

    /// <param name="place">The cell on which the middle of the hint lies.</param>
    private void ShowHint(Piece piece, HexCell place)
    {
        Node ghost = Ghosts!.AddChild("Ghost");
        ghost.Position = place.Centre;
        ghost.Alpha = GhostAlpha;
        foreach (HexCell cell in piece.Slab.CellsAt(place))
        {
            Node tile = AddCopy(piece.TileShape!, ghost, cell.Centre - place.Centre);
            Picture picture = tile.Get<Picture>()!;
            picture.Art = Kinds[piece.id % Kinds.Count];
            picture.Touch = false;
        }

        ghost.Scale = new System.Numerics.Vector2(7);
        ghost.ScaleTo(1, 0.3f);
        hintPieces[piece.id] = ghost;
    }
}
