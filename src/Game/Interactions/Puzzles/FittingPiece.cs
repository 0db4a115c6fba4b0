using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>A piece of a <see cref="FittingBoard"/>. It is as large as its place only while it is held, and when it is there.</summary>
public abstract class FittingPiece : Component, IPointerPress, IPointerDrag, IPointerRelease, IDraggedPiece
{
    private const int HeldOrder = 5, RestOrder = 3;

    public FittingBoard manager = null!;

    /// <summary>One on each point that it has to cover.</summary>
    public FittingPoint[] childPoints = [];

    /// <summary>Where it belongs.</summary>
    public Vector2 winPos;

    /// <summary>Dropped no further than this from where it belongs, it falls into its place.</summary>
    public float snapDistance;

    /// <summary>How large it is beside the board.</summary>
    public float startScale = 0.5f;

    private Vector2 _start;
    private Vector2 _offset;
    private bool _isHeld;

    /// <summary>It lies on the board, for good.</summary>
    public bool isFixed { get; private set; }

    public bool CanMove => !isFixed && manager.canPlay;

    public float PickupScale => 1 / startScale;

    public void OnPointerPress(Finger finger)
    {
        if (isFixed || !manager.canPlay)
            return;
        manager.OnPickedUp();
        _isHeld = true;
        _offset = (Node.WorldPosition - finger.Position) * PickupScale; // What was touched stays under the finger.
        Node.Scale = Vector2.One;
        Node.WorldPosition = finger.Position + _offset;
        Node.Order = HeldOrder;
    }

    public void OnPointerDragBegin(Finger finger) { }

    public void OnPointerDrag(Finger finger)
    {
        if (_isHeld)
            Node.WorldPosition = finger.Position + _offset;
    }

    public void OnPointerDragEnd(Finger finger) { }

    public void OnPointerRelease(Finger finger)
    {
        if (!_isHeld)
            return;
        _isHeld = false;
        if (CheckPosition())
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

    /// <summary>Every point under it must be there, and free.</summary>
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
}

/// <summary>A point of the board, or of a piece, which has one for each point that it has to cover.</summary>
public abstract class FittingPoint : Component
{
    /// <summary>Nothing covers it.</summary>
    public bool isEmpty { get; set; } = true;

    /// <summary>The point of the board under this one.</summary>
    internal FittingPoint? FindBoardPoint(int layer) => App.Physics.At(Node.WorldPosition, layer)?.Node.Get<FittingPoint>();
}
