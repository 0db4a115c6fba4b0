using System.Numerics;

namespace Engine.Tests.Interface;

public sealed class ButtonTests : IDisposable
{
    private readonly Page _page = new();
    private readonly Button _button;
    private readonly List<string> _told = [];

    public ButtonTests()
    {
        _button = _page.Add<Button>(Vector2.Zero, new Vector2(3, 2));
        _button.OnPressed.Add(() => _told.Add("pressed"));
        _button.OnReleased.Add(() => _told.Add("released"));
        _button.OnClick.Add(() => _told.Add("click"));
        _page.App.Clicked += sound => _told.Add(sound + " sound");
        _page.Frames();
    }

    public void Dispose() => _page.Dispose();

    [Fact]
    public void A_click_near_the_edge_counts_though_the_button_gives_way()
    {
        _page.Press(1.49f, 0.99f);
        Assert.True(_button.Node.PressScale < 1);
        _page.Release(1.49f, 0.99f);

        Assert.Equal(["pressed", "released", "click sound", "click"], _told);
        Assert.Equal(1, _button.Node.PressScale);
    }

    [Fact]
    public void Letting_go_beside_it_is_no_click()
    {
        _page.Press(0, 0);
        _page.Move(5, 0);
        _page.Release(5, 0);
        Assert.Equal(["pressed", "released"], _told);
    }

    [Fact]
    public void One_out_of_use_covers_what_lies_under_it_and_looks_so()
    {
        Button above = _page.Add<Button>(Vector2.Zero, new Vector2(3, 2));
        var group = above.Node.Add(new CanvasGroup { Interactable = false });
        _page.Click(0, 0);
        Assert.Empty(_told);
        Assert.True(above.Node.Fade < 1);

        group.Blocks = false;
        _page.Click(0, 0);
        Assert.Contains("click", _told);
    }

    [Fact]
    public void Keys_choose_and_click()
    {
        Button second = _page.Add<Button>(new Vector2(0, -3), new Vector2(3, 2));
        second.Interactable = false;
        Button third = _page.Add<Button>(new Vector2(0, 3), new Vector2(3, 2));
        third.OnClick.Add(() => _told.Add("third"));

        _page.Key(Key.Tab);
        _page.Key(Key.Space);
        _page.Key(Key.Tab);
        _page.Key(Key.Enter);
        Assert.Equal(["click sound", "click", "click sound", "third"], _told);
    }

    [Fact]
    public void A_touch_beside_a_small_thing_finds_it_unless_it_has_no_use_now()
    {
        ScrollView picture = _page.Add<ScrollView>(new Vector2(0, 3), new Vector2(20, 2)); // It can be dragged about wherever one touches it.
        picture.Movement = Movement.Free;
        Button small = _page.Add<Button>(new Vector2(5, 0), Vector2.One, picture.Node);
        bool isOpen = true;
        small.AddUse(() => isOpen, () => _told.Add("small"));

        _page.Click(5.7f, 3);
        Assert.Equal((small.Node, "small"), (_page.App.Pointer.Hovered, _told[^1]));
        isOpen = false;
        _told.Clear();
        _page.Click(5.7f, 3);
        _page.Move(5, 3);
        Assert.Equal<(Node?, int)>((null, 0), (_page.App.Pointer.Hovered, _told.Count));
    }

    [Fact]
    public void What_lies_in_a_thing_that_has_no_use_for_it_is_not_lit()
    {
        Keeper keeper = _page.Add<Keeper>(new Vector2(5, 3), new Vector2(4, 4));
        Button piece = _page.Add<Button>(Vector2.Zero, new Vector2(3, 3), keeper.Node);
        _page.Move(5, 3);
        Assert.Equal(piece.Node, _page.App.Pointer.Hovered);
        keeper.IsDone = true;
        _page.Move(5, 3.1f);
        Assert.Null(_page.App.Pointer.Hovered);
    }

    private sealed class Keeper : Area, ITouchFilter
    {
        public bool IsDone;

        public bool HasUse(Node thing) => !IsDone;
    }
}
