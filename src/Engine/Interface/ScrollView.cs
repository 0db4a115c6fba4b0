using System.Numerics;

namespace Engine;

/// <summary>
/// Shows a part of something larger, which the player drags or moves with the wheel. The view's object needs a size, and usually a <see cref="Mask"/>. If the
/// content has a <see cref="Layout"/>, its beginning is seen first.
/// </summary>
public class ScrollView : Area, IPointerDrag, IPointerWheel, IPointerGround
{
    private const float WheelTime = 0.06f;

    private Node? _content;
    private Action? _setPlaceWhenCreated;
    private Vector2 _draggedTo;
    private Vector2 _wheelDistance;
    private Vector2 _lastPlace = new(float.NaN);
    private bool _isDragged;

    /// <summary>The object that the player moves. If none is set, the first child of the view's object.</summary>
    public Node? Content
    {
        get
        {
            if (!_content.Exists() && Stage != LifeStage.New && Node.Children.Count > 0)
                Content = Node.Children[0];
            return _content.Alive();
        }

        set
        {
            _content = value;
            if (Stage != LifeStage.New)
                BeginList();
        }
    }

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public Movement Movement { get; set; } = Movement.Elastic;

    /// <summary>Whether the content glides on when a drag ends.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>How quickly gliding ends: the part of its speed that is left after a second.</summary>
    public float Slowing { get; set; } = 0.135f;

    /// <summary>How far a notch of the wheel moves the content, in units.</summary>
    public float WheelStep { get; set; } = 1.5f;

    /// <summary>Speed at which the content glides, in units a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Raised when the content has moved, with <see cref="HorizontalPlace"/> and <see cref="VerticalPlace"/>.</summary>
    public SceneEvent<Vector2> OnChanged { get; } = new();

    /// <summary>Which part of the content is seen: 0 is the left end, 1 the right one. Setting it moves the content at once.</summary>
    public float HorizontalPlace
    {
        get => Place().X;
        set => SetPlace(new Vector2(value, 0), Vector2.UnitX);
    }

    /// <summary>Which part of the content is seen: 1 is the top, 0 the bottom. Setting it moves the content at once.</summary>
    public float VerticalPlace
    {
        get => Place().Y;
        set => SetPlace(new Vector2(0, value), Vector2.UnitY);
    }

    /// <summary>How much of the content's height is seen, from 0 to 1.</summary>
    public float VisiblePart => Content != null && Extent.Of(Content) is { } content && content.Size.Y > 0 ? Math.Min(1, View.Size.Y / content.Size.Y) : 1;

    /// <summary>Whether the content is still moving because the player has turned the wheel.</summary>
    protected bool IsMovedByWheel => _wheelDistance != Vector2.Zero;

    private Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    public virtual void OnPointerDragBegin(Finger finger) { }

    /// <summary>Moves the content with the finger. A drag that an object in the view has handed on comes without <see cref="OnPointerDragBegin"/>.</summary>
    public virtual void OnPointerDrag(Finger finger)
    {
        if (Content == null)
            return;
        if (!_isDragged)
            _draggedTo = Content.Position;
        _isDragged = true;
        _wheelDistance = Vector2.Zero;
        _draggedTo += (Node.FromScreenToLocal(finger.Position) - Node.FromScreenToLocal(finger.Position - finger.Delta)) * Axes;

        Vector2 before = Content.Position;
        Vector2 beyond = Beyond(_draggedTo), size = View.Size;
        MoveContent(Movement switch
        {
            Movement.Clamped => _draggedTo - beyond,
            Movement.Elastic => _draggedTo - beyond + new Vector2(ScrollMotion.Stretch(beyond.X, size.X), ScrollMotion.Stretch(beyond.Y, size.Y)),
            _ => _draggedTo,
        });
        if (Time.RealDelta > 0)
            Velocity = Vector2.Lerp(Velocity, (Content.Position - before) / Time.RealDelta, Math.Min(1, Time.RealDelta * 15));
    }

    public virtual void OnPointerDragEnd(Finger finger)
    {
        _isDragged = false;
        if (!Inertia)
            Velocity = Vector2.Zero;
    }

    public virtual void OnPointerWheel(Finger finger)
    {
        float distance = finger.Wheel * 10 * WheelStep;
        _wheelDistance += Vertical ? new Vector2(0, -distance) : new Vector2(distance, 0);
        Velocity = Vector2.Zero;
    }

    /// <summary>Moves the content at once, just so far that an object in it is fully seen.</summary>
    public void Reveal(Node node)
    {
        if (Content == null || Extent.Of(node) is not { } extent || node.Parent == null)
            return;
        Vector2 low = Node.FromWorld(node.Parent.ToWorld(node.Position + new Vector2(extent.Left, extent.Bottom)));
        Vector2 high = Node.FromWorld(node.Parent.ToWorld(node.Position + new Vector2(extent.Right, extent.Top)));
        Extent view = View;
        Vector2 below = Vector2.Max(Vector2.Zero, new Vector2(view.Left, view.Bottom) - low); // How far the object lies out of sight to the left and below.
        Vector2 above = Vector2.Max(Vector2.Zero, high - new Vector2(view.Right, view.Top));
        Vector2 to = Content.Position + (below - above) * Axes;
        Velocity = _wheelDistance = Vector2.Zero;
        MoveContent(to - Beyond(to));
    }

    /// <summary>Moves the content. All movements, by the player and by gliding, go through this method. It sets no limits: its callers do.</summary>
    /// <param name="position">The new <see cref="Node.Position"/> of <see cref="Content"/>.</param>
    protected virtual void MoveContent(Vector2 position) => Content!.Position = position;

    protected internal override void Created()
    {
        BeginList();
        _setPlaceWhenCreated?.Invoke();
        _setPlaceWhenCreated = null;
    }

    protected internal override void EachFrameLate()
    {
        if (Content == null)
            return;
        if (!_isDragged)
            Glide(Time.RealDelta);
        if (!OnChanged.HasListeners)
            return;
        Vector2 place = Place();
        if (place == _lastPlace)
            return;
        bool isFirst = float.IsNaN(_lastPlace.X);
        _lastPlace = place;
        if (!isFirst)
            OnChanged.Raise(place);
    }

    protected internal override void Disabled()
    {
        _isDragged = false;
        _wheelDistance = Velocity = Vector2.Zero;
    }

    /// <summary>
    /// How far the content would lie beyond its ends at a position, in units. Subtract this from the position, and no gap is left between the content's end and
    /// the edge of the view. 0 if there is no gap, or if <see cref="Movement"/> sets no ends.
    /// </summary>
    /// <param name="position">A <see cref="Node.Position"/> for <see cref="Content"/>.</param>
    protected Vector2 Beyond(Vector2 position)
    {
        if (Movement == Movement.Free || Extent.Of(Content!) is not { } content)
            return Vector2.Zero;
        Extent view = View;
        return Axes * new Vector2(
            ScrollMotion.Gap(position.X + content.Left - view.Left, position.X + content.Right - view.Right, false),
            ScrollMotion.Gap(position.Y + content.Bottom - view.Bottom, position.Y + content.Top - view.Top, true));
    }

    private Extent View => Extent.From(Bounds);

    /// <summary>
    /// If the content has a <see cref="Layout"/>, scrolls to its beginning, and sets its pivot there, so that it can grow without moving what is seen.
    /// </summary>
    private void BeginList()
    {
        if (_content?.Get<Layout>() is not { } list)
            return;
        list.Arrange();
        _content.Pivot = new Vector2(Horizontal ? 0 : 0.5f, Vertical ? 1 : 0.5f);
        Extent view = View;
        _content.Position = new Vector2(view.Left, view.Bottom) + view.Size * _content.Pivot;
    }

    private void Glide(float seconds)
    {
        if (Content!.App.Pointer.Fingers.Count > 0 && IsHeld())
            Velocity = _wheelDistance = Vector2.Zero;

        Vector2 position = Content.Position, velocity = Velocity * Axes;
        if (_wheelDistance != Vector2.Zero)
        {
            Vector2 step = _wheelDistance.Length() < 0.01f ? _wheelDistance : _wheelDistance * (1 - MathF.Exp(-seconds / WheelTime));
            _wheelDistance -= step;
            position += step;
            position -= Beyond(position);
        }

        Vector2 beyond = Beyond(position);
        (position.X, velocity.X) = Glide(position.X, velocity.X, beyond.X, seconds);
        (position.Y, velocity.Y) = Glide(position.Y, velocity.Y, beyond.Y, seconds);
        if (Movement == Movement.Clamped && Beyond(position) is var gap && gap != Vector2.Zero)
        {
            position -= gap;
            velocity = Vector2.Zero;
        }

        Velocity = velocity;
        if (position != Content.Position)
            MoveContent(position);
    }

    private (float Position, float Velocity) Glide(float position, float velocity, float beyond, float seconds) => beyond == 0 || Movement == Movement.Clamped
        ? ScrollMotion.Glide(position, velocity, Slowing, seconds)
        : ScrollMotion.SpringBack(position, velocity, beyond, seconds);

    /// <summary>Whether a finger is held on the view. That stops the gliding, even if the finger is on a button.</summary>
    private bool IsHeld()
    {
        IReadOnlyList<Finger> fingers = App.Pointer.Fingers;
        for (int i = 0; i < fingers.Count; i++)
        {
            if (fingers[i].Dragged == Node)
                return true;
        }

        return false;
    }

    private Vector2 Place()
    {
        if (Content == null || Extent.Of(Content) is not { } content)
            return Vector2.UnitY;
        Extent view = View;
        Vector2 hidden = content.Size - view.Size;
        return new Vector2(
            hidden.X <= 0.001f ? 0 : (view.Left - content.Left - Content.Position.X) / hidden.X,
            hidden.Y <= 0.001f ? 1 : (view.Bottom - content.Bottom - Content.Position.Y) / hidden.Y);
    }

    private void SetPlace(Vector2 place, Vector2 axis)
    {
        if (Stage == LifeStage.New)
            _setPlaceWhenCreated += () => SetPlace(place, axis);
        if (Content == null || Stage == LifeStage.New)
            return;
        Content.Get<Layout>()?.Arrange();
        if (Extent.Of(Content) is not { } content)
            return;
        Extent view = View;
        Vector2 hidden = Vector2.Max(Vector2.Zero, content.Size - view.Size);
        Vector2 to = new Vector2(view.Left - content.Left, view.Bottom - content.Bottom) - hidden * place;
        Velocity = _wheelDistance = Vector2.Zero;
        to = Content.Position * (Vector2.One - axis) + to * axis;
        MoveContent(to - Beyond(to) * axis);
    }
}

public enum Movement
{
    /// <summary>The content stops at its ends.</summary>
    Clamped,

    /// <summary>The content can be pulled beyond its ends, and comes back.</summary>
    Elastic,

    /// <summary>The content can be moved without limit, even out of sight.</summary>
    Free,
}
