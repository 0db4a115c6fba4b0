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

    /// <summary>The places to which it can go from here, in the world, if it goes from one to the next. A tap elsewhere leaves it where it is.</summary>
    IEnumerable<Vector2>? ReachablePlaces => null;

    /// <summary>How far beside the middle of a place, to each side, a tap still means that place. In units of the world.</summary>
    float PlaceReach => 1;

    /// <summary>Whether a tap changes the piece, as one that turns it does. Such a piece stays chosen when it is tapped again, and after it has moved.</summary>
    bool IsChangedByTap => false;
}

/// <summary>Drags a tapped piece to where the next tap says, for players who would rather tap.</summary>
public sealed class TapToMove : Component
{
    private const float DragSeconds = 0.3f;
    private const float FastestSlide = 14; // Units per second. A piece that goes from place to place must keep up with the finger.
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
        {
            SelectionMark.WorldPosition = _piece.Node.WorldPosition;
            MarkPlaces();
        }
        else if (_piece != null)
        {
            Choose(null);
        }
    }

    private void Follow(Finger tap)
    {
        Component? before = _piece, touched = tap.Hit?.FindAbove<IDraggedPiece>() is { CanMove: true } piece ? (Component)piece : null;
        bool isSent = touched == null && before != null && tap.Hit?.FindAbove<Button>() == null && Send(before, tap.Position);
        if (before is not IDraggedPiece { IsChangedByTap: true } || !(isSent || touched == before))
            Choose(touched != before ? touched : null);
        _touch = tap.Position;
    }

    /// <summary>Drags the piece to where the tap was.</summary>
    /// <returns>False if it can't go there.</returns>
    private bool Send(Component piece, Vector2 tap)
    {
        var dragged = (IDraggedPiece)piece;
        Vector2 middle = piece.Node.ToScreen(piece.Node.WorldPosition);
        if (dragged.ReachablePlaces is not { } places)
        {
            Run(Drag(_touch, _touch, dragged.FollowsFinger ? tap + ((_touch - middle) * dragged.PickupScale) : tap)); // Its middle is to lie there, wherever it is held.
            return true;
        }

        Vector2 wanted = piece.Node.FromScreen(tap);
        if (places.Cast<Vector2?>().MinBy(place => Vector2.Distance(place!.Value, wanted)) is not { } nearest)
            return false;
        Vector2 beside = Vector2.Abs(nearest - wanted);
        if (MathF.Max(beside.X, beside.Y) >= dragged.PlaceReach)
            return false;
        bool isMiddleFree = App.Pointer.At(middle)?.IsWithin(piece.Node) == true;
        Run(Drag(isMiddleFree ? middle : _touch, middle, piece.Node.ToScreen(nearest), FastestSlide));
        return true;
    }

    private void Choose(Component? piece)
    {
        _piece = piece;
        SelectionMark.IsOn = piece != null;
        MarkPlaces();
    }

    private void MarkPlaces()
    {
        int count = 0;
        foreach (Vector2 place in (_piece as IDraggedPiece)?.ReachablePlaces ?? [])
        {
            if (count == _goals.Count)
                _goals.Add(TargetMark.Copy());
            _goals[count].WorldPosition = place;
            _goals[count++].Show();
        }

        foreach (Node unused in _goals.Skip(count))
            unused.Hide();
    }

    private IEnumerator<Wait?> Drag(Vector2 touch, Vector2 from, Vector2 to, float fastest = float.MaxValue)
    {
        float seconds = MathF.Max(DragSeconds, Vector2.Distance(from, to) / fastest);
        App.Pointer.Press(touch, OwnFinger);
        for (float time = 0; time < seconds; time += Time.Delta)
        {
            yield return null;
            App.Pointer.Move(Vector2.Lerp(from, to, Math.Min(1, time / seconds)), OwnFinger);
        }

        App.Pointer.Move(to, OwnFinger);
        yield return null;
        App.Pointer.Release(to, OwnFinger);
    }
}
