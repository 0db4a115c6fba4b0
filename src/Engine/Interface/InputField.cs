using System.Numerics;
using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>A line that the player writes. What is called Placeholder in it is shown while it is empty.</summary>
public class InputField : Widget, IPointerDrag
{
    private const float Blink = 0.53f;

    private readonly TextEdit _edit = new();
    private string _composition = "";
    private FieldText? _writing;
    private double _touched, _pressed = -1;

    public string Text
    {
        get => _edit.Text;
        set
        {
            if (value == _edit.Text)
                return;
            _edit.Set(value ?? "");
            Tell();
        }
    }

    /// <summary>Told of every change, with the new text.</summary>
    public SceneEvent<string> OnChanged { get; } = new();

    /// <summary>Enter was pressed.</summary>
    public SceneEvent<string> OnSubmit { get; } = new();

    /// <summary>How many letters fit; 0 for no limit.</summary>
    public int Limit
    {
        get => _edit.Limit;
        set => _edit.Limit = value;
    }

    /// <summary>The only letters that can be written; none for all.</summary>
    public string Allowed { get; set; } = "";

    /// <summary>For rules that a list of letters can't tell.</summary>
    public Func<Rune, bool>? Filter { get; set; }

    /// <summary>How what is written or pasted is spelt in the field, such as in capitals.</summary>
    public Func<string, string>? Spelling { get; set; }

    public float FontSize { get; set; } = 20;
    public string Font { get; set; } = "";
    public SKColor TextColour { get; set; } = new(0xff, 0xf4, 0xd6);

    /// <summary>Between its edges and the text, in units.</summary>
    public float Padding { get; set; } = 0.3f;

    public Node? Placeholder { get; set; }

    public override bool TakesFocusByTouch => true;

    protected override float PressScale => 1;

    internal int CaretInShown => _edit.Caret + _composition.Length;

    /// <summary>The part of the shown text that is selected, or that an input method still works on.</summary>
    internal (int Start, int End, bool IsComposition) Marked =>
        _composition != "" ? (_edit.Start, _edit.Start + _composition.Length, true) : (_edit.Start, _edit.End, false);

    internal bool IsCaretShown => IsFocused && (Time.RealNow - _touched) % (Blink * 2) < Blink;

    public override Vector2? TypingPlace => _writing?.CaretPosition;

    public override void OnPointerPress(Finger finger)
    {
        base.OnPointerPress(finger);
        if (!IsPressed)
            return;
        bool isSecond = Time.RealNow - _pressed < 0.35;
        _pressed = Time.RealNow;
        _edit.MoveTo(_writing!.PlaceAt(finger.Position), false);
        if (isSecond)
            _edit.SelectWord();
        Touched();
    }

    public void OnPointerDrag(Finger finger)
    {
        if (finger.Delta == Vector2.Zero || !IsFocused)
            return;
        _edit.MoveTo(_writing!.PlaceAt(finger.Position), true);
        Touched();
    }

    public override void OnFocusGained()
    {
        _edit.SelectAll();
        Touched();
        base.OnFocusGained();
    }

    public override void OnFocusLost()
    {
        _composition = "";
        Show();
        base.OnFocusLost();
    }

    public override bool OnText(string text)
    {
        _composition = "";
        Write(text);
        return true;
    }

    public override void OnComposition(string text)
    {
        if (text != "" && _edit.Start != _edit.End)
            Change(() => _edit.Delete(true, false));
        _composition = text;
        Touched();
    }

    public override bool OnKey(Key key, KeyModifiers with)
    {
        if (_composition != "")
            return true; // The input method's own keys.
        bool control = with.HasFlag(KeyModifiers.Control), select = with.HasFlag(KeyModifiers.Shift);
        switch (key)
        {
            case Key.Left or Key.Right: _edit.Move(key == Key.Right != IsFromRight, control, select); break;
            case Key.Home or Key.Up: _edit.MoveTo(0, select); break;
            case Key.End or Key.Down: _edit.MoveTo(Text.Length, select); break;
            case Key.Backspace or Key.Delete: Change(() => _edit.Delete(key == Key.Delete, control)); break;
            case Key.A when control: _edit.SelectAll(); break;
            case Key.C when control: Copy(); break;
            case Key.X when control: Copy(); Change(() => _edit.Write("")); break;
            case Key.V when control: Write(App.Clipboard.Text); break;
            case Key.Enter: OnSubmit.Raise(Text); break;
            case Key.Escape: App.Keyboard.Focus = null; break;
            case Key.Tab or (>= Key.F1 and <= Key.F12): return false;
        }

        Touched();
        return true; // Letters come as text; as keys they would also work the game.
    }

    protected internal override void Created()
    {
        _edit.Filter = rune => (Allowed == "" || Allowed.Contains(rune.ToString(), StringComparison.Ordinal)) && Filter?.Invoke(rune) != false;
        Placeholder ??= Node.Child("Placeholder");
        if (Picture == null)
            Node.Add(new Picture { Art = App.Assets.FindArt(App.Skin.Field) });

        Vector2 size = Bounds.Size / Screen.CanvasPerUnit;
        var writing = new Node("Writing")
        {
            Size = new Vector2(size.X - Padding * 2, size.Y),
            Position = size * (new Vector2(0.5f) - Node.Pivot),
        };
        _writing = writing.Add(new FieldText { Field = this, Touch = false });
        Node.Add(writing);
        Show();
    }

    private bool IsFromRight => LineBreaks.HasRightToLeft(Text);

    private void Write(string text) => Change(() => _edit.Write(Spelling?.Invoke(text) ?? text));

    private void Copy()
    {
        if (_edit.Selected != "")
            App.Clipboard.Text = _edit.Selected;
    }

    private void Change(Action change)
    {
        string before = Text;
        change();
        Touched();
        if (Text != before)
            Tell();
    }

    private void Tell()
    {
        Show();
        if (Node?.Scene is { IsOpen: true })
            OnChanged.Raise(Text);
    }

    /// <summary>The caret is seen while the player writes.</summary>
    private void Touched()
    {
        _touched = Time.RealNow;
        Show();
    }

    private void Show()
    {
        if (_writing == null)
            return;
        _writing.Write(_composition == "" ? Text : Text.Insert(_edit.Caret, _composition));
        _writing.Colour = TextColour;
        if (Placeholder != null)
            Placeholder.IsOn = Text == "" && _composition == "";
    }
}
