using System.Numerics;

namespace Engine;

/// <summary>What a touch means: the topmost thing at its place, or a small one just beside it.</summary>
public sealed partial class Pointer
{
    /// <summary>Where to look for a small thing beside a touch, near places first.</summary>
    private static readonly Vector2[][] _around = [Ring(0.25f), Ring(0.5f), Ring(1)];

    /// <summary>Where to try a thing, as parts of its width and height: its middle first.</summary>
    private static readonly float[] _parts = [0.5f, 0.35f, 0.65f, 0.2f, 0.8f, 0.08f, 0.92f];
    private static readonly Vector2[] _spread = [.. _parts.SelectMany(y => _parts.Select(x => new Vector2(x, y)))];

    private const float Small = 1.6f; // In units. Larger things are met anyway.

    /// <summary>How far from a small thing a touch still finds it, in units.</summary>
    public float Reach { get; set; } = 0.3f;

    /// <summary>What a touch at a point would meet.</summary>
    /// <param name="ignored">Is looked through, such as what is being dragged.</param>
    public Node? At(Vector2 point, Node? ignored = null) => Meet(point, ignored)?.Node;

    /// <summary>Beside the game's picture may lie what has yet to come in.</summary>
    private Area? Meet(Vector2 point, Node? ignored = null) => _app.Screen.Shows(point) ? _app.Display.At(point, ignored) : null;

    /// <summary>The object that would handle a press, click or drag at a point, small things found from beside them.</summary>
    public Node? HandlerAt(Vector2 point)
    {
        Node? direct = HandlerAbove(At(point));
        bool isThing = direct != null && !IsGround(direct);
        if (Reach <= 0 || (isThing && IsTouchable(direct!)))
            return direct;

        // Only what is on top there counts, so nothing covered is found. Between two things neither is meant.
        foreach (Vector2[] ring in _around)
        {
            Node? found = null;
            foreach (Vector2 way in ring)
            {
                Vector2 beside = point + way * Reach;
                Node? near = HandlerAbove(At(beside));
                if (near == null || near == direct || near == found || !IsTouchable(near) || IsDrawnAsButton(near) || !(IsSmall(near) || IsThin(near, beside, way)))
                    continue;
                if (isThing && HandlerAbove(Meet(beside, near)?.Node) != direct)
                    continue; // It doesn't lie on the thing that was touched: what is out of use shields its neighbours.
                if (found != null)
                    return direct;
                found = near;
            }

            if (found != null)
                return found;
        }

        return direct;
    }

    /// <summary>The object that would get what is let go at a point.</summary>
    /// <param name="dragged">Is ignored.</param>
    public Node? DropTargetAt(Vector2 point, Node? dragged = null) => Handler<IPointerDrop>(Meet(point, dragged)?.Node) ?? DropBeside(point, dragged);

    /// <summary>Where a touch reaches an object, though other things may lie over parts of it; null if nowhere.</summary>
    public Vector2? PointOn(Node node)
    {
        foreach (Area area in node.FindAll<Area>().Where(area => area is { IsActive: true, Touch: true }))
        {
            Box box = area.Bounds;
            foreach (Vector2 part in _spread)
            {
                var own = new Vector2(box.Left + box.Width * part.X, box.Top + box.Height * part.Y);
                if (!area.Contains(own))
                    continue;
                Vector2 place = area.Node.ToScreen(area.Node.ToWorld(own / Screen.CanvasPerUnit * new Vector2(1, -1)));
                if (At(place)?.IsWithin(node) == true)
                    return place;
            }
        }

        return null;
    }

    private Node? DropBeside(Vector2 point, Node? dragged)
    {
        foreach (Vector2 way in _around.SelectMany(ring => ring))
        {
            Node? near = Handler<IPointerDrop>(Meet(point + way * Reach, dragged)?.Node);
            if (near != null && IsSmall(near))
                return near;
        }

        return null;
    }

    private static Node? Handler<T>(Node? hit, Func<Component, bool>? isMeant = null) where T : class
    {
        for (Node? at = hit; at != null; at = at.Parent)
        {
            foreach (Component component in at.ComponentList)
            {
                if (component is T && component.IsActive && isMeant?.Invoke(component) != false)
                    return at;
            }
        }

        return null;
    }

    private static Node? HandlerAbove(Node? hit)
    {
        for (Node? at = hit; at != null; at = at.Parent)
        {
            foreach (Component component in at.ComponentList)
            {
                if (component is IPointerPress or IPointerClick or IPointerDrag && component.IsActive)
                    return at;
            }
        }

        return null;
    }

    /// <summary>It soon ends again, seen from a touch beside it: a pole may be long, and still hard to meet.</summary>
    private bool IsThin(Node node, Vector2 edge, Vector2 way) => HandlerAbove(At(edge + Vector2.Normalize(way) * Small)) != node;

    /// <summary>Whoever clicks beside one of the interface's buttons, which may pay, delete or leave, doesn't mean it.</summary>
    private static bool IsDrawnAsButton(Node node) => node.Get<Button>() != null && Skin.Has(node.Get<Picture>()?.Art);

    private static bool IsGround(Node node)
    {
        foreach (Component component in node.ComponentList)
        {
            if (component is IPointerGround)
                return true;
        }

        return false;
    }

    private static bool IsTouchable(Node node)
    {
        foreach (Component component in node.ComponentList)
        {
            if (component is IPointerPress or IPointerClick or IPointerDrag && component.IsActive && component is not ITouchable { IsTouchable: false })
                return HasUse(node);
        }

        return false;
    }

    private static bool HasUse(Node node)
    {
        for (Node? at = node; at != null; at = at.Parent)
        {
            foreach (Component component in at.ComponentList)
            {
                if (component is ITouchKeeper keeper && !keeper.HasUse(node))
                    return false;
            }
        }

        return true;
    }

    private static Vector2[] Ring(float far) =>
        [.. Enumerable.Range(0, 8).Select(i => far * new Vector2(MathF.Cos(i * MathF.Tau / 8), MathF.Sin(i * MathF.Tau / 8)))];

    private static bool IsSmall(Node node)
    {
        foreach (Component component in node.ComponentList)
        {
            if (component is not Area area)
                continue;
            Vector2 size = area.Bounds.Size / Screen.CanvasPerUnit;
            if (size.X > Small && size.Y > Small)
                return false;
        }

        return true;
    }
}
