using System.Numerics;

namespace Engine;

/// <summary>
/// Places the child objects of its object, each time before something is drawn or touched. So a layout needn't be told of changes. Hidden objects take no
/// room. If the layout's object has no size, it becomes as large as its content.
/// </summary>
public abstract class Layout : Component
{
    private readonly List<(Node Node, Extent Extent)> _items = [];
    private Vector2? _grownTo;

    /// <summary>Distance between objects, in the units of their positions.</summary>
    public float Spacing { get; set; }

    /// <summary>Empty margin along the edges, in units.</summary>
    public float Padding { get; set; }

    public Align Align { get; set; } = Align.Middle;
    public VerticalAlign VerticalAlign { get; set; } = VerticalAlign.Middle;

    /// <summary>Whether the child objects are placed in reverse order.</summary>
    public bool Reversed { get; set; }

    /// <summary>
    /// For an object with a size: whether it becomes as long as its content, as a list in a scroll view must. A row changes its width, other layouts their
    /// height.
    /// </summary>
    public bool Grow { get; set; }

    /// <summary>Whether another layout places this one's object. That layout also updates this one.</summary>
    internal bool IsInLayout => Node.Parent?.Get<Layout>() is { IsActive: true };

    /// <summary>Places the child objects now. Only needed if their new positions are used at once.</summary>
    public void Arrange()
    {
        bool isFree = Node.Size == null || Node.Size == _grownTo;
        Vector2 room = isFree ? Vector2.Zero : Node.Size!.Value;
        Collect(Math.Max(0, room.X - Padding * 2));

        Vector2 content = Measure(_items, room.X - Padding * 2) + new Vector2(Padding * 2);
        if (isFree)
            Node.Size = _grownTo = content;
        else if (Grow)
            Node.Size = Grown(room, content);

        Vector2 size = Node.Size!.Value;
        Vector2 free = size - content;
        var corner = new Vector2(-size.X * Node.Pivot.X, size.Y * (1 - Node.Pivot.Y));
        Place(_items, corner + new Vector2(Padding + OffsetX(free.X), -Padding - OffsetY(free.Y)), content - new Vector2(Padding * 2));
    }

    /// <summary>The size that all objects take together with the distances between them, in units.</summary>
    /// <param name="width">Space for the objects, in units; not above 0 if there is no limit.</param>
    private protected abstract Vector2 Measure(List<(Node Node, Extent Extent)> items, float width);

    /// <summary>Places the objects in the area that was measured.</summary>
    /// <param name="corner">Upper left corner of the area, in units relative to the layout's object.</param>
    /// <param name="room">Size of the area.</param>
    private protected abstract void Place(List<(Node Node, Extent Extent)> items, Vector2 corner, Vector2 room);

    private protected virtual Vector2 Grown(Vector2 room, Vector2 content) => room with { Y = content.Y };

    /// <summary>How far <see cref="Align"/> moves an object to the right in a space that is wider than the object.</summary>
    /// <param name="free">By how much the space is wider.</param>
    private protected float OffsetX(float free)
    {
        Align align = App.Texts is { IsRightToLeft: true } ? (Align)(2 - (int)Align) : Align;
        return free * (int)align / 2;
    }

    private protected float OffsetY(float free) => free * (int)VerticalAlign / 2;

    /// <summary>Places an object in a cell, as <see cref="Align"/> and <see cref="VerticalAlign"/> say.</summary>
    /// <param name="corner">Upper left corner of the cell, in units relative to the layout's object.</param>
    /// <param name="cell">Size of the cell.</param>
    private protected void Put((Node Node, Extent Extent) item, Vector2 corner, Vector2 cell)
    {
        Vector2 free = cell - item.Extent.Size;
        item.Node.Position = new Vector2(corner.X + OffsetX(free.X) - item.Extent.Left, corner.Y - OffsetY(free.Y) - item.Extent.Top);
    }

    protected internal override void Enabled() => App.Layouts.Add(this);

    protected internal override void Disabled() => App.Layouts.Remove(this);

    private void Collect(float width)
    {
        _items.Clear();
        IReadOnlyList<Node> children = Node.Children;
        for (int i = 0; i < children.Count; i++)
        {
            Node child = children[Reversed ? children.Count - 1 - i : i];
            if (!child.IsOn || child.IsDestroyed)
                continue;
            if (child.Get<Layout>() is { IsOn: true } inner)
                inner.Arrange();
            if (this is Column && child.Size == null && child.Get<Label>() is { } label)
                label.MaxWidth = width;
            if (Extent.Of(child) is { } extent)
                _items.Add((child, extent));
        }
    }
}
