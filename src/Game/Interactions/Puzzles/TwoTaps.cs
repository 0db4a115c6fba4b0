using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>A piece of a puzzle that is dragged. Two taps do the same, on the piece and on the place.</summary>
public interface IDraggedPiece
{
    /// <summary>It can be moved now.</summary>
    bool IsLoose => true;

    /// <summary>It goes with the finger. Otherwise it turns under it, and where it was touched counts.</summary>
    bool GoesAlong => true;
}

/// <summary>Drags a tapped piece to where the next tap says, for players who would rather tap.</summary>
public sealed class TwoTaps : Component
{
    private const float DragSeconds = 0.3f;
    private const int OwnFinger = -1;

    private Component? _piece;
    private Vector2 _touch; // Where it was tapped.
    private Finger? _finger;

    /// <summary>Lies on the piece that was chosen.</summary>
    public Node Sign = null!;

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
        }

        if (_piece is { Node.IsShown: true, IsAtWork: true } and IDraggedPiece { IsLoose: true })
            Sign.WorldPosition = _piece.Node.WorldPosition;
        else if (_piece != null)
            Choose(null);
    }

    private void Follow(Finger tap)
    {
        Component? before = _piece, touched = tap.Hit?.FindAbove<IDraggedPiece>() is { IsLoose: true } piece ? (Component)piece : null;
        Choose(touched != before ? touched : null);
        if (touched == null && before != null && tap.Hit?.FindAbove<Button>() == null)
            Run(Drag(before, _touch, tap.Position));
        _touch = tap.Position;
    }

    private void Choose(Component? piece)
    {
        _piece = piece;
        Sign.IsOn = piece != null;
    }

    private IEnumerator<Wait?> Drag(Component piece, Vector2 from, Vector2 to)
    {
        if (piece is IDraggedPiece { GoesAlong: true })
            to += from - piece.Node.WorldPosition; // Its middle is to lie there, wherever it is held.
        App.Pointer.Press(from, OwnFinger);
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
