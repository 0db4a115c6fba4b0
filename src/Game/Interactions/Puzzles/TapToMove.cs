using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>A piece of a puzzle that is dragged. Two taps do the same, on the piece and on the place.</summary>
public interface IDraggedPiece
{
    /// <summary>It can be moved now.</summary>
    bool CanMove => true;

    /// <summary>It goes with the finger. Otherwise it turns under it, and where it was touched counts.</summary>
    bool FollowsFinger => true;

    /// <summary>By how much it grows round the finger when it is picked up.</summary>
    float PickupScale => 1;

    /// <summary>The places to which it can go from here, if it goes from one to the next. A tap elsewhere leaves it where it is.</summary>
    IEnumerable<Node>? ReachablePlaces => null;
}

/// <summary>Drags a tapped piece to where the next tap says, for players who would rather tap.</summary>
public sealed class TapToMove : Component
{
    private const float DragSeconds = 0.3f;
    private const float PlaceReach = 1;
    private const int OwnFinger = -1;

    private readonly List<Node> _goals = [];

    private Component? _piece;
    private Vector2 _touch; // Where it was tapped.
    private Finger? _finger;

    /// <summary>Lies on the piece that was chosen.</summary>
    public Node SelectionMark = null!;

    /// <summary>Copies of it lie where that piece can go.</summary>
    public Node TargetMark = null!;

    protected override void EachFrame()
    {
        Pointer pointer = App.Pointer;
        if (pointer.WasPressed)
        {
            Finger? only = pointer.Fingers switch { [] => pointer.Lifted, [var one] => one, _ => null };
            _finger = only?.Id == OwnFinger ? null : only;
        }

        if (_finger is { } finger && !pointer.IsDown)
        {
            _finger = null;
            if (pointer.WasReleased && Vector2.Distance(finger.Start, finger.Position) < pointer.DragStart)
                Follow(finger);
            else
                Choose(null);
        }

        if (_piece is { Node.IsShown: true, IsActive: true } and IDraggedPiece { CanMove: true })
            SelectionMark.WorldPosition = _piece.Node.WorldPosition;
        else if (_piece != null)
            Choose(null);
    }

    private void Follow(Finger tap)
    {
        Component? before = _piece, touched = tap.Hit?.FindAbove<IDraggedPiece>() is { CanMove: true } piece ? (Component)piece : null;
        if (touched == null && before != null && tap.Hit?.FindAbove<Button>() == null)
            Send(before, tap.Position);
        Choose(touched != before ? touched : null);
        _touch = tap.Position;
    }

    private void Send(Component piece, Vector2 tap)
    {
        Vector2 middle = piece.Node.WorldPosition;
        if (piece is IDraggedPiece { ReachablePlaces: { } places })
        {
            if (places.MinBy(place => Vector2.Distance(place.WorldPosition, tap)) is { } chosen && Vector2.Distance(chosen.WorldPosition, tap) < PlaceReach)
                Run(Drag(middle, chosen.WorldPosition));
        }
        else
        {
            Run(Drag(_touch, piece is IDraggedPiece { FollowsFinger: true } along ? tap + ((_touch - middle) * along.PickupScale) : tap)); // Its middle is to lie there, wherever it is held.
        }
    }

    private void Choose(Component? piece)
    {
        _piece = piece;
        SelectionMark.IsOn = piece != null;
        _goals.ForEach(static goal => goal.Destroy());
        _goals.Clear();
        foreach (Node place in (piece as IDraggedPiece)?.ReachablePlaces ?? [])
        {
            Node goal = TargetMark.Copy();
            goal.WorldPosition = place.WorldPosition;
            goal.Show();
            _goals.Add(goal);
        }
    }

    private IEnumerator<Wait?> Drag(Vector2 from, Vector2 to)
    {
        App.Pointer.Press(_touch, OwnFinger);
        for (float time = 0; time < DragSeconds; time += Time.Delta)
        {
            yield return null;
            App.Pointer.Move(Vector2.Lerp(from, to, Math.Min(1, time / DragSeconds)), OwnFinger);
        }

        App.Pointer.Move(to, OwnFinger);
        yield return null;
        App.Pointer.Release(to, OwnFinger);
    }
}
