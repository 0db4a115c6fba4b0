using System.Numerics;
using SkiaSharp;

namespace Engine.Tests.Core;

public sealed class PointerTests : IDisposable
{
    private readonly TestEngine _engine = new();
    private readonly List<string> _events = [];

    [Fact]
    public void A_drop_is_reported_before_the_end_of_its_drag_and_the_release_to_the_object_that_was_pressed()
    {
        Add("key", new(-5, 0));
        Add("lock", new(5, 0));

        Pointer pointer = _engine.App.Pointer;
        pointer.Press(new(-5, 0));
        _engine.Frame();
        pointer.Move(new(0, 0));
        _engine.Frame(3); // A drag is reported in each frame, even while the finger is still.
        pointer.Release(new(5, 0));
        _engine.Frame();
        Assert.Equal(["key press", "key drag begins", "key drag", "key drag", "key drag", "key release", "lock drop", "key drag ends"], _events);
    }

    /// <param name="onlyBlocks">Whether the page is a layer that only keeps touches from other objects for a moment.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_drag_ends_without_a_drop_when_a_page_covers_its_object(bool onlyBlocks)
    {
        Add("key", new(-5, 0));
        Add("lock", new(5, 0));
        Node page = _engine.Add("page", size: new(20, 11.25f));
        page.Hide();
        page.Add<Collider>();
        if (onlyBlocks)
            page.Add<EarlyTouches>();

        Pointer pointer = _engine.App.Pointer;
        pointer.Press(new(-5, 0));
        pointer.Move(new(0, 0));
        _engine.Frame();
        page.Show();
        pointer.CancelCovered();
        _engine.Frame();
        Assert.Equal(!onlyBlocks, _events.Contains("key drag ends"));
        page.Hide();
        pointer.Release(new(5, 0));
        _engine.Frame();
        Assert.Equal(onlyBlocks, _events.Contains("lock drop"));
    }

    [Fact]
    public void The_collider_in_front_takes_the_touch_unless_its_Touch_is_off()
    {
        Add("door", default);
        Node glass = _engine.Add("glass", size: new(4, 4));
        Collider pane = glass.Add<Collider>();
        Tap(default);
        Assert.Empty(_events);

        pane.Touch = false;
        Tap(default);
        Assert.Equal(["door press", "door release", "door click"], _events);
        _events.Clear();

        // The object that is drawn last is in front, wherever it stands in the tree.
        pane.Touch = true;
        _engine.Scene.Find("door")!.Order = 1;
        Tap(default);
        Assert.Equal(3, _events.Count);
    }

    [Fact]
    public void An_object_that_one_click_shows_covers_the_button_from_the_next_click_in_the_same_frame()
    {
        Node curtain = _engine.Add("curtain", size: new(4, 4));
        curtain.Add<Collider>();
        curtain.Hide();
        var button = new Button();
        _engine.Add("button", size: Vector2.One).Add(button);
        curtain.Order = 1;
        int clicks = 0;
        button.OnClick.Add(() => clicks++);
        button.OnClick.Add(curtain.Show);
        for (int i = 0; i < 2; i++)
        {
            _engine.App.Pointer.Press(default);
            _engine.App.Pointer.Release(default);
        }

        _engine.Frame();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void The_second_click_of_a_double_click_that_closes_a_page_does_nothing_below_it()
    {
        Add("door", default);
        Add("window", new(5, 0));
        Node page = _engine.Add("page", size: new(4, 4));
        page.Order = 1;
        page.Add<Button>().OnClick.Add(page.Hide);
        Tap(default);
        Tap(default);
        Assert.Empty(_events);
        Tap(new(5, 0));
        Tap(default);
        Tap(default); // Quick clicks count while no page closes.
        Assert.Equal(["window click", "door click", "door click"], _events.Where(happened => happened.EndsWith("click", StringComparison.Ordinal)));
    }

    [Fact]
    public void A_touch_just_beside_a_small_object_finds_it_unless_another_is_as_near()
    {
        Add("coin", default, 0.4f);
        Tap(new(0.4f, 0));
        Assert.Contains("coin click", _events);
        _events.Clear();
        Tap(new(0.9f, 0));
        Assert.Empty(_events);

        Add("leaf", new(0.8f, 0), 0.4f);
        Tap(new(0.4f, 0)); // This place is as near to the coin as to the leaf.
        Assert.Empty(_events);
    }

    [Fact]
    public void A_touch_beside_a_thin_picture_finds_it_and_one_beside_a_large_picture_finds_nothing()
    {
        Button wall = Paint(new(-6, 0), canvas => canvas.Clear(SKColors.White)), pole = Paint(new(3, 0), canvas =>
        {
            using var paint = new SKPaint { Color = SKColors.White, StrokeWidth = 10 };
            canvas.DrawLine(0, 0, 512, 512, paint);
        });
        foreach (float beside in (float[])[-0.25f, -0.1f, 0, 0.07f, 0.2f])
            Tap(new(3.5f + beside, -0.5f));
        Tap(new(4.1f, -0.5f)); // Within the picture's frame, but not near the pole.
        Tap(new(-3.8f, 0));
        Assert.Equal(Enumerable.Repeat("pole", 5), _events);

        Button Paint(Vector2 at, Action<SKCanvas> draw)
        {
            using var surface = SKSurface.Create(new SKImageInfo(512, 512));
            draw(surface.Canvas);
            Node node = _engine.Add(at.X < 0 ? "wall" : "pole", at);
            node.Add(new Picture { Art = new Art(node.Name, surface.Snapshot()) });
            Button button = node.Add<Button>();
            button.OnClick.Add(() => _events.Add(node.Name));
            return button;
        }
    }

    [Fact]
    public void A_disabled_button_passes_touches_to_small_buttons_on_it_but_not_to_those_beside_it()
    {
        _engine.Add("door", default, new(3, 3)).Add(new Button { Interactable = false });
        Count(new(0.5f, 0));
        Count(new(1.75f, 0));
        Tap(new(0.1f, 0));
        Assert.Equal(["0.5"], _events);
        Tap(new(1.4f, 0));
        Assert.Single(_events);

        void Count(Vector2 at)
        {
            Button button = _engine.Add("small", at, new(0.4f)).Add<Button>();
            button.OnClick.Add(() => _events.Add(FormattableString.Invariant($"{at.X}")));
        }
    }

    [Fact]
    public void A_release_beside_the_pressed_object_is_no_click()
    {
        Add("door", default);
        _engine.App.Pointer.Press(default);
        _engine.Frame();
        _engine.App.Pointer.Release(new(8, 0));
        _engine.Frame();
        Assert.DoesNotContain("door click", _events);
        Assert.Contains("door release", _events);
    }

    public void Dispose() => _engine.Dispose();

    private void Add(string name, Vector2 at, float size = 2)
    {
        Node node = _engine.Add(name, at, new Vector2(size));
        node.Add<Collider>();
        node.Add(new EventRecorder { Events = _events });
    }

    private void Tap(Vector2 at)
    {
        _engine.App.Pointer.Press(at);
        _engine.Frame();
        _engine.App.Pointer.Release(at);
        _engine.Frame();
    }

    private sealed class EventRecorder : Component, IPointerPress, IPointerRelease, IPointerClick, IPointerDrag, IPointerDrop
    {
        public List<string> Events = [];

        public void OnPointerPress(Finger finger) => Note("press");

        public void OnPointerRelease(Finger finger) => Note("release");

        public void OnPointerClick(Finger finger) => Note("click");

        public void OnPointerDragBegin(Finger finger) => Note("drag begins");

        public void OnPointerDrag(Finger finger) => Note("drag");

        public void OnPointerDragEnd(Finger finger) => Note("drag ends");

        public void OnPointerDrop(Finger finger) => Note("drop");

        private void Note(string what) => Events.Add($"{Node.Name} {what}");
    }
}
