using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>A slab that can be dragged. It falls into place if all of it finds room, or goes back to the tray.</summary>
public sealed class Piece : Component, IDraggedPiece, IPointerPress, IPointerDrag, IPointerRelease
{
    private const float InTray = 0.5f; // Its scale there.
    private const float InHand = 1.7f; // As on the board, which is larger than the hand's layer.
    private const float OverFinger = 0.3f;
    private const int Mouse = 0;
    private const float SpeedToBoard = 10, SpeedHome = 15, SpeedCleared = 20; // Units per second, on the way there.

    public TileRegion? region;
    public Node? Body; // Its tiles and their shadows.
    public Node? TileShape, Shadow; // Copied for each cell.
    public int id;
    public PieceStatus status = PieceStatus.InTray;
    public List<HexCell> boardPositions = []; // Covered by it.
    public List<Tile> matches = []; // It would lie there if it were let go now.

    private readonly List<Node> _shadows = [];
    private Vector2 _beginPosition, _beginTouchPosition, _upDelta;

    public HexSlab Slab { get; private set; } = new([], default);

    public IReadOnlyList<Picture> Tiles { get; private set; } = [];

    public bool IsStill => status is PieceStatus.OnBoard or PieceStatus.InTray;

    /// <summary>Also on its way home from a tap.</summary>
    public bool CanMove => GameState.canPlay && status != PieceStatus.OnBoard;

    public float PickupScale => InHand / HomeScale;

    private float HomeScale => InTray * region!.TrayBoard!.Scale.X;

    public void Be(HexSlab slab, int number, Art art)
    {
        (Slab, id) = (slab, number);
        Vector2 centre = slab.Cells[0].Place;
        foreach (HexCell cell in slab.Cells)
        {
            Node shadow = Shadow!.Copy(Body);
            shadow.Position += cell.Place - centre;
            shadow.Show();
            _shadows.Add(shadow);
        }

        Tiles = [.. slab.Cells.Select(cell => Lay(cell.Place - centre, art))];
        Node.Scale = new Vector2(InTray);
        Node.Position = slab.Tray.Place * InTray;
    }

    public void OnPointerPress(Finger finger)
    {
        if (!GameState.canPlay || !IsStill)
            return;
        _beginPosition = Node.WorldPosition;
        _beginTouchPosition = finger.Position;
        float fingersTop = finger.Position.Y + OverFinger - Tiles.Min(tile => tile.Node.WorldPosition.Y);
        Lift();
        _upDelta = finger.Id <= Mouse // Or two taps.
            ? (_beginPosition - _beginTouchPosition) * (InHand / Node.Scale.X - 1) // It grows round the place where it is held.
            : new Vector2(0, fingersTop); // It hovers over the finger, or that would hide it.
        status = PieceStatus.Dragged;
        ShowShadows(false);
        Node.ScaleTo(InHand, 0.02f);
        Node.MoveToWorld(_beginPosition + _upDelta, 0.02f);
        region!.mainController!.Play(MainController.SelectSound);
    }

    public void OnPointerDrag(Finger finger)
    {
        if (status != PieceStatus.Dragged)
            return;
        Node.WorldPosition = _beginPosition + _upDelta + finger.Position - _beginTouchPosition;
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
            GoHome(SpeedHome, isDropped: true);
            return;
        }

        status = PieceStatus.Moving;
        region.mainController!.updateMove(1);
        Vector2 place = matches[0].Node.WorldPosition;
        Node.ScaleTo(InHand, 0.02f);
        Node.MoveToWorld(place, Vector2.Distance(Node.WorldPosition, place) / SpeedToBoard).Then(CompleteMoveToBoard);
    }

    /// <summary>Off the board again.</summary>
    public void MoveToBottom()
    {
        if (status != PieceStatus.OnBoard)
            return;
        Lift();
        GoHome(SpeedCleared, isDropped: false);
    }

    /// <summary>What the mouse must do so that it lies where it should: from its middle to there.</summary>
    internal SolutionTouch Solve() => SolutionTouch.Drag(Node, region!.slots[Slab.Cells[0]].Node.WorldPosition);

    private Picture Lay(Vector2 place, Art art)
    {
        Node tile = TileShape!.Copy(Body);
        tile.Position = place;
        tile.Show();
        Picture picture = tile.Get<Picture>()!;
        picture.Art = art;
        return picture;
    }

    private void Lift()
    {
        Node.StopTweens();
        Node.SetParent(region!.Hand);
        foreach (HexCell cell in boardPositions)
            region.slots[cell].hasCover = false;
        boardPositions.Clear();
        matches.Clear();
    }

    private void GoHome(float speed, bool isDropped)
    {
        status = PieceStatus.Moving;
        Vector2 place = region!.TrayPieces!.ToWorld(Slab.Tray.Place * InTray);
        float seconds = Math.Max(0.1f, Vector2.Distance(Node.WorldPosition, place) / speed);
        Node.ScaleTo(HomeScale, seconds);
        Node.MoveToWorld(place, seconds).Then(() => CompleteMoveToBottom(isDropped));
    }

    private void CompleteMoveToBoard()
    {
        status = PieceStatus.OnBoard;
        Settle(region!.Laid!, matches[0].position.Place, 1);
        foreach (Tile tile in matches)
        {
            tile.hasCover = true;
            boardPositions.Add(tile.position);
        }

        Body!.Get<TouchFeedback>()?.ShowLanded();
        region.mainController!.Play(MainController.OnBoardSound);
        region.CheckGameComplete();
    }

    private void CompleteMoveToBottom(bool isDropped)
    {
        status = PieceStatus.InTray;
        Settle(region!.TrayPieces!, Slab.Tray.Place * InTray, InTray);
        ShowShadows(true);
        if (isDropped)
            region.mainController!.Play(MainController.OnBottomSound);
    }

    private void Settle(Node layer, Vector2 place, float scale)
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
    Moving,
}
