using System.Numerics;
using SDL;
using SkiaSharp;

namespace Engine.Tests.Window;

/// <summary>What the desktop tells the real window, and what the game makes of it.</summary>
[Collection(OneAtATime)]
public sealed class GameWindowTests : IDisposable
{
    public const string OneAtATime = "A process has one desktop.";

    private readonly string _folder = Directory.CreateTempSubdirectory("window").FullName;
    private readonly App _app;
    private readonly GameWindow _window;
    private readonly Watcher _watcher;

    public GameWindowTests()
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "dummy"); // A desktop on which nothing happens by itself.
        _app = new App(new AppSettings { SaveFolder = _folder, ContentFolder = _folder, Title = "Test" });
        _window = new GameWindow(_app, noOpenGl: true, width: 1000, height: 360); // As high as half the game's picture, with bars at its sides.
        var scene = new Scene("Room", _app);
        _watcher = scene.Add(new Node("thing") { Size = new Vector2(30, 30) }).Add<Watcher>();
        _watcher.Node.Add<Collider>();
        _app.Scenes.Enter(scene);
        Frame();
        _watcher.TakeDiary();
    }

    [Fact]
    public void The_picture_is_fitted_into_the_window_and_the_mouse_finds_its_place_in_it()
    {
        Assert.Equal((0.5f, new Vector2(180, 0)), (_app.Screen.Scale, _app.Screen.Offset));
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, 180 + 320, 180);
        Frame();
        Assert.Equal(Vector2.Zero, _app.Pointer.Position);
        Assert.NotNull(_app.Pointer.At(new Vector2(9.9f, 0)));
        Assert.Null(_app.Pointer.At(new Vector2(10.1f, 0))); // On a bar, where nothing is seen.

        _app.Screen.IsPortrait = true;
        Frame();
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, 500, 0);
        Frame();
        Assert.Equal(new Vector2(0, 7.6875f), _app.Pointer.Position); // It would be tiny otherwise.
        Assert.NotNull(_app.Pointer.At(new Vector2(9.1f, 0)));
    }

    [Fact]
    public void Losing_the_window_in_a_drag_ends_it_without_a_drop()
    {
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 400, 100);
        Frame();
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, 500, 100);
        Frame();
        Assert.True(_app.Pointer.Fingers[0].IsDragging);
        Tell(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST);
        Frame();
        Assert.Equal("focus False, drag ends", _watcher.TakeDiary());

        // A press that opened another window belongs to it from the start.
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 400, 100);
        Tell(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST);
        Frame();
        Assert.False(_app.Pointer.IsDown);
    }

    [Fact]
    public void Two_fingers_are_told_apart()
    {
        Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 7, 0.4f);
        Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 8, 0.6f);
        Frame();
        Finger(SDL_EventType.SDL_EVENT_FINGER_MOTION, 8, 0.7f);
        Frame();
        Assert.Equal([-100 / 32f, 200 / 32f], _app.Pointer.Fingers.Select(finger => finger.Position.X), (a, b) => Math.Abs(a - b) < 1e-3f);
        Finger(SDL_EventType.SDL_EVENT_FINGER_UP, 7, 0.4f);
        Frame();
        Assert.Single(_app.Pointer.Fingers);
    }

    [Fact]
    public void The_game_stands_still_while_it_is_minimised_and_ends_when_it_is_closed()
    {
        Tell(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
        Frame();
        double before = _app.Time.Now;
        Frame();
        Assert.Equal(before, _app.Time.Now);
        Tell(SDL_EventType.SDL_EVENT_WINDOW_RESTORED);
        Frame();
        Assert.True(_app.Time.Now > before);
        Assert.Equal("pause True, pause False", _watcher.TakeDiary());

        Tell(SDL_EventType.SDL_EVENT_QUIT);
        Frame();
        Assert.True(_app.HasQuit);
    }

    [Fact]
    public void The_game_goes_on_while_its_edge_is_held_and_the_desktop_only_asks_for_pictures()
    {
        double before = _app.Time.Now;
        SDL_Event asked = new() { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_EXPOSED };
        Push(asked);
        Assert.Equal(before, _app.Time.Now); // The next frame is picture enough.
        asked.window.data1 = 1;
        Push(asked);
        Assert.True(_app.Time.Now > before);
    }

    [Fact]
    public void The_game_the_keys_and_the_desktop_agree_whether_it_fills_the_screen()
    {
        _app.IsFullScreen = true;
        Frame();
        Assert.True(IsFull());
        Press(SDL_Keycode.SDLK_F11);
        Frame();
        Assert.Equal((false, false), (IsFull(), _app.IsFullScreen));
        Press(SDL_Keycode.SDLK_RETURN, SDL_Keymod.SDL_KMOD_LALT);
        Frame();
        Assert.Equal((true, true), (IsFull(), _app.IsFullScreen));
        SetFull(false);
        Frame();
        Assert.False(_app.IsFullScreen);
    }

    [Fact]
    public void What_cannot_be_drawn_is_left_out()
    {
        var faults = new List<Exception>();
        _app.Failed += (_, fault) => faults.Add(fault);
        _watcher.Node.Add<Damaged>();
        Frame();
        Frame();
        Assert.Single(faults);
    }

    public void Dispose()
    {
        _window.Dispose();
        _app.Dispose();
        Directory.Delete(_folder, true);
    }

    private void Frame() => _window.RunFrame(1 / 60f);

    private static void Mouse(SDL_EventType type, float x, float y)
    {
        SDL_Event e = new() { type = (uint)type };
        if (type == SDL_EventType.SDL_EVENT_MOUSE_MOTION)
            (e.motion.x, e.motion.y) = (x, y);
        else
            (e.button.x, e.button.y, e.button.button) = (x, y, (byte)SDLButton.SDL_BUTTON_LEFT);
        Push(e);
    }

    private static void Finger(SDL_EventType type, ulong id, float x)
    {
        SDL_Event e = new() { type = (uint)type };
        (e.tfinger.fingerID, e.tfinger.x, e.tfinger.y) = ((SDL_FingerID)id, x, 0.5f);
        Push(e);
    }

    private static void Press(SDL_Keycode key, SDL_Keymod with = 0)
    {
        SDL_Event e = new() { type = (uint)SDL_EventType.SDL_EVENT_KEY_DOWN };
        (e.key.key, e.key.mod) = (key, with);
        Push(e);
    }

    private static unsafe bool IsFull() => SDL3.SDL_GetWindowFlags(Desktop()).HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);

    private static unsafe void SetFull(bool isFull) => SDL3.SDL_SetWindowFullscreen(Desktop(), isFull);

    private static unsafe SDL_Window* Desktop()
    {
        using SDLOpaquePointerArray<SDL_Window> windows = SDL3.SDL_GetWindows()!;
        return windows[0];
    }

    private static void Tell(SDL_EventType type) => Push(new SDL_Event { type = (uint)type });

    private static unsafe void Push(SDL_Event e) => Assert.True(SDL3.SDL_PushEvent(&e));

    private sealed class Watcher : Component, IPointerDrag, IPointerDrop
    {
        private readonly List<string> _diary = [];

        public string TakeDiary()
        {
            string all = string.Join(", ", _diary);
            _diary.Clear();
            return all;
        }

        public void OnPointerDragBegin(Finger finger) { }

        public void OnPointerDrag(Finger finger) { }

        public void OnPointerDragEnd(Finger finger) => _diary.Add("drag ends");

        public void OnPointerDrop(Finger finger) => _diary.Add("drop");

        protected internal override void FocusChanged(bool hasFocus) => _diary.Add($"focus {hasFocus}");

        protected internal override void PauseChanged(bool isPaused) => _diary.Add($"pause {isPaused}");
    }

    private sealed class Damaged : Visual
    {
        protected internal override void Draw(SKCanvas canvas, float alpha) => throw new InvalidDataException("on purpose");
    }
}
