using System.Numerics;
using SDL;
using SkiaSharp;

namespace Engine.Tests.Window;

/// <summary>Sends the real window events such as the desktop does, and checks what reaches the game.</summary>
[Collection(OneAtATime)]
public sealed class GameWindowTests : IDisposable
{
    /// <summary>Name of the test collection whose classes never run at the same time, because a process has only one desktop.</summary>
    public const string OneAtATime = "A process has one desktop.";

    private readonly string _folder = Directory.CreateTempSubdirectory("window").FullName;
    private readonly App _app;
    private readonly GameWindow _window;
    private readonly EventRecorder _recorder;

    public GameWindowTests()
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "dummy"); // This driver shows nothing, and sends no events of its own.
        _app = new App(new AppSettings { SaveFolder = _folder, ContentFolder = _folder, Title = "Test" });
        // Half as high as the game's picture, and wider: there are bars at both sides.
        _window = new GameWindow(_app, noOpenGl: true, width: 1000, height: 360);
        var scene = new Scene("Room", _app);
        _recorder = scene.Add(new Node("thing") { Size = new Vector2(30, 30) }).Add<EventRecorder>();
        _recorder.Node.Add<Collider>();
        _app.Scenes.Enter(scene);
        Frame();
        _recorder.TakeEvents();
    }

    [Fact]
    public void The_picture_is_fitted_into_the_window_and_the_mouse_is_mapped_to_it()
    {
        Assert.Equal((0.5f, new Vector2(180, 0)), (_app.Screen.Scale, _app.Screen.Offset));
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, 180 + 320, 180);
        Frame();
        Assert.Equal(Vector2.Zero, _app.Pointer.Position);
        Assert.NotNull(_app.Pointer.At(new Vector2(9.9f, 0)));
        Assert.Null(_app.Pointer.At(new Vector2(10.1f, 0))); // On a bar, where the game isn't drawn.

        _app.Screen.IsPortrait = true;
        Frame();
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, 500, 0);
        Frame();
        Assert.Equal(new Vector2(0, 7.6875f), _app.Pointer.Position); // An upright game fills the whole height, or it would be tiny.
        Assert.NotNull(_app.Pointer.At(new Vector2(9.1f, 0)));
    }

    [Fact]
    public void A_drag_ends_without_a_drop_when_the_window_loses_the_focus()
    {
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 400, 100);
        Frame();
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, 500, 100);
        Frame();
        Assert.True(_app.Pointer.Fingers[0].IsDragging);
        Send(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST);
        Frame();
        Assert.Equal("focus False, drag ends", _recorder.TakeEvents());

        // A press that opens another window and so takes the focus away doesn't stay down.
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 400, 100);
        Send(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST);
        Frame();
        Assert.False(_app.Pointer.IsDown);
    }

    [Fact]
    public void Two_fingers_on_a_touch_screen_have_places_of_their_own()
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
        Assert.Equal("click", _recorder.TakeEvents());
        Finger(SDL_EventType.SDL_EVENT_FINGER_CANCELED, 8, 0.7f); // The desktop has taken the touch for a gesture of its own.
        Frame();
        Assert.Equal(("drag ends", false), (_recorder.TakeEvents(), _app.Pointer.IsDown));
    }

    [Fact]
    public void The_game_pauses_while_the_window_is_minimised_and_ends_when_it_is_closed()
    {
        Send(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
        Frame();
        double before = _app.Time.Now;
        Frame();
        Assert.Equal(before, _app.Time.Now);
        Send(SDL_EventType.SDL_EVENT_WINDOW_RESTORED);
        Frame();
        Assert.True(_app.Time.Now > before);
        Assert.Equal("pause True, pause False", _recorder.TakeEvents());

        Send(SDL_EventType.SDL_EVENT_QUIT);
        Frame();
        Assert.True(_app.HasQuit);
    }

    [Fact]
    public void The_game_goes_on_while_the_player_resizes_the_window()
    {
        double before = _app.Time.Now;
        SDL_Event asked = new() { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_EXPOSED };
        Push(asked);
        Assert.Equal(before, _app.Time.Now); // A window that was only uncovered is drawn by the next frame.
        // SDL sets this while the player drags an edge of the window, and no frames run.
        asked.window.data1 = 1;
        Push(asked);
        Assert.True(_app.Time.Now > before);
    }

    [Fact]
    public void Full_screen_is_switched_by_the_game_by_keys_and_by_the_desktop()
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
    public void An_object_that_throws_while_it_is_drawn_is_reported_once_and_left_out()
    {
        var faults = new List<Exception>();
        _app.Failed += (_, fault) => faults.Add(fault);
        _recorder.Node.Add<Damaged>();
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

    private static void Send(SDL_EventType type) => Push(new SDL_Event { type = (uint)type });

    private static unsafe void Push(SDL_Event e) => Assert.True(SDL3.SDL_PushEvent(&e));

    private sealed class EventRecorder : Component, IPointerClick, IPointerDrag, IPointerDrop
    {
        private readonly List<string> _events = [];

        public string TakeEvents()
        {
            string all = string.Join(", ", _events);
            _events.Clear();
            return all;
        }

        public void OnPointerClick(Finger finger) => _events.Add("click");

        public void OnPointerDragBegin(Finger finger) { }

        public void OnPointerDrag(Finger finger) { }

        public void OnPointerDragEnd(Finger finger) => _events.Add("drag ends");

        public void OnPointerDrop(Finger finger) => _events.Add("drop");

        protected internal override void FocusChanged(bool hasFocus) => _events.Add($"focus {hasFocus}");

        protected internal override void PauseChanged(bool isPaused) => _events.Add($"pause {isPaused}");
    }

    private sealed class Damaged : Visual
    {
        protected internal override void Draw(SKCanvas canvas, float alpha) => throw new InvalidDataException("on purpose");
    }
}
