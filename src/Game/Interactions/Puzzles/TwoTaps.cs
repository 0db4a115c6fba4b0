using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>A piece of a puzzle that is dragged. Two taps do the same, on the piece and on the place.</summary>
public interface IDraggedPiece
{
    /// <summary>It can be moved now.</summary>
    bool IsLoose => true;
}

/// <summary>Drags a tapped piece to where the next tap says, for players who would rather tap.</summary>
public sealed class TwoTaps : Component
{
    private const float DragSeconds = 0.3f;
    private const int OwnFinger = -1;

    private Node? _piece;
    private Finger? _finger;

    /// <summary>Lies on the piece that was chosen.</summary>
    public Node Sign = null!;

    protected override void EachFrame()
    {
        Pointer pointer = App.Pointer;
        if (pointer.WasPressed)
            _finger = pointer.Fingers is [{ Id: not OwnFinger } only] ? only : null;
        if (_finger is { } finger && !pointer.IsDown)
        {
            _finger = null;
            if (pointer.WasReleased && !finger.IsDragging)
                Follow(finger);
        }

        if (_piece != null && !IsLoose(_piece))
            Choose(null);
        if (_piece != null)
            Sign.WorldPosition = _piece.WorldPosition;
    }

    private void Follow(Finger tap)
    {
        Node? before = _piece;
        bool isPiece = tap.Dragged is { } touched && IsLoose(touched);
        Choose(isPiece && tap.Dragged != before ? tap.Dragged : null);
        if (!isPiece && before != null && tap.Hit?.FindAbove<Button>() == null)
            Run(Drag(before, tap.Position));
    }

    private void Choose(Node? piece)
    {
        _piece = piece;
        Sign.IsOn = piece != null;
    }

    private IEnumerator<Wait?> Drag(Node piece, Vector2 to)
    {
        if (App.Pointer.PointOn(piece) is not { } from)
            yield break;
        to += from - piece.WorldPosition; // Its middle is to lie there, wherever it is held.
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

    private static bool IsLoose(Node node) => node.Alive() is { IsShown: true } && node.Components.OfType<IDraggedPiece>().Any(static piece => piece.IsLoose);
}
