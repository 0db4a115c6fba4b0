using System.Numerics;

namespace Engine.Tests.Interface;

/// <summary>Sliders, toggles and drop-downs.</summary>
public sealed class SettingsTests : IDisposable
{
    private readonly Page _page = new();

    public void Dispose() => _page.Dispose();

    [Fact]
    public void A_slider_follows_the_finger_and_the_keys()
    {
        Slider slider = _page.Add<Slider>(Vector2.Zero, new Vector2(10, 0.5f));
        List<float> told = [];
        slider.OnChanged.Add(told.Add);
        _page.Frames();

        _page.Press(0, 0);
        Assert.Equal(0.5f, slider.Value);
        _page.Move(2.5f, 3);
        Assert.Equal(0.75f, slider.Value);
        _page.Release(50, 0);
        Assert.Equal([0.5f, 0.75f, 1], told);

        slider.Max = 10;
        slider.Whole = true;
        slider.SetQuietly(4.4f);
        _page.Key(Key.Tab);
        _page.Key(Key.Right);
        Assert.Equal(5, slider.Value);
        Assert.Equal(4, told.Count);
    }

    [Fact]
    public void A_slider_takes_value_and_limits_in_any_order()
    {
        var slider = new Slider { Value = 7, Max = 5, Min = 2 };
        Assert.Equal(5, slider.Value);
        slider.Max = 10;
        Assert.Equal(7, slider.Value);
    }

    [Fact]
    public void Only_one_toggle_of_a_group_is_on()
    {
        Toggle first = _page.Add<Toggle>(new Vector2(-3, 0), Vector2.One), second = _page.Add<Toggle>(new Vector2(3, 0), Vector2.One);
        Toggle alone = _page.Add<Toggle>(Vector2.Zero, Vector2.One);
        first.Group = second.Group = "tabs";
        first.SetQuietly(true);
        List<string> told = [];
        first.OnChanged.Add(on => told.Add($"first {on}"));
        second.OnChanged.Add(on => told.Add($"second {on}"));

        _page.Click(3, 0);
        _page.Click(3, 0);
        _page.Click(0, 0);
        _page.Click(0, 0);
        Assert.Equal((false, true, false), (first.On, second.On, alone.On));
        Assert.Equal(["first False", "second True"], told);
    }

    [Fact]
    public void Enter_does_not_open_a_drop_down_that_a_page_covers()
    {
        DropDown choice = _page.Add<DropDown>(Vector2.Zero, new Vector2(4, 1));
        _page.Key(Key.Tab);
        Button page = _page.Add<Button>(Vector2.Zero, new Vector2(20, 11));
        _page.Key(Key.Enter);
        Assert.False(choice.IsOpen);
        page.Node.Hide();
        _page.Key(Key.Enter);
        Assert.True(choice.IsOpen);
    }

    [Fact]
    public void Escape_closes_only_the_list_of_a_drop_down_after_it_was_scrolled()
    {
        DropDown choice = _page.Add<DropDown>(Vector2.Zero, new Vector2(4, 1));
        choice.Options.AddRange(Enumerable.Range(0, 30).Select(number => new DropDownOption { Text = $"{number}" }));
        _page.Click(0, 0);
        _page.Press(0, 2);
        _page.Move(0, 4);
        _page.Release(0, 4);
        Assert.True(choice.IsOpen);
        _page.Key(Key.Escape);
        Assert.Equal((false, false), (choice.IsOpen, _page.App.Keyboard.WasBackPressed));
    }

    [Fact]
    public void An_option_of_a_drop_down_is_chosen_by_touch_or_keys()
    {
        DropDown choice = _page.Add<DropDown>(Vector2.Zero, new Vector2(4, 1));
        Button under = _page.Add<Button>(new Vector2(0, -2.5f), new Vector2(4, 1));
        under.OnClick.Add(() => Assert.Fail("the open list covers it"));
        choice.Options.AddRange(new[] { "old", "new", "hard" }.Select(text => new DropDownOption { Text = text }));
        choice.SetQuietly(0);

        _page.Click(0, 0);
        Assert.True(choice.IsOpen);
        _page.Click(0, -2.5f);
        Assert.Equal((1, "new", false), (choice.Value, choice.Label!.Text, choice.IsOpen));

        _page.Click(0, 0);
        _page.Click(8, 4);
        Assert.Equal((1, false), (choice.Value, choice.IsOpen));

        _page.Key(Key.Tab);
        _page.Key(Key.Enter);
        _page.Key(Key.Down);
        _page.Key(Key.Enter);
        Assert.Equal((2, false), (choice.Value, choice.IsOpen));

        _page.Click(0, 0);
        _page.Key(Key.Up);
        _page.Key(Key.Enter);
        Assert.Equal((1, false), (choice.Value, choice.IsOpen));
    }
}
