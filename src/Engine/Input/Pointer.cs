using System.Numerics;

namespace Engine;

/// <summary>
/// The mouse, or fingers: where they are, and the one way by which touches reach the game. The topmost thing at a point is
/// met; what it doesn't handle goes to the objects above it in the tree. A drag belongs to where it began, a release goes to
/// what was pressed, and a drop arrives before the end of the drag.
/// </summary>
public sealed class Pointer
{
    /// <summary>Where to look for a small thing beside a touch, near places first.</summary>
    private static readonly Vector2[][] _around = [Ring(0.25f), Ring(0.5f), Ring(1)];

    /// <summary>Parts of a thing's width and height, its middle first.</summary>
    private static readonly Vector2[] _spread =
        [.. new[] { 0.5f, 0.35f, 0.65f, 0.2f, 0.8f, 0.08f, 0.92f }.SelectMany(y => new[] { 0.5f, 0.35f, 0.65f, 0.2f, 0.8f, 0.08f, 0.92f }.Select(x => new Vector2(x, y)))];

    private const float Small = 1.6f; // In units. Larger things are met anyway.

    private readonly App _app;
    private readonly List<Input> _inputs = [];
    private readonly List<Finger> _fingers = [];
    private Node? _hovered;

    internal Pointer(App app) => _app = app;

    /// <summary>In units of the world; none while no mouse is over the window and no finger on it.</summary>
    public Vector2? Position { get; private set; }

    /// <summary>The fingers that are down now; the mouse counts as one while a button is pressed.</summary>
    public IReadOnlyList<Finger> Fingers => _fingers;

    public bool IsDown => _fingers.Count > 0;

    /// <summary>Pressed since the last frame.</summary>
    public bool WasPressed { get; private set; }

    /// <summary>The finger that was lifted since the last frame. A quick tap begins and ends between two frames.</summary>
    public Finger? Lifted { get; private set; }

    public bool WasReleased => Lifted != null;

    /// <summary>How far from a small thing a touch still finds it, in units.</summary>
    public float Reach { get; set; } = 0.3f;

    /// <summary>A finger must move so far before it drags, in units.</summary>
    public float DragStart { get; set; } = 0.15f;

    /// <summary>Asked before a touch is told to what it met; whoever says yes has taken it.</summary>
    public Func<Finger, bool>? Claim { get; set; }

    /// <summary>What the pointer is over and would react to a press or drag; for the cursor and for glows.</summary>
    public Node? Hovered => _hovered.Alive();

    public void Move(Vector2 position, int finger = 0) => _inputs.Add(new Input(Kind.Move, position, finger, 0));

    public void Press(Vector2 position, int finger = 0) => _inputs.Add(new Input(Kind.Press, position, finger, 0));

    public void Release(Vector2 position, int finger = 0) => _inputs.Add(new Input(Kind.Release, position, finger, 0));

    /// <param name="notches">Up is positive; a notch counts 0.1.</param>
    public void Wheel(Vector2 position, float notches) => _inputs.Add(new Input(Kind.Wheel, position, 0, notches * 0.1f));

    /// <summary>The mouse has left the window, or the window was left.</summary>
    public void Leave() => _inputs.Add(new Input(Kind.Leave, default, 0, 0));

    /// <summary>Takes all fingers away without a click or a drop: their release will be told to another window.</summary>
    public void Cancel() => _inputs.Add(new Input(Kind.Cancel, default, 0, 0));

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

    /// <summary>Lets go of an object at a point, as if it had been dragged there.</summary>
    public void Drop(Node dragged, Vector2 point) =>
        Tell<IPointerDrop>(DropTargetAt(point, dragged), new Finger(0, point) { Dragged = dragged }, static (handler, e) => handler.OnPointerDrop(e));

    /// <summary>Where a touch reaches an object, though other things may lie over parts of it; null if nowhere.</summary>
    public Vector2? PointOn(Node node)
    {
        foreach (Area area in node.FindAll<Area>().Where(area => area is { IsAtWork: true, Touch: true }))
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

    internal void Advance()
    {
        WasPressed = false;
        Lifted = null;
        if (_inputs.Count > 0 || _hovered != null)
            _app.RefreshDisplay();
        for (int i = 0; i < _inputs.Count; i++)
        {
            if (i > 0 && _inputs[i].Kind == Kind.Press)
                _app.RefreshDisplay(); // The touch before it may have opened something.
            Handle(_inputs[i]);
        }

        _inputs.Clear();

        // While a finger is held, its drag reports every frame, moved or not.
        for (int i = _fingers.Count - 1; i >= 0; i--)
        {
            Finger finger = _fingers[i];
            if (finger.IsDragging)
                Tell<IPointerDrag>(finger.Dragged, finger, static (handler, e) => handler.OnPointerDrag(e));
            finger.Delta = Vector2.Zero;
        }

        Hover();
    }

    private void Handle(Input input)
    {
        if (input.Kind == Kind.Leave)
        {
            Position = null;
            return;
        }

        if (input.Kind == Kind.Cancel)
        {
            for (int i = _fingers.Count - 1; i >= 0; i--)
                End(_fingers[i], false);
            return;
        }

        Position = input.Position;
        Finger? finger = _fingers.Find(finger => finger.Id == input.Finger);
        switch (input.Kind)
        {
            case Kind.Press when finger == null:
                Begin(new Finger(input.Finger, input.Position));
                break;
            case Kind.Move when finger != null:
                Drag(finger, input.Position);
                break;
            case Kind.Release when finger != null:
                Drag(finger, input.Position);
                Lifted = finger;
                End(finger, true);
                break;
            case Kind.Wheel:
                Node? target = Handler<IPointerWheel>(At(input.Position));
                Tell<IPointerWheel>(target, new Finger(0, input.Position) { Wheel = input.Wheel }, static (handler, e) => handler.OnPointerWheel(e));
                break;
        }
    }

    private void Begin(Finger finger)
    {
        WasPressed = true;
        _fingers.Add(finger);
        Node? hit = At(finger.Position);
        Node? handler = HandlerAt(finger.Position);

        // Beside a small thing, the touch belongs to that thing.
        finger.Hit = handler == HandlerAbove(hit) ? hit : handler;
        finger.Pressed = Handler<IPointerPress>(finger.Hit) ?? Handler<IPointerRelease>(finger.Hit);
        finger.Clicked = Handler<IPointerClick>(finger.Hit);
        finger.Dragged = Handler<IPointerDrag>(finger.Hit, static component => component is not ITouchable { IsTouchable: false });
        _app.Keyboard.FocusByTouch(finger.Hit);
        if (Claim?.Invoke(finger) == true)
        {
            finger.Pressed = finger.Clicked = finger.Dragged = null;
            return;
        }

        Tell<IPointerPress>(finger.Pressed, finger, static (handler, e) => handler.OnPointerPress(e));
    }

    private void Drag(Finger finger, Vector2 position)
    {
        finger.Delta += position - finger.Position;
        finger.Position = position;
        if (finger.IsDragging || finger.Dragged == null || Vector2.Distance(finger.Start, position) < DragStart)
            return;
        finger.IsDragging = true;
        Tell<IPointerDrag>(finger.Dragged, finger, static (handler, e) => handler.OnPointerDragBegin(e));
    }

    private void End(Finger finger, bool isReal)
    {
        _fingers.Remove(finger);
        if (finger.Pressed != null)
            finger.Pressed.PressScale = 1; // As large as it was when it was pressed: a click near its edge counts.
        _app.RefreshDisplay();
        Node? under = isReal ? Meet(finger.Position, finger.IsDragging ? finger.Dragged : null)?.Node : null;

        Tell<IPointerRelease>(finger.Pressed, finger, static (handler, e) => handler.OnPointerRelease(e));
        if (finger.IsDragging)
        {
            if (isReal)
                Tell<IPointerDrop>(Handler<IPointerDrop>(under) ?? DropBeside(finger.Position, finger.Dragged), finger, static (handler, e) => handler.OnPointerDrop(e));
            Tell<IPointerDrag>(finger.Dragged, finger, static (handler, e) => handler.OnPointerDragEnd(e));
        }

        // A click needs its release on the same thing; one that began beside a small thing may end there too.
        bool isClick = isReal && finger.Clicked != null && !(finger.IsDragging && finger.Dragged != finger.Clicked)
            && (Handler<IPointerClick>(under) == finger.Clicked || HandlerAt(finger.Position) == finger.Clicked);
        if (isClick)
            Tell<IPointerClick>(finger.Clicked, finger, static (handler, e) => handler.OnPointerClick(e));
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

    private void Hover()
    {
        Node? now = Position is { } position && !IsDown ? HandlerAt(position) : IsDown ? _hovered : null;
        if (now != null && !IsTouchable(now))
            now = null;
        if (now == _hovered)
            return;
        Node? before = _hovered;
        _hovered = now;
        var finger = new Finger(0, Position ?? default);
        Tell<IPointerHover>(Handler<IPointerHover>(before), finger, static (handler, e) => handler.OnPointerLeave(e));
        Tell<IPointerHover>(Handler<IPointerHover>(now), finger, static (handler, e) => handler.OnPointerEnter(e));
    }

    private void Tell<T>(Node? node, Finger finger, Action<T, Finger> tell) where T : class
    {
        if (node.Alive() is not { } alive)
            return;

        // By index: a handler may change the object's components.
        for (int i = 0; i < alive.Components.Count; i++)
        {
            if (alive.Components[i] is not T handler || alive.Components[i] is { IsAtWork: false })
                continue;
            try
            {
                tell(handler, finger);
            }
            catch (Exception e)
            {
                _app.Report(handler, e);
            }
        }
    }

    private static Node? Handler<T>(Node? hit, Func<Component, bool>? isMeant = null) where T : class
    {
        for (Node? at = hit; at != null; at = at.Parent)
        {
            foreach (Component component in at.ComponentList)
            {
                if (component is T && component.IsAtWork && isMeant?.Invoke(component) != false)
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
                if (component is IPointerPress or IPointerClick or IPointerDrag && component.IsAtWork)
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
            if (component is IPointerPress or IPointerClick or IPointerDrag && component.IsAtWork && component is not ITouchable { IsTouchable: false })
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

    private enum Kind
    {
        Move,
        Press,
        Release,
        Wheel,
        Leave,
        Cancel,
    }

    private readonly record struct Input(Kind Kind, Vector2 Position, int Finger, float Wheel);
}
