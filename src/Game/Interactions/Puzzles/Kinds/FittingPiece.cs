using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>A piece of a <see cref="FittingBoard"/>. Beside the board it is shown smaller than it is.</summary>
public abstract class FittingPiece : Component, IPointerPress, IPointerDrag, IPointerRelease, IDraggedPiece
{
    private const int HeldOrder = 5, RestOrder = 3;

    public FittingBoard manager = null!;

    /// <summary>The piece's own points: one for each point of the board that it covers.</summary>
    public FittingPoint[] childPoints = [];

    /// <summary>Position of the piece in the solution, in units within its parent.</summary>
    public Vector2 winPos;

    /// <summary>A piece that is dropped no further than this from <see cref="winPos"/> counts as dropped there. In units within its parent.</summary>
    public float snapDistance;

    /// <summary>Scale of the piece beside the board.</summary>
    public float startScale = 0.5f;

    private Vector2 _start;
    private Vector2 _fingerOffset;
    private bool _isHeld;

    /// <summary>Whether the piece lies on the board. Only a reset removes it again.</summary>
    public bool isFixed { get; private set; }

    public bool CanMove => !isFixed && manager.canPlay;

    public float PickupScale => 1 / startScale;

    public void OnPointerPress(Finger finger)
    {
        if (isFixed || !manager.IsInPlay)
            return;
        Node.StopTweens(); // The piece may still be sliding back from an earlier drag.
        manager.OnPickedUp();
        _isHeld = true;
        _fingerOffset = (Node.WorldPosition - finger.Position) * PickupScale; // The piece grows, but the point that was touched stays under the finger.
        Node.Scale = Vector2.One;
        Node.WorldPosition = finger.Position + _fingerOffset;
        Node.Order = HeldOrder;
    }

    public void OnPointerDragBegin(Finger finger) { }

    public void OnPointerDrag(Finger finger)
    {
        if (_isHeld)
            Node.WorldPosition = finger.Position + _fingerOffset;
    }

    public void OnPointerDragEnd(Finger finger) { }

    public void OnPointerRelease(Finger finger)
    {
        if (!_isHeld)
            return;
        _isHeld = false;
        if (Vector2.Distance(finger.Start, finger.Position) < App.Pointer.DragStart)
        {
            MoveToStart(); // At once: TapToMove selects a tapped piece only if nothing in the puzzle is moving.
        }
        else if (CheckPosition())
        {
            manager.OnPlaced();
            Node.Order = RestOrder;
            manager.WinCheck();
        }
        else
        {
            Node.Scale = new Vector2(startScale);
            manager.SlideBack(this, _start);
        }
    }

    /// <summary>Places the piece on the points of the board under it, if there is a free one under each point of the piece.</summary>
    /// <returns>False if the piece doesn't fit there.</returns>
    private bool CheckPosition()
    {
        if (Vector2.Distance(Node.Position, winPos) <= snapDistance)
            Node.Position = winPos;
        FittingPoint?[] covered = [.. childPoints.Select(point => point.FindBoardPoint(manager.Ex1Layer))];
        if (covered.Any(static point => point is not { isEmpty: true }))
            return false;
        Vector2 middle = Vector2.Zero;
        foreach (FittingPoint? point in covered)
        {
            point!.isEmpty = false;
            middle += point.Node.WorldPosition / covered.Length;
        }

        Node.WorldPosition = middle;
        return isFixed = true;
    }

    internal void ResetOrder() => Node.Order = RestOrder;

    internal void MoveToStart()
    {
        _isHeld = isFixed = false;
        Node.Position = _start;
        Node.Scale = new Vector2(startScale);
        ResetOrder();
    }

    internal void MoveToSolution()
    {
        _isHeld = false;
        isFixed = true;
        Node.Position = winPos;
        Node.Scale = Vector2.One;
        ResetOrder();
    }

    protected override void Created() => _start = Node.Position;

    /// <summary>Puts this piece back if the player closes the puzzle while dragging it.</summary>
    protected override void Disabled()
    {
        if (_isHeld)
            MoveToStart();
    }
}

/// <summary>A point of a <see cref="FittingBoard"/> or of one of its pieces. A piece fits where each of its points lies on a free point of the board.</summary>
public abstract class FittingPoint : Component
{
    /// <summary>Whether no piece covers this point of the board. Not used for the points of pieces.</summary>
    public bool isEmpty { get; set; } = true;

    /// <summary>Finds the point of the board under this point of a piece, be it free or not; null if there is none.</summary>
    /// <param name="layers">Mask of the physics layers that hold the board's points.</param>
    internal FittingPoint? FindBoardPoint(int layers) => App.Physics.At(Node.WorldPosition, layers)?.Node.Get<FittingPoint>();
}
