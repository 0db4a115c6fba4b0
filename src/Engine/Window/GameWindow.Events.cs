// Turns what the desktop reports into the game's input.
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Engine;

public sealed unsafe partial class GameWindow
{
    private GCHandle _handle;
    private bool _isAdvancing;
    private bool _isTyping;
    private Vector2 _textInputPlace;

    private void HandleEvents()
    {
        bool wantsText = _app.Keyboard.Focus is IKeyTarget { TakesFocusByTouch: true };
        if (wantsText != _isTyping)
        {
            _isTyping = wantsText;
            _ = wantsText ? SDL3.SDL_StartTextInput(_window) : SDL3.SDL_StopTextInput(_window);
        }

        if (wantsText)
            UpdateTextInputArea();

        SDL_Event e;
        while (SDL3.SDL_PollEvent(&e))
        {
            _lastEventTime = _lastFrameTime;
            if (!_app.Settings.IsScripted || e.Type == SDL_EventType.SDL_EVENT_QUIT) // A script plays alone: real mouse and keys are ignored.
                Handle(e);
        }
    }

    /// <summary>
    /// Keeps the game running while the player drags the window's edge or title. Windows and macOS block the game's thread during that, but they ask for a new
    /// picture again and again. This is called for these and all other events.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool AdvanceWhileDragged(nint handle, SDL_Event* e)
    {
        const int IsDragged = 1;
        var window = (GameWindow)GCHandle.FromIntPtr(handle).Target!;
        if (e->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && e->window.data1 == IsDragged && !window._isAdvancing)
        {
            double now = window._clock.Elapsed.TotalSeconds;
            window.Advance((float)(now - window._lastFrameTime));
            window._lastFrameTime = now;
        }

        return true;
    }

    private void Handle(SDL_Event e)
    {
        if (e.Type is >= SDL_EventType.SDL_EVENT_DISPLAY_FIRST and <= SDL_EventType.SDL_EVENT_WINDOW_LAST)
            _placementChanged = _clock.Elapsed.TotalSeconds;
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                _app.Quit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                Minimise(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                Minimise(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                _app.RaiseFocusChanged(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                _app.Pointer.Cancel();
                _app.RaiseFocusChanged(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                _app.Pointer.Leave();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when e.motion.which != SDL3.SDL_TOUCH_MOUSEID:
                _app.Pointer.Move(FromWindow(e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when IsLeftButton(e.button):
                _app.Pointer.Press(FromWindow(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when IsLeftButton(e.button):
                _app.Pointer.Release(FromWindow(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                _app.Pointer.Wheel(FromWindow(e.wheel.mouse_x, e.wheel.mouse_y), e.wheel.y);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                _app.Pointer.Press(FromTouch(e.tfinger), FingerNumber(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                _app.Pointer.Move(FromTouch(e.tfinger), FingerNumber(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                _app.Pointer.Release(FromTouch(e.tfinger), FingerNumber(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                _app.Pointer.Cancel(); // The desktop has taken the touch for a gesture of its own, so it mustn't click.
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                HandleKey(e.key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                _app.Keyboard.Compose(e.edit.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                _app.Keyboard.Type(e.text.GetText() ?? "");
                break;
        }
    }

    /// <summary>Pauses the game while the window is minimised, so that no time runs out unseen.</summary>
    private void Minimise(bool isMinimised)
    {
        if (_isMinimised == isMinimised)
            return;
        _isMinimised = isMinimised;
        _app.Mixer.IsHeld = isMinimised;
        _app.RaisePauseChanged(isMinimised);
    }

    private void HandleKey(SDL_KeyboardEvent e)
    {
        bool alt = (e.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;
        if (e.key == SDL_Keycode.SDLK_F11 || (alt && e.key == SDL_Keycode.SDLK_RETURN))
        {
            if (!e.repeat)
                _app.IsFullScreen = !_app.IsFullScreen;
            return;
        }

        KeyModifiers with = alt ? KeyModifiers.Alt : KeyModifiers.None;
        if ((e.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0)
            with |= KeyModifiers.Shift;
        if ((e.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0)
            with |= KeyModifiers.Control;
        Key key = KeyMap.Of(e.key);
        if (e.repeat && key is (Key.Enter or Key.Space or Key.Escape))
            return; // A key that is held down mustn't buy twice, or close page after page.
        if (key != Key.None)
            _app.Keyboard.Press(key, with);
    }

    /// <summary>Tells the desktop where text is typed. Input methods, such as those for Chinese, open their list of choices below.</summary>
    private void UpdateTextInputArea()
    {
        if ((_app.Keyboard.Focus as IKeyTarget)?.TypingPlace is not { } place)
            return;
        Vector2 at = (_app.Screen.ToCanvas(place) * _app.Screen.Scale + _app.Screen.Offset) / SDL3.SDL_GetWindowPixelDensity(_window);
        if (at == _textInputPlace)
            return;
        _textInputPlace = at;
        var area = new SDL_Rect { x = (int)at.X, y = (int)at.Y - 30, w = 1, h = 30 };
        SDL3.SDL_SetTextInputArea(_window, &area, 0);
    }

    private Vector2 FromWindow(float x, float y) => _app.Screen.ToUnits(new Vector2(x, y) * SDL3.SDL_GetWindowPixelDensity(_window));

    private Vector2 FromTouch(SDL_TouchFingerEvent e) => _app.Screen.ToUnits(new Vector2(e.x, e.y) * _app.Screen.Pixels);

    private static bool IsLeftButton(SDL_MouseButtonEvent e) => e.which != SDL3.SDL_TOUCH_MOUSEID && e.Button == SDLButton.SDL_BUTTON_LEFT;

    /// <summary>The pointer's number for a finger, from 1; 0 is the mouse.</summary>
    private static int FingerNumber(SDL_TouchFingerEvent e) => (int)((ulong)e.fingerID % int.MaxValue) + 1;
}
