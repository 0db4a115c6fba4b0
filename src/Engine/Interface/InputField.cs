using System.Numerics;
using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>A text field with a single line.</summary>
public class InputField : Widget, IPointerDrag
{
    private const float BlinkSeconds = 0.53f;

    private readonly TextEdit _edit = new();
    private string _composition = "";
    private FieldText? _fieldText;
    private double _blinkingSince, _lastPress = -1;

    public string Text
    {
        get => _edit.Text;
        set
        {
            if (value == _edit.Text)
                return;
            _edit.Set(value ?? "");
            RaiseChanged();
        }
    }

    /// <summary>Raised when the player or the game has changed the text, with the new one.</summary>
    public SceneEvent<string> OnChanged { get; } = new();

    /// <summary>Raised with the text when Enter is pressed, and with an empty one when <see cref="ClearButton"/> is.</summary>
    public SceneEvent<string> OnSubmit { get; } = new();

    /// <summary>Raised when Escape is pressed in the field, which also takes the focus from it. For editors that one press is to close.</summary>
    public SceneEvent OnCancel { get; } = new();

    /// <summary>Largest number of letters up to which the player can write; 0 for no limit. The field shakes when the player types or pastes more.</summary>
    public int Limit
    {
        get => _edit.Limit;
        set => _edit.Limit = value;
    }

    /// <summary>All letters that can be written. If empty, any can.</summary>
    public string Allowed { get; set; } = "";

    /// <summary>Tells whether a letter can be written, for rules that <see cref="Allowed"/> can't express. Null for no such rule.</summary>
    public Func<Rune, bool>? Filter { get; set; }

    /// <summary>
    /// Changes each text that the player types or pastes before it gets into the field, for example to capitals. It gets only the new text, not the whole
    /// field's. Null changes nothing.
    /// </summary>
    public Func<string, string>? Spelling { get; set; }

    /// <summary>
    /// Whether wide letters and digits, as Chinese and Japanese input methods write them, become usual ones, and so do the digits of other scripts: "１２"
    /// becomes "12". For amounts, codes and addresses.
    /// </summary>
    public bool PlainLetters { get; set; }

    /// <summary>
    /// Whether each touch selects the field's whole text, so that typing replaces it. For short fields with a suggestion, such as an amount. In all others, a
    /// touch places the caret.
    /// </summary>
    public bool SelectsAll { get; set; }

    public float FontSize { get; set; } = 20;
    public string Font { get; set; } = "";
    public SKColor TextColour { get; set; } = new(0xff, 0xf4, 0xd6);

    /// <summary>Distance from the field's left and right edge to the text, in units. Only read when the field is created.</summary>
    public float Padding { get; set; } = 0.3f;

    /// <summary>Shown while the field is empty. If none is set, the child object called <c>Placeholder</c>.</summary>
    public Node? Placeholder { get; set; }

    /// <summary>
    /// Button at the end of the line that empties the field, shown while there is text. If none is set, that of the child object called <c>Clear</c>.
    /// </summary>
    public Button? ClearButton { get; set; }

    public override bool TakesFocusByTouch => true;

    protected override float PressScale => 1;

    /// <summary>Index of the caret in the shown text. It stands after what an input method is still composing.</summary>
    internal int CaretInShown => _edit.Caret + _composition.Length;

    /// <summary>The part of the shown text that is selected, or that an input method is still composing. Start equals End if there is neither.</summary>
    internal (int Start, int End, bool IsComposition) Marked =>
        _composition != "" ? (_edit.Start, _edit.Start + _composition.Length, true) : (_edit.Start, _edit.End, false);

    internal bool IsCaretShown => IsFocused && (Time.RealNow - _blinkingSince) % (BlinkSeconds * 2) < BlinkSeconds;

    public override Vector2? TypingPlace => _fieldText?.CaretPosition;

    public override void OnPointerPress(Finger finger)
    {
        base.OnPointerPress(finger);
        if (!IsPressed)
            return;
        if (SelectsAll)
        {
            _edit.SelectAll();
            RestartBlinking();
            return;
        }

        bool isSecond = Time.RealNow - _lastPress < 0.35;
        _lastPress = Time.RealNow;
        _edit.MoveTo(_fieldText!.PlaceAt(finger.Position), false);
        if (isSecond)
            _edit.SelectWord();
        RestartBlinking();
    }

    public void OnPointerDrag(Finger finger)
    {
        if (finger.Delta == Vector2.Zero || !IsFocused || SelectsAll)
            return;
        _edit.MoveTo(_fieldText!.PlaceAt(finger.Position), true);
        RestartBlinking();
    }

    public override void OnFocusGained()
    {
        _edit.SelectAll();
        RestartBlinking();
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
        RestartBlinking();
    }

    public override bool OnKey(Key key, KeyModifiers with)
    {
        if (_composition != "")
            return true; // The input method uses the keys itself.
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
            case Key.Escape: App.Keyboard.Focus = null; OnCancel.Raise(); break;
            case Key.Tab or (>= Key.F1 and <= Key.F12): return false;
        }

        RestartBlinking();
        return true; // Letters come through OnText. Their keys must not get to the game, where they can be shortcuts.
    }

    /// <summary>
    /// Focuses the field, with the caret after the text. Setting <see cref="Keyboard.Focus"/> selects the whole text instead, so that typing replaces it.
    /// </summary>
    public void FocusAtEnd()
    {
        App.Keyboard.Focus = this;
        _edit.MoveTo(Text.Length, false);
        RestartBlinking();
    }

    /// <summary>Focuses the field and selects its whole text, even if it had the focus already. Typing then replaces the text.</summary>
    public void FocusAll()
    {
        App.Keyboard.Focus = this;
        _edit.SelectAll();
        RestartBlinking();
    }

    protected internal override void Created()
    {
        _edit.Filter = rune => (Allowed == "" || Allowed.Contains(rune.ToString(), StringComparison.Ordinal)) && Filter?.Invoke(rune) != false;
        Placeholder ??= Node.Child("Placeholder");
        ClearButton ??= Node.Child("Clear")?.Get<Button>();
        ClearButton?.OnClick.Add(Clear);
        if (Picture == null)
            Node.Add(new Picture { Art = App.Assets.FindArt(App.Skin.Field) });

        Vector2 size = Bounds.Size / Screen.CanvasPerUnit, middle = size * (new Vector2(0.5f) - Node.Pivot);
        float cross = ClearButton?.Node.Size?.X ?? 0;
        var toEnd = new Vector2(App.Texts?.IsRightToLeft == true ? -1 : 1, 0);
        ClearButton?.Node.Position = middle + toEnd * ((size.X - Padding - cross) / 2);
        var writing = new Node("Writing")
        {
            Size = new Vector2(size.X - Padding * 2 - cross, size.Y),
            Position = middle - toEnd * (cross / 2),
        };
        _fieldText = writing.Add(new FieldText { Field = this, Touch = false });
        Node.Add(writing);
        Show();
    }

    private bool IsFromRight => LineBreaks.HasRightToLeft(Text);

    private void Write(string text)
    {
        if (PlainLetters)
            text = string.Concat(text.Select(ToPlain));
        bool fits = true;
        Change(() => fits = _edit.Write(Spelling?.Invoke(text) ?? text));
        if (!fits)
            Node.ShakePosition(0.25f, 0.08f, 3);
    }

    private static char ToPlain(char letter) => letter switch
    {
        >= '！' and <= '～' => (char)(letter - '！' + '!'), // The wide letters are in the same order as those of ASCII.
        '。' => '.',
        _ => char.IsDigit(letter) ? (char)('0' + char.GetNumericValue(letter)) : letter,
    };

    private void Clear()
    {
        Text = "";
        OnSubmit.Raise("");
        App.Keyboard.Focus = this;
    }

    private void Copy()
    {
        if (_edit.Selected != "")
            App.Clipboard.Text = _edit.Selected;
    }

    private void Change(Action change)
    {
        string before = Text;
        change();
        RestartBlinking();
        if (Text != before)
            RaiseChanged();
    }

    private void RaiseChanged()
    {
        Show();
        if (Node?.Scene is { IsOpen: true })
            OnChanged.Raise(Text);
    }

    /// <summary>Makes the caret begin to blink anew, so that it is seen while the player writes.</summary>
    private void RestartBlinking()
    {
        _blinkingSince = Time.RealNow;
        Show();
    }

    private void Show()
    {
        if (_fieldText == null)
            return;
        _fieldText.Write(_composition == "" ? Text : Text.Insert(_edit.Caret, _composition));
        _fieldText.Colour = TextColour;
        ClearButton?.Node.IsOn = Text != "";
        Placeholder?.IsOn = Text == "" && _composition == "";
    }
}
