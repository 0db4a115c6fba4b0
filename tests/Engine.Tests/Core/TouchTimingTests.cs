using System.Numerics;

namespace Engine.Tests.Core;

/// <summary>Touches that come a moment too early or too late for what they were meant for.</summary>
public sealed class TouchTimingTests : IDisposable
{
    private readonly TestEngine _engine = new();
    private readonly List<string> _clicked = [];

    /// <param name="meanwhile">What happens after the tap, while the layer still holds off touches.</param>
    [Theory]
    [InlineData("", "coin")]
    [InlineData("the pointer leaves", null)]
    [InlineData("another object is tapped", "leaf")]
    [InlineData("a lid covers the coin", null)]
    [InlineData("the coin turns into a key", "key")]
    [InlineData("the coin's table is cleared", null)]
    [InlineData("much time passes", null)]
    public void A_tap_on_a_layer_that_holds_off_touches_counts_when_the_layer_has_gone(string meanwhile, string? clicked)
    {
        Node table = _engine.Add("table"), coin = AddButton("coin"), key = AddButton("key"), lid = AddButton("lid"), layer = AddLayer(new EarlyTouches());
        AddButton("leaf", new(5, 0));
        coin.SetParent(table);
        key.Hide();
        lid.Hide();
        lid.Order = 1;
        layer.Show();
        Tap(default);
        switch (meanwhile)
        {
            case "the pointer leaves":
                _engine.App.Pointer.Move(new(5, 0));
                break;
            case "another object is tapped":
                Tap(new(5, 0));
                break;
            case "a lid covers the coin":
                lid.Show();
                break;
            case "the coin turns into a key":
                coin.Hide();
                key.Show();
                break;
            case "the coin's table is cleared":
                table.Hide();
                key.Show();
                break;
            case "much time passes":
                _engine.Seconds(6);
                break;
        }

        Assert.Empty(_clicked);
        layer.Hide();
        _engine.Seconds(0.5f);
        Assert.Equal(clicked == null ? [] : [clicked], _clicked);

        _engine.App.Pointer.Move(new(5, 0));
        _engine.Seconds(0.5f);
        _engine.App.Pointer.Move(default); // Nothing is clicked only because the pointer comes back.
        _engine.Seconds(0.5f);
        Assert.Equal(clicked == null ? [] : [clicked], _clicked);
    }

    [Fact]
    public void A_click_to_which_an_object_cannot_answer_yet_is_repeated_unless_the_player_touches_something_else()
    {
        bool isReady = false;
        Button lamp = AddButton("lamp").Get<Button>()!;
        AddButton("leaf", new(5, 0));
        lamp.OnClick.Add(() => _engine.App.Pointer.RepeatLater(lamp.Node, () => isReady, () => _clicked.Add("light")));
        Tap(default);
        _engine.Seconds(1);
        isReady = true;
        _engine.Seconds(0.5f);
        Assert.Equal(["lamp", "light"], _clicked);

        isReady = false;
        Tap(default);
        Tap(new(5, 0));
        isReady = true;
        _engine.Seconds(0.5f);
        Assert.Equal(["lamp", "light", "lamp", "leaf"], _clicked);
    }

    /// <summary>Two taps, the second of which can belong to a double click.</summary>
    [Theory]
    [InlineData(false, 0, 0.9f, 0)]
    [InlineData(false, 0, 1.1f, 1)]
    [InlineData(false, 0.9f, 0.2f, 0)]
    [InlineData(true, 0, 0.5f, 1)]
    [InlineData(true, 0, 0.2f, 0)]
    public void Touches_that_come_too_late_reach_nothing_behind(bool onlyOne, float secondsBefore, float secondsBetween, int clicks)
    {
        AddButton("coin");
        AddLayer(new LateTouches { Seconds = 1, OnlyOne = onlyOne }).Show();
        _engine.Seconds(secondsBefore);
        Tap(default);
        _engine.Seconds(secondsBetween);
        Tap(default);
        Assert.Equal(clicks, _clicked.Count);
    }

    [Fact]
    public void A_layer_that_was_hidden_early_takes_touches_only_for_the_time_asked_when_it_is_shown_again()
    {
        AddButton("coin");
        var late = new LateTouches();
        Node layer = AddLayer(late);
        late.TakeFor(3);
        _engine.Frame();
        layer.Hide(); // For example because the player has skipped the dialogue in which it lies.
        late.TakeFor(0.2f);
        _engine.Seconds(0.5f);
        Tap(default);
        Assert.Single(_clicked);
    }

    /// <param name="isPulled">Whether the finger moves. Otherwise, the objects on the board do.</param>
    /// <param name="meanwhile">What happens before the finger is lifted.</param>
    [Theory]
    [InlineData(false, "", 1)]
    [InlineData(false, "another object passes over it", 1)]
    [InlineData(false, "a page opens", 0)]
    [InlineData(true, "", 1)]
    [InlineData(true, "a page opens", 0)]
    [InlineData(true, "a second finger comes", 0)] // Two fingers zoom.
    public void A_click_counts_for_an_object_that_has_moved_on_or_is_pulled(bool isPulled, string meanwhile, int clicks)
    {
        Node board = _engine.Add("board"), coin = AddButton("coin"), key = AddButton("key", new(5, 0)), page = AddLayer(new LateTouches { Seconds = 1 });
        board.Add<MovingBoard>();
        coin.SetParent(board);
        key.SetParent(board);
        coin.Get<Button>()!.CanBePulled = isPulled;
        _engine.App.Pointer.Press(default);
        _engine.Frame();
        if (meanwhile == "another object passes over it")
            key.Position = new(0.5f, 0);
        else if (!isPulled)
            coin.Position = new(0, 3);
        if (meanwhile == "a page opens")
            page.Show();
        if (meanwhile == "a second finger comes")
            _engine.App.Pointer.Press(new(8, 0), 1);
        _engine.App.Pointer.Release(isPulled ? new(-4, 0) : default);
        _engine.Frame();
        Assert.Equal(clicks, _clicked.Count(static name => name == "coin"));
    }

    /// <summary>The first touch starts something that blocks touches for a while, as a step in a level does.</summary>
    /// <param name="way">How far the finger moves in the first touch.</param>
    [Theory]
    [InlineData(0.2f, 1)] // A double click by an unsteady hand.
    [InlineData(3, 2)]
    public void An_object_is_pulled_as_soon_as_the_finger_moves_and_only_once(float way, int clicks)
    {
        Node layer = AddLayer(new EarlyTouches { ChangesObjects = true });
        Button lever = AddButton("lever").Get<Button>()!;
        lever.CanBePulled = true;
        lever.OnClick.Add(() => layer.Show());
        _engine.App.Pointer.Press(default);
        _engine.App.Pointer.Move(new(way, 0));
        _engine.Frame();
        Assert.Single(_clicked);

        _engine.App.Pointer.Release(new(way, 0));
        _engine.Seconds(0.1f);
        Tap(default);
        layer.Hide();
        _engine.Seconds(0.5f);
        Assert.Equal(clicks, _clicked.Count);
    }

    public void Dispose() => _engine.Dispose();

    private Node AddButton(string name, Vector2 at = default)
    {
        Node node = _engine.Add(name, at, new(2, 2));
        node.Add<Button>().OnClick.Add(() => _clicked.Add(name));
        return node;
    }

    /// <summary>Adds an invisible layer over the whole screen. It is hidden.</summary>
    private Node AddLayer(Component component)
    {
        Node layer = _engine.Add("layer", size: new(20, 11.25f));
        layer.Order = 2;
        layer.Hide();
        layer.Add<Collider>();
        layer.Add(component);
        return layer;
    }

    private void Tap(Vector2 at)
    {
        _engine.App.Pointer.Press(at);
        _engine.Frame();
        _engine.App.Pointer.Release(at);
        _engine.Frame();
    }

    private sealed class MovingBoard : Component, ITouchFilter
    {
        public bool IsMoving => true;

        public bool HasUse(Node thing) => true;
    }
}
