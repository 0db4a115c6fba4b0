using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>A piece of a puzzle that the player drags. With <see cref="TapToMove"/>, the player can also tap the piece and then its target.</summary>
public interface IDraggedPiece
{
    /// <summary>Whether the piece can be dragged now. May stay true when the puzzle is solved: <see cref="TapToMove"/> also checks that.</summary>
    bool CanMove => true;

    /// <summary>Whether the piece moves with the finger. False if it turns instead.</summary>
    bool FollowsFinger => true;

    /// <summary>By which factor the piece grows when it is picked up.</summary>
    float PickupScale => 1;

    /// <summary>The places to which the piece can move now, in the world. A tap elsewhere leaves it where it is. Null if it can be dropped anywhere.</summary>
    IEnumerable<Vector2>? ReachablePlaces => null;

    /// <summary>How far from the middle of a place, to each side, a tap still means that place. In units of the world.</summary>
    float PlaceReach => 1;

    /// <summary>Whether a tap changes the piece, for example turns it. Such a piece stays selected when it is tapped again, and after it has moved.</summary>
    bool IsChangedByTap => false;
}

/// <summary>Lets players tap instead of drag: after a tap on an <see cref="IDraggedPiece"/> and one on its target, this simulates the drag.</summary>
public sealed class TapToMove : Component
{
    private const float DragSeconds = 0.3f;
    private const float MaxSlideSpeed = 14; // Units per second. Pieces that move from place to place can't follow a faster finger.
    private const int SimulatedFinger = -1; // Id of the finger that drags.

    private readonly List<Node> _targetMarks = [];

    private Component? _piece;
    private Vector2 _tapOnPiece; // Where the piece was tapped.
    private Finger? _finger;
    private LevelPuzzle? _movingPuzzle; // The puzzle in which something was moving when the last touch began; null if nothing was.

    /// <summary>Marks the piece that was tapped.</summary>
    public Node SelectionMark = null!;

    /// <summary>Marks a place to which the tapped piece can move. One copy is made for each place.</summary>
    public Node TargetMark = null!;

    /// <summary>Whether a drag is being simulated.</summary>
    internal static bool IsDragging(Pointer pointer) => pointer.Fingers.Any(static finger => finger.Id == SimulatedFinger);

    protected override void EachFrame()
    {
        if (App.Pointer.WasPressed || _finger != null)
            FollowTouch(App.Pointer);

        if (_piece is { Node.IsShown: true, IsActive: true } && CanMove(_piece))
        {
            SelectionMark.WorldPosition = _piece.Node.WorldPosition;
            MarkPlaces();
        }
        else if (_piece != null)
        {
            Select(null);
        }
    }

    /// <summary>
    /// Handles a tap when the finger is lifted, or as soon as nothing moves in the puzzle any more. If it was a drag instead, the selected piece is deselected.
    /// </summary>
    private void FollowTouch(Pointer pointer)
    {
        Finger[] fingers = [.. pointer.Fingers.Where(static finger => finger.Id != SimulatedFinger)];
        if (pointer.WasPressed)
        {
            Finger? only = fingers switch { [] => pointer.Lifted, [var one] => one, _ => null };
            _finger = only?.Id == SimulatedFinger ? null : only;
            _movingPuzzle = fingers.Length > 0 ? FindMovingPuzzle() : null; // If the finger was lifted at once, the tap itself may have moved something.
        }

        if (_finger is not { } finger || fingers.Length > 0)
            return;
        _finger = null;
        if (finger.Hit?.FindAbove<IDraggedPiece>() is { IsChangedByTap: false })
            pointer.IgnoreSecondClick(); // A second click would undo the choice.
        if (!pointer.WasReleased || Vector2.Distance(finger.Start, finger.Position) >= pointer.DragStart)
            Select(null);
        else if (_movingPuzzle != null)
            _movingPuzzle.RepeatLater(() => HandleTap(finger));
        else
            HandleTap(finger);
    }

    /// <summary>Whether this is a piece that the player can move now. Pieces of a solved puzzle can't be moved any more.</summary>
    private static bool CanMove(Component? piece) => piece is IDraggedPiece { CanMove: true } && piece.Node.FindAbove<LevelPuzzle>() is not { IsSolved: true };

    private LevelPuzzle? FindMovingPuzzle()
    {
        Component? piece = _finger?.Hit?.FindAbove<IDraggedPiece>() as Component ?? _piece;
        LevelPuzzle? puzzle = piece?.Node.FindAbove<LevelPuzzle>() ?? _movingPuzzle; // The touch may be for a piece that was tapped too early as well.
        return puzzle is { IsMoving: true } || IsDragging(App.Pointer) ? puzzle : null;
    }

    private void HandleTap(Finger tap)
    {
        Component? before = _piece, touched = tap.Hit?.FindAbove<IDraggedPiece>() is Component piece && CanMove(piece) ? piece : null;
        bool isMoved = touched == null && before != null && tap.Hit?.FindAbove<Button>() == null && TryDragTo(before, tap.Position);
        if (before is not IDraggedPiece { IsChangedByTap: true } || !(isMoved || touched == before))
            Select(touched != before ? touched : null);
        _tapOnPiece = touched == null || App.Pointer.At(tap.Position)?.IsWithin(touched.Node) == true
            ? tap.Position
            : touched.Node.ToScreen(touched.Node.WorldPosition); // The piece was still moving when it was tapped.
    }

    /// <summary>Drags the piece to where the player has tapped.</summary>
    /// <param name="tap">That point, in units from the middle of the screen.</param>
    /// <returns>False if it can't move there.</returns>
    private bool TryDragTo(Component piece, Vector2 tap)
    {
        var dragged = (IDraggedPiece)piece;
        Vector2 middle = piece.Node.ToScreen(piece.Node.WorldPosition);
        if (dragged.ReachablePlaces is not { } places)
        {
            // The middle of the piece is to lie where the player taps, not the point at which the piece is held.
            Run(Drag(_tapOnPiece, _tapOnPiece, dragged.FollowsFinger ? tap + ((_tapOnPiece - middle) * dragged.PickupScale) : tap));
            return true;
        }

        Vector2 wanted = piece.Node.FromScreen(tap);
        if (places.Cast<Vector2?>().MinBy(place => Vector2.Distance(place!.Value, wanted)) is not { } nearest)
            return false;
        Vector2 offset = Vector2.Abs(nearest - wanted);
        if (MathF.Max(offset.X, offset.Y) >= dragged.PlaceReach)
            return false;
        bool isMiddleFree = App.Pointer.At(middle)?.IsWithin(piece.Node) == true;
        Run(Drag(isMiddleFree ? middle : _tapOnPiece, middle, piece.Node.ToScreen(nearest), MaxSlideSpeed));
        return true;
    }

    private void Select(Component? piece)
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
            if (count == _targetMarks.Count)
                _targetMarks.Add(TargetMark.Copy());
            _targetMarks[count].WorldPosition = place;
            _targetMarks[count++].Show();
        }

        foreach (Node unused in _targetMarks.Skip(count))
            unused.Hide();
    }

    /// <summary>Simulates a drag of at least <see cref="DragSeconds"/>. All points are in units from the middle of the screen.</summary>
    /// <param name="touch">Where the finger goes down: a point of the piece that nothing covers.</param>
    /// <param name="from">Where the finger jumps then, to begin its movement. This can be the middle of the piece even if something covers that.</param>
    /// <param name="maxSpeed">In units per second.</param>
    private IEnumerator<Wait?> Drag(Vector2 touch, Vector2 from, Vector2 to, float maxSpeed = float.MaxValue)
    {
        float seconds = MathF.Max(DragSeconds, Vector2.Distance(from, to) / maxSpeed);
        App.Pointer.Press(touch, SimulatedFinger);
        for (float time = 0; time < seconds; time += Time.Delta)
        {
            yield return null;
            App.Pointer.Move(Vector2.Lerp(from, to, Math.Min(1, time / seconds)), SimulatedFinger);
        }

        App.Pointer.Move(to, SimulatedFinger);
        yield return null;
        App.Pointer.Release(to, SimulatedFinger);
    }
}
