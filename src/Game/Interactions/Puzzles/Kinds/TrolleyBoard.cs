using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// The puzzle in which the player first puts orders, such as "left, then up", into a row of slots and then sends off a trolley that carries them out. Solved
/// when the trolley ends its run at the last stop; passing it isn't enough. The trolley stops at the first order that leads along no rail. That order and all
/// after it are removed; the others stay, and can be taken back one by one.
/// </summary>
public abstract class TrolleyBoard : LevelPuzzle
{
    private const float JoltSeconds = 0.07f, StuckSeconds = 1.3f;
    private const float Jolt = 0.16f;
    private const float MaxSlotDistance = 1.2f;

    private readonly Queue<(int Slot, Direction Order, TrolleyStop? Next)> _path = [];
    private readonly List<TrolleyOrder> _orders = [];

    /// <summary>The slots that show the orders for the trolley, such as "left, then up". They are filled from the first to the last.</summary>
    public Picture[] srPoints = [];

    /// <summary>The stop that the trolley would reach with the orders so far. Set by the puzzle; begins at <see cref="startPoint"/>.</summary>
    public TrolleyStop currentPoints = null!;

    public TrolleyStop startPoint = null!;
    public TrolleyStop endPoint = null!;
    public Node player = null!;

    /// <summary>Speed of the trolley, in units per second.</summary>
    public float speed;

    // Shown when the trolley has arrived, and shown until then.
    public Node? toShow;
    public Node? toHide;

    /// <summary>
    /// Marks the slot with the order that the trolley couldn't carry out, because it leads along no rail. If the trolley only hasn't come to the end, marks the
    /// next free slot, or the last one.
    /// </summary>
    public Node? WrongOrderMark;

    /// <summary>Plays sounds by their index. 0: an order is pressed or taken back; 1: the trolley sets off; 2: it stops before the end.</summary>
    public AudioManager? audioManager;

    /// <summary>How many slots are filled with orders.</summary>
    public int clickCount => _orders.Count;

    /// <summary>Whether another order can be added now: a slot is free, the trolley stands still, and the puzzle is neither paused nor solved.</summary>
    public bool AcceptsInput => IsTouchable && !IsFull;

    protected bool IsFull => clickCount == srPoints.Length;

    public void CanPlay(bool value) => IsPaused = !value;

    /// <summary>Adds an order for the trolley if a slot is free. While the trolley drives, this is put off until it is back at its start.</summary>
    public virtual void ArrowClick(TrolleyOrder order)
    {
        if (!AcceptsTouch(() => ArrowClick(order)))
            return;
        audioManager?.StartPlayingAudio(0);
        if (!IsFull)
            AddOrder(order);
    }

    /// <summary>
    /// Whether an order for the trolley that the player drops at this point of the world is added, if a slot is free. It goes into the next free one, not into
    /// the one on which it is dropped.
    /// </summary>
    public bool IsAtSlots(Vector2 place) => Array.Exists(srPoints, slot => Vector2.Distance(slot.Node.WorldPosition, place) < MaxSlotDistance);

    public bool CanTakeBack(Picture? slot) => IsTouchable && clickCount > 0 && srPoints[clickCount - 1] == slot;

    /// <summary>Removes the order for the trolley that was added last, if there is one.</summary>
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

    /// <summary>Lets the trolley carry out all orders that are left, one after the other. After the last one, checks whether the puzzle is solved.</summary>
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

    /// <summary>Lets the trolley jolt where it stands, and marks the slot. Then resets the puzzle, keeping only the orders before that slot.</summary>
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
        SetInitialState(); // Restart would also drop the orders that the player has given during the trip.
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

/// <summary>A point of the rails at which the trolley can stop or turn.</summary>
public sealed class TrolleyStop : BoardPlace<TrolleyStop>;

/// <summary>A slot of a <see cref="TrolleyBoard"/>. It shows an order for the trolley. A touch takes the order back, if it is the last one.</summary>
public sealed class TrolleySlot : PuzzleButton
{
    public TrolleyBoard manager = null!;

    protected override LevelPuzzle Puzzle => manager;
    protected override bool CanPress => manager.CanTakeBack(Picture);

    protected override void Press() => manager.TakeBack();
}
