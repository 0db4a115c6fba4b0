using System.Numerics;

namespace Engine.Tests.Interface;

public sealed class LayoutTests : IDisposable
{
    private readonly Page _page = new();

    public void Dispose() => _page.Dispose();

    [Fact]
    public void A_column_stacks_its_visible_children_and_grows_with_them()
    {
        Column column = _page.Add<Column>(Vector2.Zero);
        column.Spacing = 0.5f;
        column.Padding = 1;
        Node first = column.Node.AddChild("first"), second = column.Node.AddChild("second"), hidden = column.Node.AddChild("hidden");
        first.Size = new Vector2(4, 1);
        second.Size = new Vector2(2, 2);
        second.Pivot = Vector2.Zero;
        hidden.Size = new Vector2(9, 9);
        hidden.Hide();
        _page.Frames();

        Assert.Equal(new Vector2(6, 5.5f), column.Node.Size);
        Assert.Equal(new Vector2(0, 1.25f), first.Position);
        Assert.Equal(new Vector2(-1, -1.75f), second.Position);

        first.Hide();
        column.Align = Align.Start;
        _page.Frames();
        Assert.Equal(new Vector2(4, 4), column.Node.Size);
        Assert.Equal(new Vector2(-1, -1), second.Position);
    }

    [Fact]
    public void A_layout_within_a_layout_is_in_place_after_one_refresh()
    {
        Column column = _page.Add<Column>(Vector2.Zero, new Vector2(10, 10));
        column.VerticalAlign = VerticalAlign.Top;
        Row row = _page.Add<Row>(Vector2.Zero, parent: column.Node);
        row.Reversed = true;
        Node left = row.Node.AddChild("a"), right = row.Node.AddChild("b");
        left.Size = right.Size = Vector2.One;
        _page.App.RefreshDisplay();

        Assert.Equal(new Vector2(0.5f, 4.5f), left.WorldPosition);
        Assert.Equal(new Vector2(-0.5f, 4.5f), right.WorldPosition);
    }

    [Fact]
    public void A_grid_begins_a_new_row_when_one_is_full()
    {
        Grid grid = _page.Add<Grid>(Vector2.Zero, new Vector2(5, 1));
        grid.Grow = true;
        grid.Spacing = 1;
        for (int i = 0; i < 5; i++)
            grid.Node.AddChild($"{i}").Size = Vector2.One;
        _page.Frames();

        Assert.Equal(new Vector2(5, 3), grid.Node.Size);
        Assert.Equal(new Vector2(-2, -1), grid.Node.Children[3].Position);
    }
}
