using System.Numerics;

namespace Engine;

/// <summary>Hands pressed keys and typed text to the focused widget, once a frame. <see cref="WasPressed"/> tells the game which keys were left over.</summary>
public sealed class Keyboard
{
    private readonly App _app;
    private readonly List<KeyPress> _queue = [];
    private readonly List<KeyPress> _unused = [];
    private Component? _focus;
    private bool _isFocusShown;

    internal Keyboard(App app) => _app = app;

    /// <summary>The widget that gets keys and text; null if there is none, or if it isn't active now. Tab moves the focus to the next widget.</summary>
    public Component? Focus
    {
        get => _focus.Alive() is { IsActive: true } focus ? focus : null;
        set
        {
            Component? before = _focus.Alive(); // Also if it is hidden now. Otherwise it would have the focus again when it is shown.
            if (before == value && Focus == value)
                return;
            _focus = value;
            (before as IKeyTarget)?.OnFocusLost();
            (value as IKeyTarget)?.OnFocusGained();
        }
    }

    /// <summary>
    /// The focused widget, if a ring must be drawn round it to show the player where the focus is. That is so after Tab was pressed, until the next touch;
    /// otherwise null.
    /// </summary>
    internal Area? ShownFocus => _isFocusShown ? Focus as Area : null;

    /// <summary>Whether Escape was pressed since the last frame, and no widget has used it. A text field uses it, to give up the focus.</summary>
    public bool WasBackPressed => WasPressed(Key.Escape);

    /// <summary>Whether the key was pressed since the last frame, and the focused widget didn't use it. Always false for Tab.</summary>
    public bool WasPressed(Key key)
    {
        foreach (KeyPress press in _unused)
        {
            if (press.Key == key)
                return true;
        }

        return false;
    }

    public void Press(Key key, KeyModifiers with = KeyModifiers.None) => _queue.Add(new KeyPress(key, with, null));

    public void Type(string text) => _queue.Add(new KeyPress(Key.None, KeyModifiers.None, text));

    /// <summary>Shows in the focused widget what the player has composed so far with an input method, as for Chinese. An empty text ends that.</summary>
    public void Compose(string text) => _queue.Add(new KeyPress(Key.None, KeyModifiers.None, text, true));

    internal void Advance()
    {
        _unused.Clear();
        if (_queue.Count == 0)
            return;
        KeyPress[] presses = [.. _queue];
        _queue.Clear();
        foreach (KeyPress press in presses)
        {
            if (TryHandOver(press) || press.Text != null)
                continue;
            if (press.Key == Key.Tab)
                MoveFocus(press.With.HasFlag(KeyModifiers.Shift));
            else
                _unused.Add(press);
        }
    }

    private void MoveFocus(bool backwards)
    {
        _app.RefreshDisplay();
        _isFocusShown = true;
        FocusOrder.Move(_app, backwards);
    }

    private bool TryHandOver(KeyPress press)
    {
        if (Focus is not IKeyTarget { CanFocus: true } target)
            return false;
        try
        {
            if (press.IsComposition)
                target.OnComposition(press.Text!);
            else
                return press.Text != null ? target.OnText(press.Text) : target.OnKey(press.Key, press.With);
            return true;
        }
        catch (Exception e)
        {
            _app.Report(target, e);
            return true;
        }
    }

    /// <summary>Focuses the touched widget, if it is one that touches can focus, such as a text field. Otherwise no widget keeps the focus.</summary>
    internal void FocusByTouch(Node? hit)
    {
        _isFocusShown = false;
        for (Node? at = hit; at != null; at = at.Parent)
        {
            foreach (Component component in at.Components)
            {
                if (component is IKeyTarget { TakesFocusByTouch: true, CanFocus: true } && component.IsActive)
                {
                    Focus = component;
                    return;
                }
            }
        }

        Focus = null;
    }

    private readonly record struct KeyPress(Key Key, KeyModifiers With, string? Text, bool IsComposition = false);
}

/// <summary>A widget that can have the keyboard's focus.</summary>
public interface IKeyTarget
{
    /// <summary>
    /// Whether a touch gives the widget the focus. True for text fields. A button mustn't have it after a click, or the space bar would click the button again.
    /// </summary>
    bool TakesFocusByTouch { get; }

    bool CanFocus { get; }

    void OnFocusGained();

    void OnFocusLost();

    /// <summary>Called when a key is pressed while the widget has the focus.</summary>
    /// <returns>Whether the widget has used the key. If not, <see cref="Keyboard.WasPressed"/> tells the game of it.</returns>
    bool OnKey(Key key, KeyModifiers with);

    bool OnText(string text);

    /// <summary>Called with what the player has composed so far with an input method; the text is empty when that has ended.</summary>
    void OnComposition(string text) { }

    /// <summary>
    /// Where text is typed, in units from the middle of the screen: an input method shows its suggestions there. Null if the widget takes no text.
    /// </summary>
    Vector2? TypingPlace => null;
}

public enum Key
{
    None,
    Escape, Enter, Space, Tab, Backspace, Delete,
    Left, Right, Up, Down, Home, End, PageUp, PageDown,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}

[Flags]
public enum KeyModifiers
{
    None = 0,
    Shift = 1,
    Control = 2,
    Alt = 4,
}
