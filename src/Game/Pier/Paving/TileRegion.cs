using System.Numerics;
using Engine;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>
/// The board of Crazy Paving: a hole of hexagonal cells, and the tray with the slabs. It finds out where a slab fits, and when the hole is full.
/// </summary>
public sealed partial class TileRegion : Component
{
    private const float SnapDistance = 0.4f; // Units. A slab falls into place if its middle is nearer than this to a cell's.
    internal const float TrayScale = 0.5f; // The scale of cells and slabs in the tray.
    private const float MaxTrayScale = 2.7f; // For the whole tray. It is larger if there are few slabs, so that they are easier to grab.

    private static readonly Vector2 _maxSize = new(12.4f, 16.4f); // Of the tray, and of the hole, which is always smaller.

    public MainController? mainController;
    public Node? Board, TrayBoard; // Parents of the layers below. They are scaled and moved to fit the level.
    public Node? Edges, Cells, Laid, Ghosts; // Layers of the hole from the back: its edge, its cells, the slabs in it, and hints.
    public Node? TrayCells, TrayPieces; // Layers of the tray from the back: the places of the slabs, and the slabs.
    public Node? Hand; // Layer of the slab that is dragged, above all others.
    public Node? Edge, Cell, Stone, TrayCell, Slab; // Templates of what lies in the layers.
    public List<Art> Kinds = []; // Pictures for the cells of the first slab, the second, and so on.

    public Dictionary<HexCell, Tile> slots = [];
    public List<Piece> pieces = [];

    /// <summary>Replaces what lies on the board and in the tray: builds the hole of this level, and puts its slabs into the tray.</summary>
    public void Load(GameLevel level)
    {
        Clear();
        foreach (string position in level.positions)
        {
            var cell = HexCell.Read(position);
            AddCopy(Edge!, Edges!, cell.Centre);
            if (position.Count(',') > 1)
            {
                AddCopy(Stone!, Cells!, cell.Centre);
                continue;
            }

            Tile tile = AddCopy(Cell!, Cells!, cell.Centre).Get<Tile>()!;
            tile.position = cell;
            slots[cell] = tile;
        }

        LoadPieces(level.pieces);
        FitCells(Board!, slots.Keys, 1, Board!.Scale.X);
        FitCells(TrayBoard!, pieces.SelectMany(piece => piece.Slab.CellsAt(piece.Slab.Tray)), TrayScale, MaxTrayScale);
    }

    /// <summary>
    /// Finds the cells that a dragged slab would cover if it were dropped now. Lights them up, and lists them in <see cref="Piece.matches"/>.
    /// </summary>
    /// <returns>False if the slab doesn't fit there. Then no cell is lit, and the list is empty.</returns>
    public bool CheckMatch(Piece piece)
    {
        ClearLights();
        piece.matches.Clear();
        Vector2 place = piece.Node.WorldPosition;
        Tile nearest = slots.Values.MinBy(tile => Vector2.DistanceSquared(tile.Node.WorldPosition, place))!;
        if (Vector2.Distance(nearest.Node.WorldPosition, place) >= SnapDistance)
            return false;
        foreach (HexCell cell in piece.Slab.CellsAt(nearest.position))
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

    /// <summary>Ends the level if the hole is full.</summary>
    public void CheckGameComplete()
    {
        if (slots.Values.All(tile => tile.hasCover))
            mainController!.OnComplete(FadeTiles());
    }

    /// <summary>
    /// Lets light run over the hole that the slabs have filled, from one corner to the other, and hides the hints that show where slabs belong.
    /// </summary>
    /// <returns>The number of cells in the hole.</returns>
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
            glow.FadeTo(1, MainController.SecondsToFade / 2).After(i * MainController.SecondsBetweenTiles)
                .Then(() => glow.FadeTo(0.25f, MainController.SecondsToFade));
        }

        return tiles.Length;
    }

    private void LoadPieces(HexSlab[] slabs)
    {
        for (int i = 0; i < slabs.Length; i++)
        {
            foreach (HexCell cell in slabs[i].CellsAt(slabs[i].Tray))
                AddCopy(TrayCell!, TrayCells!, cell.Centre * TrayScale);
            Piece piece = AddCopy(Slab!, TrayPieces!, Vector2.Zero).Get<Piece>()!;
            piece.Init(slabs[i], i, Kinds[i % Kinds.Count]);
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

    private static Node AddCopy(Node template, Node layer, Vector2 place)
    {
        Node thing = template.Copy(layer);
        thing.Position = place;
        thing.Show();
        return thing;
    }

    /// <summary>
    /// Scales and moves the hole or the tray so that its cells are as large as <see cref="_maxSize"/> allows, with their middle in the parent's middle.
    /// </summary>
    /// <param name="cellScale">The scale of the cells within the board.</param>
    /// <param name="largest">The scale that the board gets at most.</param>
    private static void FitCells(Node board, IEnumerable<HexCell> cells, float cellScale, float largest)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (HexCell cell in cells)
        {
            low = Vector2.Min(low, cell.Centre - HexCell.HalfSize);
            high = Vector2.Max(high, cell.Centre + HexCell.HalfSize);
        }

        Vector2 room = _maxSize / ((high - low) * cellScale);
        float scale = Math.Min(largest, Math.Min(room.X, room.Y));
        board.Scale = new Vector2(scale);
        board.Position = -(low + high) / 2 * cellScale * scale;
    }
}
