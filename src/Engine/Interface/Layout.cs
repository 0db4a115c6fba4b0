using System.Numerics;

namespace Engine;

/// <summary>
/// Places the objects in it beside each other. It does so whenever something is drawn or touched, so nothing has to be told
/// of a change. An object without a size grows with what is in it.
/// </summary>
public abstract class Layout : Component
{
    private readonly List<(Node Node, Extent Extent)> _items = [];
    private Vector2? _grownTo;

    /// <summary>Between objects, in units.</summary>
    public float Spacing { get; set; }

    /// <summary>Kept free along its edges, in units.</summary>
    public float Padding { get; set; }

    public Align Align { get; set; } = Align.Middle;
    public VerticalAlign VerticalAlign { get; set; } = VerticalAlign.Middle;

    /// <summary>The last object comes first.</summary>
    public bool Reversed { get; set; }

    /// <summary>Takes its length from what is in it, as the list in a scroll view does. Its width stays as its object has it.</summary>
    public bool Grow { get; set; }

    internal bool IsInLayout => Node.Parent?.Get<Layout>() is { IsActive: true };

    /// <summary>Puts everything in its place now. It happens by itself before the next picture.</summary>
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
        Place(_items, corner + new Vector2(Padding + Across(free.X), -Padding - Down(free.Y)), content - new Vector2(Padding * 2));
    }

    /// <summary>The room that all of them take together.</summary>
    private protected abstract Vector2 Measure(List<(Node Node, Extent Extent)> items, float width);

    /// <param name="corner">The upper left one of the room that was measured.</param>
    private protected abstract void Place(List<(Node Node, Extent Extent)> items, Vector2 corner, Vector2 room);

    private protected virtual Vector2 Grown(Vector2 room, Vector2 content) => room with { Y = content.Y };

    /// <summary>How far from the beginning a thing lies that is smaller than its room.</summary>
    private protected float Across(float left)
    {
        Align align = App.Texts is { IsRightToLeft: true } ? (Align)(2 - (int)Align) : Align;
        return left * (int)align / 2;
    }

    private protected float Down(float left) => left * (int)VerticalAlign / 2;

    /// <summary>Puts a thing into a cell, of which the upper left corner is given.</summary>
    private protected void Put((Node Node, Extent Extent) item, Vector2 corner, Vector2 cell)
    {
        Vector2 free = cell - item.Extent.Size;
        item.Node.Position = new Vector2(corner.X + Across(free.X) - item.Extent.Left, corner.Y - Down(free.Y) - item.Extent.Top);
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
