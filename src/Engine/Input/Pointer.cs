using System.Numerics;

namespace Engine;

/// <summary>
/// The mouse, or fingers: where they are, and the one way by which touches reach the game. The topmost thing at a point is
/// met; what it doesn't handle goes to the objects above it in the tree. A drag belongs to where it began, a release goes to
/// what was pressed, and a drop arrives before the end of the drag. What a touch means is in Pointer.Aim.cs.
/// </summary>
public sealed partial class Pointer
{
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

    /// <summary>Lets go of an object at a point, as if it had been dragged there.</summary>
    public void Drop(Node dragged, Vector2 point) =>
        Tell<IPointerDrop>(DropTargetAt(point, dragged), new Finger(0, point) { Dragged = dragged }, static (handler, e) => handler.OnPointerDrop(e));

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
            if (alive.Components[i] is not T handler || alive.Components[i] is { IsActive: false })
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
