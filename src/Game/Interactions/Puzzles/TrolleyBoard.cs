using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// A trolley that is told its way first, and then runs. It has to stop at the end, not only to pass it. Where no rail leads on, it stays and takes the
/// next order, unless the puzzle says otherwise.
/// </summary>
public abstract class TrolleyBoard : LevelPuzzle
{
    private readonly Queue<(int Slot, Direction Order, TrolleyStop? Next)> _path = [];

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

    /// <summary>0: an order; 1: the trolley sets off.</summary>
    public AudioManager? audioManager;

    /// <summary>How many slots are filled.</summary>
    public int clickCount { get; private set; }

    /// <summary>It takes the next order.</summary>
    public bool IsWaiting => IsTouchable && !IsFull;

    protected bool IsFull => clickCount == srPoints.Length;

    public void CanPlay(bool value) => IsHeld = !value;

    public virtual void ArrowClick(TrolleyOrder order)
    {
        if (!IsWaiting)
            return;
        audioManager?.StartPlayingAudio(0);
        srPoints[clickCount].Art = order.Picture?.Art;
        foreach (Direction direction in order.values)
        {
            TrolleyStop? next = currentPoints.Neighbour(direction);
            _path.Enqueue((clickCount, direction, next));
            currentPoints = next ?? currentPoints;
        }

        clickCount++;
    }

    protected override void Prepare() => PutToStart();

    protected override void PutToStart()
    {
        foreach (Picture slot in srPoints)
            slot.Art = null;
        _path.Clear();
        clickCount = 0;
        currentPoints = startPoint;
        player.WorldPosition = startPoint.Node.WorldPosition;
        toShow?.Hide();
        toHide?.Show();
    }

    protected override void PutToEnd()
    {
        player.WorldPosition = endPoint.Node.WorldPosition;
        toHide?.Hide();
        toShow?.Show();
    }

    /// <summary>From one stop to the next.</summary>
    protected void RunOn()
    {
        if (_path.TryDequeue(out (int Slot, Direction Order, TrolleyStop? Next) step))
        {
            if (step.Next == null)
            {
                MissRail(step.Slot);
                return;
            }

            SetOff(step.Order);
            Vector2 place = step.Next.Node.WorldPosition;
            Move(player.MoveToWorld(place, Vector2.Distance(player.WorldPosition, place) / speed, Ease.Linear)).Then(RunOn);
        }
        else if (currentPoints == endPoint)
        {
            Arrive();
            Solve();
        }
        else
        {
            EndElsewhere();
        }
    }

    /// <summary>An order has no rail to follow.</summary>
    protected virtual void MissRail(int slot) => RunOn();

    /// <summary>All orders are done, and this isn't the end of the way.</summary>
    protected virtual void EndElsewhere() => Restart();

    protected virtual void SetOff(Direction order) { }

    protected virtual void Arrive() => PutToEnd();
}

/// <summary>Where rails meet.</summary>
public sealed class TrolleyStop : Crossing<TrolleyStop>;

/// <summary>A button that tells the trolley where to go, or the lever that sends it.</summary>
public sealed class TrolleyOrder : PuzzleKey
{
    public TrolleyBoard manager = null!;

    /// <summary>Raised with the button itself.</summary>
    public SceneEvent<TrolleyOrder> myEvent = new();

    /// <summary>The lever has none.</summary>
    public Direction[] values = [];

    protected override bool IsWanted => manager.IsTouchable;

    protected override void Press() => myEvent.Raise(this);
}
