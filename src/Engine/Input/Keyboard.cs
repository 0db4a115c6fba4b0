using System.Numerics;

namespace Engine;

/// <summary>Keys and typed text, and who gets them.</summary>
public sealed class Keyboard
{
    private readonly App _app;
    private readonly List<KeyPress> _presses = [];
    private readonly List<KeyPress> _now = [];
    private Component? _focus;
    private bool _isFocusShown;

    internal Keyboard(App app) => _app = app;

    /// <summary>The widget that gets keys and text. Tab moves it on.</summary>
    public Component? Focus
    {
        get => _focus.Alive() is { IsActive: true } focus ? focus : null;
        set
        {
            Component? before = Focus;
            if (before == value)
                return;
            _focus = value;
            (before as IKeyTarget)?.OnFocusLost();
            (value as IKeyTarget)?.OnFocusGained();
        }
    }

    /// <summary>The focus was moved by keys: the player needs to see where it is.</summary>
    internal Area? ShownFocus => _isFocusShown ? Focus as Area : null;

    /// <summary>Escape, unless a widget has taken it: a text field ends its writing with it.</summary>
    public bool WasBackPressed => WasPressed(Key.Escape);

    /// <summary>Pressed since the last frame, and taken by nobody.</summary>
    public bool WasPressed(Key key)
    {
        foreach (KeyPress press in _now)
        {
            if (press.Key == key)
                return true;
        }

        return false;
    }

    public void Press(Key key, KeyModifiers with = KeyModifiers.None) => _presses.Add(new KeyPress(key, with, null));

    public void Type(string text) => _presses.Add(new KeyPress(Key.None, KeyModifiers.None, text));

    /// <summary>An input method, as for Chinese, has begun to write.</summary>
    public void Compose(string text) => _presses.Add(new KeyPress(Key.None, KeyModifiers.None, text, true));

    internal void Advance()
    {
        _now.Clear();
        if (_presses.Count == 0)
            return;
        KeyPress[] presses = [.. _presses];
        _presses.Clear();
        foreach (KeyPress press in presses)
        {
            if (IsTaken(press) || press.Text != null)
                continue;
            if (press.Key == Key.Tab)
                MoveFocus(press.With.HasFlag(KeyModifiers.Shift));
            else
                _now.Add(press);
        }
    }

    private void MoveFocus(bool backwards)
    {
        _app.RefreshDisplay();
        _isFocusShown = true;
        FocusOrder.Move(_app, backwards);
    }

    private bool IsTaken(KeyPress press)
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

    /// <summary>A touch takes the focus to what it met, or from everything.</summary>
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

/// <summary>A widget that can be worked with the keyboard.</summary>
public interface IKeyTarget
{
    /// <summary>Text fields do; a button that was clicked shouldn't answer to the space bar afterwards.</summary>
    bool TakesFocusByTouch { get; }

    bool CanFocus { get; }

    void OnFocusGained();

    void OnFocusLost();

    /// <returns>Whether it has used the key.</returns>
    bool OnKey(Key key, KeyModifiers with);

    bool OnText(string text);

    /// <summary>What an input method has begun to write; empty when it is done or given up.</summary>
    void OnComposition(string text) { }

    /// <summary>Where the text appears, in units of the world: an input method shows its choices there.</summary>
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
