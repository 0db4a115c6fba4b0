using System.Numerics;

namespace Engine.Tests.Interface;

public sealed class ScrollViewTests : IDisposable
{
    private readonly Page _page = new();
    private readonly ScrollView _view;
    private readonly List<string> _clicked = [];

    /// <summary>Makes a list of ten buttons, each one unit high, in a view that shows four of them.</summary>
    public ScrollViewTests()
    {
        _view = _page.Add<ScrollView>(Vector2.Zero, new Vector2(4, 4));
        _view.Node.Add<Mask>();
        Column list = _page.Add<Column>(Vector2.Zero, parent: _view.Node);
        for (int i = 0; i < 10; i++)
        {
            string name = $"{i}";
            _page.Add<Button>(Vector2.Zero, new Vector2(4, 1), list.Node).OnClick.Add(() => _clicked.Add(name));
        }

        _page.Frames(2);
    }

    public void Dispose() => _page.Dispose();

    [Fact]
    public void A_list_begins_at_its_top_and_stays_there_while_it_grows()
    {
        Assert.Equal(1, _view.VerticalPlace, 3);
        _page.Add<Button>(Vector2.Zero, new Vector2(4, 1), _view.Content);
        _page.Frames();
        _page.Click(0, 1.5f);
        Assert.Equal(["0"], _clicked);
    }

    [Fact]
    public void A_drag_scrolls_without_a_click_and_the_list_springs_back_from_beyond_its_end()
    {
        _page.Press(0, -1.5f);
        _page.Move(0, 0);
        _page.Move(0, 1.5f);
        Assert.Equal(0.5f, _view.VerticalPlace, 2);
        _page.Release(0, 1.5f);
        Assert.True(_view.Velocity.Y > 0);
        _page.Frames(5);
        Assert.True(_view.VerticalPlace < 0.49f);

        _page.Press(0, 1);
        _page.Move(0, -9);
        Assert.True(_view.VerticalPlace > 1);
        _page.Release(0, -9);
        _page.Frames(60);
        Assert.Equal(1, _view.VerticalPlace, 3);
        Assert.Empty(_clicked);
    }

    [Fact]
    public void A_row_can_hand_its_drag_over_to_the_view()
    {
        Node row = _view.Content!.Children[2];
        row.Add(new DragForwarder { To = _view.Node });
        _page.Press(0, -0.5f);
        _page.Move(0, 0);
        _page.Move(0, 1);
        Assert.True(_view.VerticalPlace < 0.9f);
        _page.Release(0, 1);
    }

    [Fact]
    public void The_mouse_wheel_scrolls_to_the_end_and_no_further()
    {
        _view.VerticalPlace = 0.5f;
        Assert.Equal(0.5f, _view.VerticalPlace, 3);
        _page.App.Pointer.Wheel(Vector2.Zero, -1);
        _page.Frames(60);
        Assert.Equal(0.25f, _view.VerticalPlace, 2);
        _page.App.Pointer.Wheel(Vector2.Zero, -9);
        _page.Frames(60);
        Assert.Equal(0, _view.VerticalPlace, 3);
    }

    [Fact]
    public void Tab_scrolls_to_the_selected_row()
    {
        for (int i = 0; i < 7; i++)
            _page.Key(Key.Tab);
        Assert.Equal(0.5f, _view.VerticalPlace, 2);
        _page.Click(0, -1.5f);
        Assert.Equal(["6"], _clicked);
    }

    /// <summary>Hands every drag over to another object.</summary>
    private sealed class DragForwarder : Component, IPointerDrag
    {
        public required Node To { get; init; }

        public void OnPointerDragBegin(Finger finger) => finger.Dragged = To;

        public void OnPointerDrag(Finger finger) => Assert.Fail("it was given away");

        public void OnPointerDragEnd(Finger finger) => Assert.Fail("it was given away");
    }
}
