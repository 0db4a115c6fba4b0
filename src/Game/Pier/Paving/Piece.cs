using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>
/// A slab of Crazy Paving, which the player drags. Dropped over free cells of the hole, it falls into place; anywhere else, it moves back to the tray.
/// </summary>
public sealed class Piece : Component, IDraggedPiece, IPointerPress, IPointerDrag, IPointerRelease
{
    private const float TrayScale = TileRegion.TrayScale;
    private const float DragScale = 1.7f; // The scale of a dragged slab. It looks as large as on the board, whose layer is scaled instead.
    private const float FingerGap = 0.3f; // Units between a finger and the slab above it.
    private const int MouseId = 0; // Id of the mouse as a finger.
    private const float SpeedToBoard = 10, SpeedToTray = 15, ReplaySpeed = 20; // Units per second.

    public TileRegion? region;
    public Node? Body; // Parent of the pictures of all cells and of their shadows.
    public Node? TileShape, Shadow; // Templates: one copy of both is made for each cell.
    public int id; // Index among the slabs of the level.
    public PieceStatus status = PieceStatus.InTray;
    public List<HexCell> boardPositions = []; // Cells of the hole that the slab covers. Empty while it isn't on the board.
    public List<Tile> matches = []; // Cells that the slab would cover if it were dropped now, or on which it was dropped. Empty where it doesn't fit.

    private readonly List<Node> _shadows = [];
    private Vector2 _beginPosition, _beginTouchPosition, _grabOffset;

    public HexSlab Slab { get; private set; } = new([], default);

    public IReadOnlyList<Picture> Tiles { get; private set; } = [];

    public bool IsStill => status is PieceStatus.OnBoard or PieceStatus.InTray;

    /// <summary>
    /// Whether the slab can be selected by a tap. One that lies on the board can't: the tap moves it back to the tray, and it is selected as soon as it is on
    /// its way.
    /// </summary>
    public bool CanMove => GameState.canPlay && status != PieceStatus.OnBoard;

    public float PickupScale => DragScale / TrayScaleInHand;

    /// <summary>The scale at which a dragged slab looks as large as in the tray. It lies in another layer then, which isn't scaled as the tray is.</summary>
    private float TrayScaleInHand => TrayScale * region!.TrayBoard!.Scale.X;

    /// <summary>Makes the slab's cells and puts it into the tray.</summary>
    /// <param name="number">Index among the slabs of the level.</param>
    /// <param name="art">The picture of each of its cells.</param>
    public void Init(HexSlab slab, int number, Art art)
    {
        (Slab, id) = (slab, number);
        Vector2 centre = slab.Cells[0].Centre;
        foreach (HexCell cell in slab.Cells)
        {
            Node shadow = Shadow!.Copy(Body);
            shadow.Position += cell.Centre - centre;
            shadow.Show();
            _shadows.Add(shadow);
        }

        Tiles = [.. slab.Cells.Select(cell => AddTile(cell.Centre - centre, art))];
        Node.Scale = new Vector2(TrayScale);
        Node.Position = slab.Tray.Centre * TrayScale;
    }

    public void OnPointerPress(Finger finger)
    {
        if (!GameState.canPlay || !IsStill)
            return;
        _beginPosition = Node.WorldPosition;
        _beginTouchPosition = finger.Position;
        float fingersTop = finger.Position.Y + FingerGap - Tiles.Min(tile => tile.Node.WorldPosition.Y);
        Detach();
        _grabOffset = finger.Id <= MouseId // Taps that TapToMove turns into drags have lower ids.
            ? (_beginPosition - _beginTouchPosition) * (DragScale / Node.Scale.X - 1) // The slab grows round the point at which the player holds it.
            : new Vector2(0, fingersTop); // The slab moves above the finger, which would hide it.
        status = PieceStatus.Dragged;
        ShowShadows(false);
        Node.ScaleTo(DragScale, 0.02f);
        Node.MoveToWorld(_beginPosition + _grabOffset, 0.02f);
        region!.mainController!.Play(MainController.SelectSound);
    }

    public void OnPointerDrag(Finger finger)
    {
        if (status != PieceStatus.Dragged)
            return;
        Node.WorldPosition = _beginPosition + _grabOffset + finger.Position - _beginTouchPosition;
        region!.CheckMatch(this);
    }

    public void OnPointerRelease(Finger finger)
    {
        if (status != PieceStatus.Dragged)
            return;
        if (finger.IsDragging)
            OnPointerDrag(finger);
        Node.StopTweens();
        region!.ClearLights();
        if (matches.Count == 0)
        {
            ReturnToTray(SpeedToTray, isDropped: true);
            return;
        }

        status = PieceStatus.Moving;
        region.mainController!.updateMove(1);
        Vector2 place = matches[0].Node.WorldPosition;
        Node.ScaleTo(DragScale, 0.02f);
        Node.MoveToWorld(place, Vector2.Distance(Node.WorldPosition, place) / SpeedToBoard).Then(CompleteMoveToBoard);
    }

    /// <summary>Puts the slab into the hole at once.</summary>
    /// <param name="tiles">The cells that it covers, which must be free. Its middle lies on the first.</param>
    internal void Lay(IReadOnlyList<Tile> tiles)
    {
        status = PieceStatus.OnBoard;
        ShowShadows(false);
        PutInto(region!.Laid!, tiles[0].position.Centre, 1);
        foreach (Tile tile in tiles)
        {
            tile.hasCover = true;
            boardPositions.Add(tile.position);
        }
    }

    /// <summary>Moves the slab back to the tray if it lies on the board.</summary>
    public void MoveToBottom()
    {
        if (status != PieceStatus.OnBoard)
            return;
        Detach();
        ReturnToTray(ReplaySpeed, isDropped: false);
    }

    /// <summary>Returns the drag that moves the slab to its place in the solution.</summary>
    internal SolutionTouch Solve() => SolutionTouch.Drag(Node, region!.slots[Slab.Cells[0]].Node.WorldPosition);

    private Picture AddTile(Vector2 place, Art art)
    {
        Node tile = TileShape!.Copy(Body);
        tile.Position = place;
        tile.Show();
        Picture picture = tile.Get<Picture>()!;
        picture.Art = art;
        return picture;
    }

    /// <summary>Moves the slab to the layer of dragged ones, and frees the cells that it has covered.</summary>
    private void Detach()
    {
        Node.StopTweens();
        Node.SetParent(region!.Hand);
        foreach (HexCell cell in boardPositions)
            region.slots[cell].hasCover = false;
        boardPositions.Clear();
        matches.Clear();
    }

    /// <param name="isDropped">Whether the player has dropped the slab, so that it makes a sound when it arrives.</param>
    private void ReturnToTray(float speed, bool isDropped)
    {
        status = PieceStatus.Moving;
        Vector2 place = region!.TrayPieces!.ToWorld(Slab.Tray.Centre * TrayScale);
        float seconds = Math.Max(0.1f, Vector2.Distance(Node.WorldPosition, place) / speed);
        Node.ScaleTo(TrayScaleInHand, seconds);
        Node.MoveToWorld(place, seconds).Then(() => CompleteMoveToBottom(isDropped));
    }

    private void CompleteMoveToBoard()
    {
        Lay(matches);
        Body!.Get<TouchFeedback>()?.ShowLanded();
        region!.mainController!.Play(MainController.OnBoardSound);
        region.mainController.SaveBoard();
        region.CheckGameComplete();
    }

    private void CompleteMoveToBottom(bool isDropped)
    {
        status = PieceStatus.InTray;
        PutInto(region!.TrayPieces!, Slab.Tray.Centre * TrayScale, TrayScale);
        ShowShadows(true);
        region.mainController!.SaveBoard();
        if (isDropped)
            region.mainController.Play(MainController.OnBottomSound);
    }

    private void PutInto(Node layer, Vector2 place, float scale)
    {
        Node.StopTweens();
        Node.SetParent(layer);
        Node.Position = place;
        Node.Scale = new Vector2(scale);
    }

    private void ShowShadows(bool isOn)
    {
        foreach (Node shadow in _shadows)
            shadow.IsOn = isOn;
    }
}

public enum PieceStatus
{
    Dragged,
    OnBoard,
    InTray,
    Moving, // By itself: to the board, or back to the tray.
}
