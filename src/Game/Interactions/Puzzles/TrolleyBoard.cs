using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// A trolley that is told its way first, and then runs. It has to stop at the end, not only to pass it. At the first order that no rail allows, it
/// stops. That one and what was ordered after it fall out; the others stay, and can be taken back one by one.
/// </summary>
public abstract class TrolleyBoard : LevelPuzzle
{
    private const float JoltSeconds = 0.07f, StuckSeconds = 1.3f;
    private const float Jolt = 0.16f;
    private const float SlotReach = 1.2f;

    private readonly Queue<(int Slot, Direction Order, TrolleyStop? Next)> _path = [];
    private readonly List<TrolleyOrder> _orders = [];

    /// <summary>The slots, in the order in which they are filled.</summary>
    public Picture[] srPoints = [];

    /// <summary>Where the orders have brought the trolley in the player's mind.</summary>
    public TrolleyStop currentPoints = null!;

    public TrolleyStop startPoint = null!;
    public TrolleyStop endPoint = null!;
    public Node player = null!;

    /// <summary>Units per second.</summary>
    public float speed;

    // What is there when it has arrived, and what only before.
    public Node? toShow;
    public Node? toHide;

    /// <summary>Lies round the order at which the trolley stopped, or where one is missing.</summary>
    public Node? WrongOrderMark;

    /// <summary>0: an order; 1: the trolley sets off; 2: it stops where it shouldn't.</summary>
    public AudioManager? audioManager;

    /// <summary>How many slots are filled.</summary>
    public int clickCount => _orders.Count;

    /// <summary>It takes the next order.</summary>
    public bool AcceptsInput => IsTouchable && !IsFull;

    protected bool IsFull => clickCount == srPoints.Length;

    public void CanPlay(bool value) => IsPaused = !value;

    public virtual void ArrowClick(TrolleyOrder order)
    {
        if (!AcceptsInput)
            return;
        audioManager?.StartPlayingAudio(0);
        AddOrder(order);
    }

    /// <summary>Whether an order that is let go at this place goes into a slot: the next free one, wherever along the row it is dropped.</summary>
    public bool IsAtSlots(Vector2 place) => Array.Exists(srPoints, slot => Vector2.Distance(slot.Node.WorldPosition, place) < SlotReach);

    public bool CanTakeBack(Picture? slot) => IsTouchable && clickCount > 0 && srPoints[clickCount - 1] == slot;

    public void TakeBack()
    {
        KeepOrders(clickCount - 1);
        audioManager?.StartPlayingAudio(0);
    }

    protected override void Prepare() => SetInitialState();

    protected override void SetInitialState()
    {
        foreach (Picture slot in srPoints)
            slot.Art = null;
        _path.Clear();
        _orders.Clear();
        WrongOrderMark?.Hide();
        currentPoints = startPoint;
        player.WorldPosition = startPoint.Node.WorldPosition;
        toShow?.Hide();
        toHide?.Show();
    }

    protected override void SetSolvedState()
    {
        WrongOrderMark?.Hide();
        player.WorldPosition = endPoint.Node.WorldPosition;
        toHide?.Hide();
        toShow?.Show();
    }

    /// <summary>From one stop to the next.</summary>
    protected void MoveToNextStop()
    {
        if (_path.TryDequeue(out (int Slot, Direction Order, TrolleyStop? Next) step))
        {
            if (step.Next == null)
            {
                StopAtWrongOrder(step.Slot);
                return;
            }

            OnMoveStarted(step.Order);
            Vector2 place = step.Next.Node.WorldPosition;
            TrackMove(player.MoveToWorld(place, Vector2.Distance(player.WorldPosition, place) / speed, Ease.Linear)).Then(MoveToNextStop);
        }
        else if (currentPoints == endPoint)
        {
            OnArrived();
            Solve();
        }
        else
        {
            StopAtWrongOrder(Math.Min(clickCount, srPoints.Length - 1));
        }
    }

    protected virtual void OnMoveStarted(Direction order) { }

    protected virtual void OnArrived() => SetSolvedState();

    /// <summary>The trolley jumps and stands, long enough to see where, and which order it was.</summary>
    private void StopAtWrongOrder(int slot)
    {
        audioManager?.StopPlayingAudio();
        audioManager?.StartPlayingAudio(2);
        WrongOrderMark?.WorldPosition = srPoints[slot].Node.WorldPosition;
        WrongOrderMark?.Show();
        Vector2 place = player.Position;
        TrackMove(player.MoveTo(place + new Vector2(0, Jolt), JoltSeconds))
            .Then(() => TrackMove(player.MoveTo(place, StuckSeconds, Ease.OutBounce)).Then(() => KeepOrders(slot)));
    }

    private void KeepOrders(int count)
    {
        TrolleyOrder[] kept = [.. _orders.Take(count)];
        Restart();
        Array.ForEach(kept, AddOrder);
    }

    private void AddOrder(TrolleyOrder order)
    {
        srPoints[clickCount].Art = order.Picture?.Art;
        foreach (Direction direction in order.values)
        {
            TrolleyStop? next = currentPoints.Neighbour(direction);
            _path.Enqueue((clickCount, direction, next));
            currentPoints = next ?? currentPoints;
        }

        _orders.Add(order);
    }
}

/// <summary>Where rails meet.</summary>
public sealed class TrolleyStop : BoardPlace<TrolleyStop>;

/// <summary>A button that tells the trolley where to go, or the lever that sends it. An order can also be dragged to the slots.</summary>
public sealed class TrolleyOrder : PuzzleButton, IPointerDrag
{
    private const float LeastDrag = 0.6f; // Less is a touch that slipped.

    private Vector2? _home; // Where it lies. Null while it isn't dragged.
    private bool _isDropped; // A drag has just ended, so the click that comes with its end doesn't count.

    public TrolleyBoard manager = null!;

    /// <summary>Raised with the button itself.</summary>
    public SceneEvent<TrolleyOrder> myEvent = new();

    /// <summary>The lever has none.</summary>
    public Direction[] values = [];

    public void OnPointerDragBegin(Finger finger)
    {
        if (manager.AcceptsInput && values.Length > 0)
            _home = Node.WorldPosition;
    }

    public void OnPointerDrag(Finger finger)
    {
        if (_home != null)
            Node.WorldPosition = finger.Position;
    }

    public void OnPointerDragEnd(Finger finger)
    {
        _isDropped = _home != null && Vector2.Distance(finger.Start, finger.Position) > LeastDrag;
        GoHome();
        if (!_isDropped)
            return;
        Later(0, () => _isDropped = false);
        if (manager.IsAtSlots(finger.Position))
            myEvent.Raise(this);
    }

    protected override bool CanPress => manager.IsTouchable;

    protected override void Disabled()
    {
        base.Disabled();
        GoHome();
    }

    protected override void Press()
    {
        if (!_isDropped)
            myEvent.Raise(this);
    }

    private void GoHome()
    {
        if (_home is { } home)
            Node.WorldPosition = home;
        _home = null;
    }
}

/// <summary>A slot for an order. A touch pulls out the last one.</summary>
public sealed class TrolleySlot : PuzzleButton
{
    public TrolleyBoard manager = null!;

    protected override bool CanPress => manager.CanTakeBack(Picture);

    protected override void Press() => manager.TakeBack();
}
