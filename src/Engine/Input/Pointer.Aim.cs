using System.Numerics;

namespace Engine;

// Finds the object that a touch is meant for: the topmost one at its point, or a small one just beside it.
public sealed partial class Pointer
{
    /// <summary>Where small objects are looked for beside a touch: rings of eight offsets, the nearest ring first. 1 stands for <see cref="Reach"/>.</summary>
    private static readonly Vector2[][] _rings = [Ring(0.25f), Ring(0.5f), Ring(1)];

    /// <summary>Fractions of an object's width and height at which <see cref="PointOn"/> tries to touch it, the middle first.</summary>
    private static readonly float[] _fractions = [0.5f, 0.35f, 0.65f, 0.2f, 0.8f, 0.08f, 0.92f];
    private static readonly Vector2[] _samplePoints = [.. _fractions.SelectMany(y => _fractions.Select(x => new Vector2(x, y)))];

    private const float SmallSize = 1.6f; // In units. Larger objects are easy to touch, so they aren't looked for beside a touch.

    /// <summary>How far beside a small object a touch still counts for it, in units.</summary>
    public float Reach { get; set; } = 0.3f;

    /// <summary>The topmost object that can be touched at a point on the screen; null if there is none.</summary>
    /// <param name="point">In units; 0,0 is the middle of the screen.</param>
    /// <param name="ignored">An object that is treated as if it weren't there, with all in it, such as the one that is being dragged.</param>
    public Node? At(Vector2 point, Node? ignored = null) => AreaAt(point, ignored)?.Node;

    /// <summary>
    /// The topmost component that can be touched at a point on the screen; null if there is none, or if the point lies outside of the game's picture.
    /// </summary>
    /// <param name="point">In units from the middle of the screen.</param>
    /// <param name="ignored">An object that is treated as if it weren't there, with all in it.</param>
    private Area? AreaAt(Vector2 point, Node? ignored = null) => _app.Screen.Shows(point) ? _app.Display.At(point, ignored) : null;

    /// <summary>
    /// The object that would handle a press, click or drag at a point on the screen, in units from its middle, or null. It can be a small object just beside
    /// the point.
    /// </summary>
    public Node? HandlerAt(Vector2 point)
    {
        Node? direct = HandlerAbove(At(point));
        bool isThing = direct != null && !IsGround(direct);
        if (Reach <= 0 || (isThing && IsTouchable(direct!)))
            return direct;

        // Only the topmost object at each place counts, so covered ones aren't found. If two are equally near, neither is taken.
        foreach (Vector2[] ring in _rings)
        {
            Node? found = null;
            foreach (Vector2 direction in ring)
            {
                Vector2 beside = point + direction * Reach;
                Node? near = HandlerAbove(At(beside));
                if (near == null || near == direct || near == found || !TakesTouchBeside(near, beside, direction))
                    continue;
                if (isThing && HandlerAbove(AreaAt(beside, near)?.Node) != direct)
                    continue; // The touched object can't be used now. Small objects that lie on it are taken instead, but not its neighbours.
                if (found != null)
                    return direct;
                found = near;
            }

            if (found != null)
                return found;
        }

        return direct;
    }

    /// <summary>
    /// The object that would get a drop at a point on the screen, in units from its middle, or null. It can be a small object just beside the point.
    /// </summary>
    /// <param name="dragged">The object that is being dragged. It is treated as if it weren't there.</param>
    public Node? DropTargetAt(Vector2 point, Node? dragged = null) => Handler<IPointerDrop>(AreaAt(point, dragged)?.Node) ?? DropBeside(point, dragged);

    /// <summary>
    /// A point on the screen, in units from its middle, at which a touch reaches the object, although others may cover parts of it. Null if none was found.
    /// </summary>
    public Vector2? PointOn(Node node)
    {
        foreach (Area area in node.FindAll<Area>().Where(area => area is { IsActive: true, Touch: true }))
        {
            Box box = area.Bounds;
            foreach (Vector2 part in _samplePoints)
            {
                var own = new Vector2(box.Left + box.Width * part.X, box.Top + box.Height * part.Y);
                if (!area.Contains(own))
                    continue;
                Vector2 place = area.Node.ToScreen(area.Node.ToWorld(Box.ToUnits(own)));
                if (At(place)?.IsWithin(node) == true)
                    return place;
            }
        }

        return null;
    }

    private Node? DropBeside(Vector2 point, Node? dragged)
    {
        foreach (Vector2 direction in _rings.SelectMany(ring => ring))
        {
            Node? near = Handler<IPointerDrop>(AreaAt(point + direction * Reach, dragged)?.Node);
            if (near != null && IsSmall(near))
                return near;
        }

        return null;
    }

    /// <summary>The nearest object, from the touched one upwards, that has an active component of this type; null if there is none.</summary>
    private static Node? Handler<T>(Node? hit) where T : class => HandlerAbove(hit, static component => component is T && component.IsActive);

    /// <summary>The nearest object, from the touched one upwards, that handles a press, click or drag; null if there is none.</summary>
    private static Node? HandlerAbove(Node? hit) => HandlerAbove(hit, HandlesTouch);

    private static Node? HandlerAbove(Node? hit, Func<Component, bool> handles)
    {
        for (Node? at = hit; at != null; at = at.Parent)
        {
            foreach (Component component in at.ComponentList)
            {
                if (handles(component))
                    return at;
            }
        }

        return null;
    }

    /// <summary>Whether the component handles a press, click or drag now.</summary>
    internal static bool HandlesTouch(Component component) => component is IPointerPress or IPointerClick or IPointerDrag && component.IsActive;

    /// <summary>
    /// Whether a touch just beside the object counts for it. That is so if it reacts to touches, and is small or thin, but not for buttons of the interface.
    /// </summary>
    /// <param name="edge">A point on the screen, in units from its middle, at which the object is touched.</param>
    /// <param name="direction">Where that point lies, seen from the touch.</param>
    private bool TakesTouchBeside(Node node, Vector2 edge, Vector2 direction) =>
        IsTouchable(node) && !IsDrawnAsButton(node) && (IsSmall(node) || IsThin(node, edge, direction));

    /// <summary>
    /// Whether the object ends within <see cref="SmallSize"/> in a direction, as a long pole does across its length: that makes it as hard to touch as a small
    /// object.
    /// </summary>
    /// <param name="edge">A point on the screen, in units from its middle, at which the object is touched.</param>
    /// <param name="direction">Where to look for its other side.</param>
    private bool IsThin(Node node, Vector2 edge, Vector2 direction) => HandlerAbove(At(edge + Vector2.Normalize(direction) * SmallSize)) != node;

    /// <summary>Whether the object is one of the interface's buttons. Such a button may pay, delete or leave, so a touch just beside it never counts.</summary>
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
            if (HandlesTouch(component) && component is not ITouchable { IsTouchable: false })
                return HasUse(node);
        }

        return false;
    }

    /// <summary>Whether no <see cref="ITouchFilter"/> on the object or around it tells that touching it does nothing now.</summary>
    internal static bool HasUse(Node node)
    {
        for (Node? at = node; at != null; at = at.Parent)
        {
            foreach (Component component in at.ComponentList)
            {
                if (component is ITouchFilter filter && !filter.HasUse(node))
                    return false;
            }
        }

        return true;
    }

    private static Vector2[] Ring(float radius) =>
        [.. Enumerable.Range(0, 8).Select(i => radius * new Vector2(MathF.Cos(i * MathF.Tau / 8), MathF.Sin(i * MathF.Tau / 8)))];

    private static bool IsSmall(Node node)
    {
        foreach (Component component in node.ComponentList)
        {
            if (component is not Area area)
                continue;
            Vector2 size = area.Bounds.Size / Screen.CanvasPerUnit;
            if (size.X > SmallSize && size.Y > SmallSize)
                return false;
        }

        return true;
    }
}
