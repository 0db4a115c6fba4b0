using System.Numerics;
using Engine;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>The hole and the tray: what lies where, and what finds room. Hints stand in TileRegion.Hints.cs.</summary>
public sealed partial class TileRegion : Component
{
    private const float Near = 0.4f; // Units, from a slab's middle to the cell where it would fall into place.
    private const float TrayScale = 0.5f;
    private const float LargestTray = 2.7f; // Few slabs are easier to grab.

    private static readonly Vector2 _room = new(12.4f, 16.4f); // For the tray, and more than the hole needs.

    public MainController? mainController;
    public Node? Board, TrayBoard; // Everything in them is laid out by cells.
    public Node? Edges, Cells, Laid, Ghosts;
    public Node? TrayCells, TrayPieces;
    public Node? Hand; // What is dragged lies over all else.
    public Node? Edge, Cell, Stone, TrayCell, Slab; // Copied for each.
    public List<Art> Kinds = []; // By the slab's number.

    public Dictionary<HexCell, Tile> slots = [];
    public List<Piece> pieces = [];

    public void Load(GameLevel level)
    {
        Clear();
        foreach (string position in level.positions)
        {
            var cell = HexCell.Read(position);
            Put(Edge!, Edges!, cell.Place);
            if (position.Count(',') > 1)
            {
                Put(Stone!, Cells!, cell.Place);
                continue;
            }

            Tile tile = Put(Cell!, Cells!, cell.Place).Get<Tile>()!;
            tile.position = cell;
            slots[cell] = tile;
        }

        LoadPieces(level.pieces);
        Centre(Board!, slots.Keys, 1, Board!.Scale.X);
        Centre(TrayBoard!, pieces.SelectMany(piece => piece.Slab.At(piece.Slab.Tray)), TrayScale, LargestTray);
    }

    /// <summary>Whether a slab would fall into place where it is held, and lights that up.</summary>
    public bool CheckMatch(Piece piece)
    {
        ClearLights();
        piece.matches.Clear();
        Vector2 place = piece.Node.WorldPosition;
        Tile nearest = slots.Values.MinBy(tile => Vector2.DistanceSquared(tile.Node.WorldPosition, place))!;
        if (Vector2.Distance(nearest.Node.WorldPosition, place) >= Near)
            return false;
        foreach (HexCell cell in piece.Slab.At(nearest.position))
        {
            if (slots.GetValueOrDefault(cell) is not { hasCover: false } tile)
            {
                piece.matches.Clear();
                return false;
            }

            piece.matches.Add(tile);
        }

        foreach (Tile tile in piece.matches)
            tile.Light!.Show();
        return true;
    }

    public void ClearLights()
    {
        foreach (Tile tile in slots.Values)
            tile.Light!.Hide();
    }

    public void CheckGameComplete()
    {
        if (slots.Values.All(tile => tile.hasCover))
            mainController!.OnComplete(FadeTiles());
    }

    /// <summary>Light runs over the finished pavement, from one corner to the other.</summary>
    /// <returns>How many tiles there are.</returns>
    private int FadeTiles()
    {
        foreach (Node ghost in hintPieces.Values)
            ghost.Hide();
        Tile[] tiles = [.. slots.Values.OrderBy(tile => tile.position.Column + tile.position.Row)];
        for (int i = 0; i < tiles.Length; i++)
        {
            Node glow = tiles[i].Glow!;
            glow.SetParent(Ghosts); // Over the slabs.
            glow.Alpha = 0;
            glow.Show();
            glow.FadeTo(1, MainController.SecondsToFade / 2).After(i * MainController.SecondsBetweenTiles).Then(() => glow.FadeTo(0.25f, MainController.SecondsToFade));
        }

        return tiles.Length;
    }

    private void LoadPieces(HexSlab[] slabs)
    {
        for (int i = 0; i < slabs.Length; i++)
        {
            foreach (HexCell cell in slabs[i].At(slabs[i].Tray))
                Put(TrayCell!, TrayCells!, cell.Place * TrayScale);
            Piece piece = Put(Slab!, TrayPieces!, Vector2.Zero).Get<Piece>()!;
            piece.Be(slabs[i], i, Kinds[i % Kinds.Count]);
            pieces.Add(piece);
        }
    }

    private void Clear()
    {
        foreach (Node layer in new[] { Edges!, Cells!, Laid!, Ghosts!, TrayCells!, TrayPieces!, Hand! })
        {
            foreach (Node thing in layer.Children.ToList())
            {
                thing.Hide();
                thing.Destroy();
            }
        }

        slots.Clear();
        pieces.Clear();
        hintPieces.Clear();
    }

    private static Node Put(Node template, Node layer, Vector2 place)
    {
        Node thing = template.Copy(layer);
        thing.Position = place;
        thing.Show();
        return thing;
    }

    /// <summary>Moves all cells together so that they lie round the parent's middle, as large as there is room.</summary>
    private static void Centre(Node board, IEnumerable<HexCell> cells, float cellScale, float largest)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (HexCell cell in cells)
        {
            low = Vector2.Min(low, cell.Place - HexCell.Half);
            high = Vector2.Max(high, cell.Place + HexCell.Half);
        }

        Vector2 room = _room / ((high - low) * cellScale);
        float scale = Math.Min(largest, Math.Min(room.X, room.Y));
        board.Scale = new Vector2(scale);
        board.Position = -(low + high) / 2 * cellScale * scale;
    }
}
