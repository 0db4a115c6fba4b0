using System.Numerics;

namespace Engine;

/// <summary>
/// Knows where the mouse and the fingers are, and sends touches to the components that handle them. A touch goes to the topmost object
/// at its point, to the nearest parent that handles it, or to a small object just beside the point. Drags and releases go to the object on which the touch
/// began. A drop comes before the end of its drag. A touch belongs to what the player saw: if it comes too early for that, it can be repeated
/// (<see cref="EarlyTouches"/>), and if it comes too late, it does nothing else (<see cref="LateTouches"/>).
/// </summary>
public sealed partial class Pointer
{
    private const double DoubleClickSeconds = 0.4; // From press to press.

    private readonly App _app;
    private readonly List<Input> _inputs = [];
    private readonly List<Finger> _fingers = [];
    private Node? _hovered;
    private (double Time, Vector2 Position, Node? Target) _lastPress = (double.NegativeInfinity, default, null);
    private bool _ignoresSecondClick; // Since the last press.

    internal Pointer(App app) => _app = app;

    /// <summary>
    /// Where the mouse is, or the finger that moved last, in units from the middle of the screen like <see cref="Finger.Start"/>. Null after
    /// <see cref="Leave"/>.
    /// </summary>
    public Vector2? Position { get; private set; }

    /// <summary>The fingers that are down now; the mouse counts as one while a button is pressed.</summary>
    public IReadOnlyList<Finger> Fingers => _fingers;

    public bool IsDown => _fingers.Count > 0;

    /// <summary>Whether a touch began since the last frame.</summary>
    public bool WasPressed { get; private set; }

    /// <summary>
    /// The last finger that was lifted since the last frame, or null. A tap between two frames is seen only here, not in <see cref="Fingers"/>.
    /// </summary>
    public Finger? Lifted { get; private set; }

    public bool WasReleased => Lifted != null;

    /// <summary>How far a finger must move before it drags, in units, of which a landscape screen is 20 wide.</summary>
    public float DragStart { get; set; } = 0.15f;

    /// <summary>
    /// Called when a touch begins, before any component gets the press, but after the keyboard's focus has changed. If it returns true, no component gets the
    /// press, the click or the drag.
    /// </summary>
    public Func<Finger, bool>? Claim { get; set; }

    /// <summary>
    /// Raised when a touch is about to begin, before it is known what it meets, but not for the second click of a double click. A handler can end an animation
    /// at once. If that moves or hides anything, it has to call <see cref="App.RefreshDisplay"/>.
    /// </summary>
    public event Action? Pressing;

    /// <summary>
    /// The object under the pointer that would react to a press, click or drag, or null. The cursor and glows show it. During a touch, no other object
    /// takes its place.
    /// </summary>
    public Node? Hovered => _hovered.Alive();

    public void Move(Vector2 position, int finger = 0) => _inputs.Add(new Input(Kind.Move, position, finger, 0));

    public void Press(Vector2 position, int finger = 0) => _inputs.Add(new Input(Kind.Press, position, finger, 0));

    public void Release(Vector2 position, int finger = 0) => _inputs.Add(new Input(Kind.Release, position, finger, 0));

    /// <param name="notches">How far the wheel was turned, in notches; positive is up.</param>
    public void Wheel(Vector2 position, float notches) => _inputs.Add(new Input(Kind.Wheel, position, 0, notches * 0.1f));

    /// <summary>Clears <see cref="Position"/>. Called when the mouse has left the window.</summary>
    public void Leave() => _inputs.Add(new Input(Kind.Leave, default, 0, 0));

    /// <summary>
    /// Ends all touches without a click or a drop; releases and ends of drags are still reported. Called, for example, when the window loses the focus: while
    /// it has none, the game may not be told when a finger is lifted.
    /// </summary>
    public void Cancel() => _inputs.Add(new Input(Kind.Cancel, default, 0, 0));

    /// <summary>
    /// Ends the touches on objects that others cover by now, as <see cref="Cancel"/> does with all. Called when a page opens, because nothing behind that may
    /// react when the finger is lifted.
    /// </summary>
    public void CancelCovered() => _inputs.Add(new Input(Kind.CancelCovered, default, 0, 0));

    /// <summary>
    /// If the last click turns out to be the first of a double click, the second one does nothing. Called by objects that would undo or repeat by it what the
    /// first one has done. If another object lies there by then, such as a button of a page that has opened, no call is needed: it never gets that click.
    /// </summary>
    public void IgnoreSecondClick() => _ignoresSecondClick = true;

    /// <summary>
    /// Lets the next click count even if it comes so soon that it could be the second one of a double click. A dialogue calls this, because players click
    /// through it quickly, and its last line has a button of its own.
    /// </summary>
    public void AcceptSecondClick() => _lastPress.Time = double.NegativeInfinity;

    /// <summary>
    /// Taps where the pointer is, for the player, whose own tap there came too early. This is never taken for the second click of a double click.
    /// </summary>
    public void RepeatTap()
    {
        if (Position is not { } place)
            return;
        AcceptSecondClick();
        Press(place);
        Release(place);
    }

    /// <summary>
    /// Whether a press at a point would do nothing now, because it is the second click of a double click: another object lies there than the one that got the
    /// first, or <see cref="IgnoreSecondClick"/> was called.
    /// </summary>
    internal bool IsSecondClick(Vector2 position) =>
        IsDoubleClick(position) && (_ignoresSecondClick || (_lastPress.Target is { } first && HandlerAt(position) != first));

    private bool IsDoubleClick(Vector2 position) =>
        _app.Time.RealNow < _lastPress.Time + DoubleClickSeconds && Vector2.Distance(position, _lastPress.Position) < DragStart;

    /// <summary>
    /// Calls the <see cref="IPointerDrop"/> at a point on the screen, in units from its middle, as if the player had dragged an object there. The object itself
    /// isn't moved.
    /// </summary>
    public void Drop(Node dragged, Vector2 point) =>
        Send<IPointerDrop>(DropTargetAt(point, dragged), new Finger(0, point) { Dragged = dragged }, static (handler, e) => handler.OnPointerDrop(e));

    internal void Advance()
    {
        WasPressed = false;
        Lifted = null;
        if (_inputs.Count > 0 || _hovered != null)
            _app.RefreshDisplay();
        for (int i = 0; i < _inputs.Count; i++)
        {
            if (i > 0 && _inputs[i].Kind == Kind.Press)
                _app.RefreshDisplay(); // The touch before this one may have opened a page, which is then on top.
            Handle(_inputs[i]);
        }

        _inputs.Clear();

        // While a finger is held, its drag reports every frame, moved or not.
        for (int i = _fingers.Count - 1; i >= 0; i--)
        {
            Finger finger = _fingers[i];
            if (finger.IsDragging)
                Send<IPointerDrag>(finger.Dragged, finger, static (handler, e) => handler.OnPointerDrag(e));
            finger.Delta = Vector2.Zero;
        }

        Hover();
        RepeatEarlyTouch();
    }

    private void Handle(Input input)
    {
        if (input.Kind == Kind.Leave)
        {
            Position = null;
            return;
        }

        if (input.Kind is Kind.Cancel or Kind.CancelCovered)
        {
            _app.RefreshDisplay();
            for (int i = _fingers.Count - 1; i >= 0; i--)
            {
                if (input.Kind == Kind.Cancel || IsCovered(_fingers[i]))
                    End(_fingers[i], false);
            }

            return;
        }

        Position = input.Position;
        Finger? finger = _fingers.Find(finger => finger.Id == input.Finger);
        switch (input.Kind)
        {
            case Kind.Press when finger == null && !IsSecondClick(input.Position):
                if (!IsDoubleClick(input.Position))
                    Pressing?.Invoke();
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
                Send<IPointerWheel>(target, new Finger(0, input.Position) { Wheel = input.Wheel }, static (handler, e) => handler.OnPointerWheel(e));
                break;
        }
    }

    private void Begin(Finger finger)
    {
        WasPressed = true;
        _early = null;
        int blockersBefore = Blockers.Count;
        _fingers.Add(finger);
        Node? hit = At(finger.Position);
        Node? handler = HandlerAt(finger.Position);

        // If the touch is meant for a small object beside it, that object counts as hit.
        finger.Hit = handler == HandlerAbove(hit) ? hit : handler;

        // A click that comes too late can be the first of a double click, but not one on a disabled button.
        Node? clicked = finger.Hit?.Get<LateTouches>() != null ? finger.Hit : handler?.Get<Widget>() is { IsUsable: false } ? null : handler;
        (_lastPress, _ignoresSecondClick) = ((_app.Time.RealNow, finger.Start, clicked), false);
        finger.Pressed = Handler<IPointerPress>(finger.Hit) ?? Handler<IPointerRelease>(finger.Hit);
        finger.Clicked = Handler<IPointerClick>(finger.Hit);
        finger.Dragged = HandlerAbove(finger.Hit,
            static component => component is IPointerDrag and not ITouchable { IsTouchable: false } && component.IsActive);
        _app.Keyboard.FocusByTouch(finger.Hit);
        if (Claim?.Invoke(finger) == true)
            finger.Pressed = finger.Clicked = finger.Dragged = null;
        else
            Send<IPointerPress>(finger.Pressed, finger, static (handler, e) => handler.OnPointerPress(e));
        finger.HasBlockedTouches = Blockers.Count > blockersBefore;
    }

    private void Drag(Finger finger, Vector2 position)
    {
        finger.Delta += position - finger.Position;
        finger.Position = position;
        if (finger.IsDragging || Vector2.Distance(finger.Start, position) < DragStart)
            return;
        if (finger.Dragged != null)
        {
            finger.IsDragging = true;
            Send<IPointerDrag>(finger.Dragged, finger, static (handler, e) => handler.OnPointerDragBegin(e));
        }
        else if (IsPull(finger))
        {
            finger.IsDragging = true; // So that no second click follows when the finger is lifted.
            Send<IPointerClick>(finger.Clicked, finger, static (handler, e) => handler.OnPointerClick(e));
        }
    }

    private void End(Finger finger, bool isReal)
    {
        _fingers.Remove(finger);
        if (Vector2.Distance(finger.Start, finger.Position) >= DragStart)
            _lastPress.Time = double.NegativeInfinity; // A swipe is no first click of a double click.
        if (finger.Pressed != null)
            finger.Pressed.PressScale = 1; // Back to the size that it had when it was pressed, so that a click near its edge still counts.
        _app.RefreshDisplay();
        Node? under = isReal ? AreaAt(finger.Position, finger.IsDragging ? finger.Dragged : null)?.Node : null;

        Send<IPointerRelease>(finger.Pressed, finger, static (handler, e) => handler.OnPointerRelease(e));
        if (finger.IsDragging)
        {
            if (isReal)
            {
                Node? target = Handler<IPointerDrop>(under) ?? DropBeside(finger.Position, finger.Dragged);
                Send<IPointerDrop>(target, finger, static (handler, e) => handler.OnPointerDrop(e));
            }

            Send<IPointerDrag>(finger.Dragged, finger, static (handler, e) => handler.OnPointerDragEnd(e));
        }

        // A click must end on the object where it began, or just beside it if the object is small.
        bool isClick = isReal && finger.Clicked != null && !(finger.IsDragging && finger.Dragged != finger.Clicked)
            && (Handler<IPointerClick>(under) == finger.Clicked || HandlerAt(finger.Position) == finger.Clicked || HasMovedOn(finger));
        EarlyTouches? layer = !isReal || finger.IsDragging || finger.HasBlockedTouches ? null : finger.Hit?.Get<EarlyTouches>() ?? under?.Get<EarlyTouches>();
        if (layer == null)
            _lastTouch = (finger.Hit, finger is { IsDragging: true, Dragged: not null } ? null : finger.Position);
        if (isClick)
            Send<IPointerClick>(finger.Clicked, finger, static (handler, e) => handler.OnPointerClick(e));
        else if (layer != null)
            KeepEarlyTap(finger, layer);
    }

    /// <summary>
    /// Whether a moving finger pulls a button that can be pulled. False for two fingers, which zoom, and if something has covered the button since the press.
    /// </summary>
    private bool IsPull(Finger finger) =>
        _fingers.Count == 1 && finger.Clicked is { } clicked && clicked.Get<Button>() is { CanBePulled: true } && PointOn(clicked) != null;

    /// <summary>
    /// Whether a touch counts as a click although its object isn't below the finger any more: the finger has stayed where it was, but the object has moved on, or
    /// another one passes over it.
    /// </summary>
    private bool HasMovedOn(Finger finger) => Vector2.Distance(finger.Start, finger.Position) < DragStart
        && finger.Clicked is { } clicked && clicked.FindAbove<ITouchFilter>() is { IsMoving: true } && PointOn(clicked) != null;

    private void Hover()
    {
        Node? now = IsDown ? _hovered : Position is { } position ? HandlerAt(position) : null;
        if (now != null && (!IsTouchable(now) || now.Get<Widget>() is { MustBeFound: true }))
            now = null;
        if (now == _hovered)
            return;
        Node? before = _hovered;
        _hovered = now;
        var finger = new Finger(0, Position ?? default);
        Send<IPointerHover>(Handler<IPointerHover>(before), finger, static (handler, e) => handler.OnPointerLeave(e));
        Send<IPointerHover>(Handler<IPointerHover>(now), finger, static (handler, e) => handler.OnPointerEnter(e));
    }

    private void Send<T>(Node? node, Finger finger, Action<T, Finger> call) where T : class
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
                call(handler, finger);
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
        CancelCovered,
    }

    private readonly record struct Input(Kind Kind, Vector2 Position, int Finger, float Wheel);
}
