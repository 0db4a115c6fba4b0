using System.Numerics;

namespace Engine.Tests.Interface;

public sealed class ButtonTests : IDisposable
{
    private readonly Page _page = new();
    private readonly Button _button;
    private readonly List<string> _events = [];

    public ButtonTests()
    {
        _button = _page.Add<Button>(Vector2.Zero, new Vector2(3, 2));
        _button.OnPressed.Add(() => _events.Add("pressed"));
        _button.OnReleased.Add(() => _events.Add("released"));
        _button.OnClick.Add(() => _events.Add("click"));
        _page.App.Clicked += sound => _events.Add(sound + " sound");
        _page.Frames();
    }

    public void Dispose() => _page.Dispose();

    [Fact]
    public void A_click_at_the_edge_counts_although_a_pressed_button_shrinks()
    {
        _page.Press(1.49f, 0.99f);
        Assert.True(_button.Node.PressScale < 1);
        _page.Release(1.49f, 0.99f);

        Assert.Equal(["pressed", "released", "click sound", "click"], _events);
        Assert.Equal(1, _button.Node.PressScale);
    }

    [Fact]
    public void A_release_beside_the_button_is_no_click()
    {
        _page.Press(0, 0);
        _page.Move(5, 0);
        _page.Release(5, 0);
        Assert.Equal(["pressed", "released"], _events);
    }

    [Fact]
    public void A_disabled_button_is_paler_and_still_covers_the_button_under_it()
    {
        Button above = _page.Add<Button>(Vector2.Zero, new Vector2(3, 2));
        var group = above.Node.Add(new CanvasGroup { Interactable = false });
        _page.Click(0, 0);
        Assert.Empty(_events);
        Assert.True(above.Node.Fade < 1);

        group.Blocks = false;
        _page.Click(0, 0);
        Assert.Contains("click", _events);
    }

    [Fact]
    public void Tab_selects_the_next_enabled_button_and_Space_or_Enter_clicks_it()
    {
        Button second = _page.Add<Button>(new Vector2(0, -3), new Vector2(3, 2));
        second.Interactable = false;
        Button third = _page.Add<Button>(new Vector2(0, 3), new Vector2(3, 2));
        third.OnClick.Add(() => _events.Add("third"));

        _page.Key(Key.Tab);
        _page.Key(Key.Space);
        _page.Key(Key.Tab);
        _page.Key(Key.Enter);
        Assert.Equal(["click sound", "click", "click sound", "third"], _events);
    }

    [Fact]
    public void Keys_reach_a_button_where_a_camera_shows_it()
    {
        Button aside = _page.Add<Button>(new Vector2(4, 0), new Vector2(1, 1));
        aside.OnClick.Add(() => _events.Add("aside"));
        aside.Node.Scene!.ViewZoom = 2;

        _page.Key(Key.Tab, KeyModifiers.Shift);
        _page.Key(Key.Space);
        Assert.Contains("aside", _events);
    }

    [Fact]
    public void Enter_does_not_click_the_selected_button_under_a_page_that_has_opened_since()
    {
        _page.Key(Key.Tab);
        Button page = _page.Add<Button>(Vector2.Zero, new Vector2(20, 11));
        _page.Key(Key.Enter);
        Assert.Empty(_events);
        page.Node.Hide();
        _page.Key(Key.Enter);
        Assert.Contains("click", _events);
    }

    [Fact]
    public void A_touch_just_beside_a_small_button_counts_only_while_the_button_has_a_use()
    {
        // It takes drags everywhere, and must not hide the small button from touches beside that.
        ScrollView picture = _page.Add<ScrollView>(new Vector2(0, 3), new Vector2(20, 2));
        picture.Movement = Movement.Free;
        Button small = _page.Add<Button>(new Vector2(5, 0), Vector2.One, picture.Node);
        bool isOpen = true;
        small.AddUse(() => isOpen, () => _events.Add("small"));

        _page.Click(5.7f, 3);
        Assert.Equal((small.Node, "small"), (_page.App.Pointer.Hovered, _events[^1]));
        isOpen = false;
        _events.Clear();
        _page.Click(5.7f, 3);
        _page.Move(5, 3);
        Assert.Equal<(Node?, int)>((null, 0), (_page.App.Pointer.Hovered, _events.Count));
    }

    [Fact]
    public void A_button_neither_lights_up_nor_looks_pressed_while_the_touch_filter_around_it_has_no_use_for_it()
    {
        TestFilter filter = _page.Add<TestFilter>(new Vector2(5, 3), new Vector2(4, 4));
        Button piece = _page.Add<Button>(Vector2.Zero, new Vector2(3, 3), filter.Node);
        _page.Move(5, 3);
        Assert.Equal(piece.Node, _page.App.Pointer.Hovered);
        filter.IsDone = true;
        _page.Move(5, 3.1f);
        Assert.Null(_page.App.Pointer.Hovered);

        bool isPressed = false;
        piece.OnPressed.Add(() => isPressed = true);
        _page.Click(5, 3);
        filter.IsDone = false;
        Assert.False(isPressed);
        _page.Click(5, 3);
        Assert.True(isPressed);
    }

    private sealed class TestFilter : Area, ITouchFilter
    {
        public bool IsDone;

        public bool HasUse(Node thing) => !IsDone;
    }
}
