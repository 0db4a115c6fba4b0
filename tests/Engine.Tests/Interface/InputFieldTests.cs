using System.Numerics;

namespace Engine.Tests.Interface;

public sealed class InputFieldTests : IDisposable
{
    private readonly Page _page = new();
    private readonly InputField _field;
    private readonly List<string> _events = [];

    public InputFieldTests()
    {
        _field = _page.Add<InputField>(Vector2.Zero, new Vector2(6, 1));
        _field.OnChanged.Add(text => _events.Add(text));
        _field.OnSubmit.Add(text => _events.Add("submit " + text));
        _page.Click(0, 0);
    }

    public void Dispose() => _page.Dispose();

    [Fact]
    public void Typed_text_goes_in_at_the_caret_or_replaces_the_selection()
    {
        _page.Type("Captain Stint");
        _page.Key(Key.Left, KeyModifiers.Control);
        _page.Key(Key.Backspace);
        _page.Type(", dear ");
        _page.Key(Key.End, KeyModifiers.Shift);
        _page.Type("Béa👩‍🚀!");
        _page.Key(Key.Backspace);
        _page.Key(Key.Backspace);
        _page.Key(Key.Enter);
        Assert.Equal("submit Captain, dear Béa", _events[^1]);

        _page.Key(Key.Escape);
        _page.Type("x");
        Assert.Equal("Captain, dear Béa", _field.Text);
        Assert.False(_page.App.Keyboard.WasBackPressed);
    }

    [Fact]
    public void Only_allowed_characters_are_taken_up_to_the_limit()
    {
        _field.Allowed = "0123456789";
        _field.Limit = 4;
        _page.App.Clipboard.Text = "level 7\n16, 3 more";
        _page.Key(Key.V, KeyModifiers.Control);
        Assert.Equal("7163", _field.Text);
        _page.Frames(60);
        _page.Type("9");
        _page.Frames(4);
        Assert.NotEqual(Vector2.Zero, _field.Node.Position); // The field shakes, so that the player notices.
        Assert.Equal("7163", _field.Text);

        _page.Key(Key.A, KeyModifiers.Control);
        _page.Key(Key.X, KeyModifiers.Control);
        Assert.Equal(("", "7163"), (_field.Text, _page.App.Clipboard.Text));
        Assert.Equal(["7163", ""], _events);
    }

    [Fact]
    public void Wide_letters_and_the_digits_of_other_scripts_become_usual_ones_in_a_field_for_codes()
    {
        _field.PlainLetters = true;
        _page.Type("Ａｂ１．。");
        _page.Type("٥६é");
        Assert.Equal("Ab1..56é", _field.Text);
    }

    [Fact]
    public void Text_from_an_input_method_counts_only_when_it_is_complete()
    {
        _page.Type("Bea ");
        _page.App.Keyboard.Compose("chuan");
        _page.Key(Key.Backspace); // This key belongs to the input method.
        Assert.Equal("Bea ", _field.Text);
        _page.App.Keyboard.Compose("");
        _page.Type("船");
        Assert.Equal(["Bea ", "Bea 船"], _events);
    }

    [Fact]
    public void The_clear_button_is_shown_while_there_is_text_and_empties_the_field()
    {
        var search = new Node("Search") { Position = new Vector2(0, 3), Size = new Vector2(6, 1) };
        var clear = new Node("Clear") { Size = new Vector2(0.5f) };
        clear.Add<Button>();
        clear.Hide();
        search.Add(clear);
        InputField field = search.Add<InputField>();
        field.OnChanged.Add(text => _events.Add(text));
        field.OnSubmit.Add(text => _events.Add("submit " + text));
        _page.Add(search);
        _page.Click(0, 3);
        _page.Type("Bea");
        Assert.True(clear.IsShown);
        _page.Click(clear.WorldPosition.X, clear.WorldPosition.Y);
        Assert.Equal(["Bea", "", "submit "], _events);
        Assert.False(clear.IsOn);
        _page.Type("Stint"); // The field still has the focus.
        Assert.Equal("Stint", field.Text);
    }

    [Fact]
    public void A_disabled_field_takes_no_text()
    {
        _field.Interactable = false;
        _page.Type("a");
        _page.Click(0, 0);
        _page.Type("b");
        Assert.Equal("", _field.Text);
    }

    [Fact]
    public void A_drag_along_the_text_selects_it()
    {
        _page.Type("iiiiiiiiii wwwwwwwwww");
        _page.Frames(60);
        _page.Press(-2.69f, 0);
        _page.Move(0, 0);
        _page.Move(9, 0);
        _page.Release(9, 0);
        _page.Type("x");
        Assert.Equal("x", _field.Text);
    }

    [Fact]
    public void Typing_after_any_touch_replaces_a_suggested_text()
    {
        _page.Click(5, 5);
        _field.SelectsAll = true;
        _field.Text = "10";
        _page.Press(-2.69f, 0);
        _page.Move(-2.5f, 0); // A click moves the mouse a little.
        _page.Release(-2.5f, 0);
        _page.Type("50");
        _page.Click(-2.69f, 0);
        _page.Click(-2.69f, 0);
        _page.Type("2");
        Assert.Equal("2", _field.Text);
    }

    [Fact]
    public void A_touch_elsewhere_takes_the_focus_from_a_field_that_is_hidden_now()
    {
        _field.Node.Hide();
        _page.Click(5, 5);
        _field.Node.Show();
        _page.Type("x");
        Assert.Equal("", _field.Text);
    }
}
