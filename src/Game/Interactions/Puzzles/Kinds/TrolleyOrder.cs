using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>A button that adds an order for the trolley, or the lever that sends the trolley off. An order can also be dragged to the slots.</summary>
public sealed class TrolleyOrder : PuzzleButton, IPointerDrag
{
    private const float MinDragDistance = 0.6f; // A shorter drag counts as a touch.

    private Vector2? _dragStart; // Null while the button isn't dragged.
    private bool _isDropped; // A drag has just ended, so the click that comes with its end doesn't count.

    public TrolleyBoard manager = null!;

    /// <summary>Raised when this button is pressed, and also when the player drags it to the slots.</summary>
    public SceneEvent<TrolleyOrder> myEvent = new();

    /// <summary>Where the trolley goes with this order: one direction for each stop on the way. Empty for the lever that sends it off.</summary>
    public Direction[] values = [];

    public void OnPointerDragBegin(Finger finger)
    {
        if (manager.IsInPlay && !IsLever)
            _dragStart = Node.WorldPosition;
    }

    public void OnPointerDrag(Finger finger)
    {
        if (_dragStart != null)
            Node.WorldPosition = finger.Position;
    }

    public void OnPointerDragEnd(Finger finger)
    {
        _isDropped = _dragStart != null && Vector2.Distance(finger.Start, finger.Position) > MinDragDistance;
        ReturnToStart();
        if (!_isDropped)
            return;
        Later(0, () => _isDropped = false);
        if (manager.IsAtSlots(finger.Position))
            myEvent.Raise(this);
    }

    protected override LevelPuzzle Puzzle => manager;

    /// <summary>Orders can also be touched and dragged while the trolley drives. They are added afterwards.</summary>
    protected override bool CanPress => IsLever ? manager.IsTouchable : manager.IsInPlay;

    protected override bool IgnoresPress => _isDropped || (IsLever && !manager.IsTouchable); // A second tap on the lever mustn't send the trolley off again.

    private bool IsLever => values.Length == 0;

    protected override void Disabled()
    {
        base.Disabled();
        ReturnToStart();
    }

    protected override void Press() => myEvent.Raise(this);

    private void ReturnToStart()
    {
        if (_dragStart is { } start)
            Node.WorldPosition = start;
        _dragStart = null;
    }
}
