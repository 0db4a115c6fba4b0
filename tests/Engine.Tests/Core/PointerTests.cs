using System.Numerics;
using SkiaSharp;

namespace Engine.Tests.Core;

public sealed class PointerTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly List<string> _diary = [];

    [Fact]
    public void A_drop_comes_before_the_end_of_its_drag_and_the_release_goes_to_what_was_pressed()
    {
        Add("key", new(-5, 0));
        Add("lock", new(5, 0));

        Pointer pointer = _stage.App.Pointer;
        pointer.Press(new(-5, 0));
        _stage.Frame();
        pointer.Move(new(0, 0));
        _stage.Frame(3); // Held still: the drag reports all the same.
        pointer.Release(new(5, 0));
        _stage.Frame();
        Assert.Equal(["key press", "key drag begins", "key drag", "key drag", "key drag", "key release", "lock drop", "key drag ends"], _diary);
    }

    [Fact]
    public void What_covers_shields_and_what_lets_through_does_not()
    {
        Add("door", default);
        Node glass = _stage.Add("glass", size: new(4, 4));
        Collider pane = glass.Add<Collider>();
        Tap(default);
        Assert.Empty(_diary);

        pane.Touch = false;
        Tap(default);
        Assert.Equal(["door press", "door release", "door click"], _diary);
        _diary.Clear();

        // The order of drawing decides, not the order in the tree.
        pane.Touch = true;
        _stage.Scene.Find("door")!.Order = 1;
        Tap(default);
        Assert.Equal(3, _diary.Count);
    }

    [Fact]
    public void What_one_touch_opens_shields_from_the_next_of_the_same_frame()
    {
        Node curtain = _stage.Add("curtain", size: new(4, 4));
        curtain.Add<Collider>();
        curtain.Hide();
        var button = new Button();
        _stage.Add("button", size: Vector2.One).Add(button);
        curtain.Order = 1;
        int clicks = 0;
        button.OnClick.Add(() => clicks++);
        button.OnClick.Add(curtain.Show);
        for (int i = 0; i < 2; i++)
        {
            _stage.App.Pointer.Press(default);
            _stage.App.Pointer.Release(default);
        }

        _stage.Frame();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_touch_beside_a_small_thing_finds_it()
    {
        Add("coin", default, 0.4f);
        Tap(new(0.4f, 0));
        Assert.Contains("coin click", _diary);
        _diary.Clear();
        Tap(new(0.9f, 0));
        Assert.Empty(_diary);

        Add("leave", new(0.8f, 0), 0.4f);
        Tap(new(0.4f, 0)); // As near to one as to the other.
        Assert.Empty(_diary);
    }

    [Fact]
    public void A_touch_beside_a_long_pole_finds_it_and_one_beside_a_wall_finds_nothing()
    {
        Button wall = Paint(new(-6, 0), canvas => canvas.Clear(SKColors.White)), pole = Paint(new(3, 0), canvas =>
        {
            using var paint = new SKPaint { Color = SKColors.White, StrokeWidth = 10 };
            canvas.DrawLine(0, 0, 512, 512, paint);
        });
        foreach (float beside in (float[])[-0.25f, -0.1f, 0, 0.07f, 0.2f])
            Tap(new(3.5f + beside, -0.5f));
        Tap(new(4.1f, -0.5f)); // Within its frame, but not near it.
        Tap(new(-3.8f, 0));
        Assert.Equal(Enumerable.Repeat("pole", 5), _diary);

        Button Paint(Vector2 at, Action<SKCanvas> draw)
        {
            using var surface = SKSurface.Create(new SKImageInfo(512, 512));
            draw(surface.Canvas);
            Node node = _stage.Add(at.X < 0 ? "wall" : "pole", at);
            node.Add(new Picture { Art = new Art(node.Name, surface.Snapshot()) });
            Button button = node.Add<Button>();
            button.OnClick.Add(() => _diary.Add(node.Name));
            return button;
        }
    }

    [Fact]
    public void What_is_out_of_use_gives_touches_to_small_things_that_lie_on_it_and_shields_its_neighbours()
    {
        _stage.Add("door", default, new(3, 3)).Add(new Button { Interactable = false });
        Count(new(0.5f, 0));
        Count(new(1.75f, 0));
        Tap(new(0.1f, 0));
        Assert.Equal(["0.5"], _diary);
        Tap(new(1.4f, 0));
        Assert.Single(_diary);

        void Count(Vector2 at)
        {
            Button button = _stage.Add("small", at, new(0.4f)).Add<Button>();
            button.OnClick.Add(() => _diary.Add(FormattableString.Invariant($"{at.X}")));
        }
    }

    [Fact]
    public void A_release_elsewhere_is_no_click()
    {
        Add("door", default);
        _stage.App.Pointer.Press(default);
        _stage.Frame();
        _stage.App.Pointer.Release(new(8, 0));
        _stage.Frame();
        Assert.DoesNotContain("door click", _diary);
        Assert.Contains("door release", _diary);
    }

    public void Dispose() => _stage.Dispose();

    private void Add(string name, Vector2 at, float size = 2)
    {
        Node node = _stage.Add(name, at, new Vector2(size));
        node.Add<Collider>();
        node.Add(new Handler { Diary = _diary });
    }

    private void Tap(Vector2 at)
    {
        _stage.App.Pointer.Press(at);
        _stage.Frame();
        _stage.App.Pointer.Release(at);
        _stage.Frame();
    }

    private sealed class Handler : Component, IPointerPress, IPointerRelease, IPointerClick, IPointerDrag, IPointerDrop
    {
        public List<string> Diary = [];

        public void OnPointerPress(Finger finger) => Note("press");

        public void OnPointerRelease(Finger finger) => Note("release");

        public void OnPointerClick(Finger finger) => Note("click");

        public void OnPointerDragBegin(Finger finger) => Note("drag begins");

        public void OnPointerDrag(Finger finger) => Note("drag");

        public void OnPointerDragEnd(Finger finger) => Note("drag ends");

        public void OnPointerDrop(Finger finger) => Note("drop");

        private void Note(string what) => Diary.Add($"{Node.Name} {what}");
    }
}
