namespace Engine;

/// <summary>A button that can be clicked, or pressed with Space or Enter while it has the focus.</summary>
public class Button : Widget, IPointerClick
{
    private readonly List<Func<bool>> _uses = [];

    public SceneEvent OnClick { get; } = new();

    /// <summary>Raised when a touch begins on the button, unless the button can't be used.</summary>
    public SceneEvent OnPressed { get; } = new();

    /// <summary>Raised after <see cref="OnPressed"/> when the touch ends, wherever the finger is by then; not if the button was hidden meanwhile.</summary>
    public SceneEvent OnReleased { get; } = new();

    /// <summary>
    /// Whether the button is clicked as soon as the player begins to drag it. For objects of a scene that move, such as a ladder on wheels. In a view that can be
    /// dragged itself, such as a zoomed room, the drag moves the view instead.
    /// </summary>
    public bool CanBePulled { get; set; }

    /// <summary>
    /// Whether a click does anything now. False if the button can't be used. Also false if <see cref="AddUse"/> has added actions, none of them is allowed now,
    /// and the scene file has bound no call to <see cref="OnClick"/>.
    /// </summary>
    public override bool IsTouchable => IsUsable && (_uses.Count == 0 || OnClick.IsAuthored || HasOpenUse);

    /// <summary>Whether a click would now do one of the actions that <see cref="AddUse"/> has added.</summary>
    public bool HasOpenUse => _uses.Exists(static isOpen => isOpen());

    /// <summary>A button that covers the whole screen keeps its size while it is pressed: otherwise its edges would be seen.</summary>
    protected override float PressScale => Bounds.Width < App.Screen.Size.X ? base.PressScale : 1;

    /// <summary>Adds an action for clicks that is done only while a condition is true.</summary>
    /// <param name="isOpen">The condition.</param>
    /// <param name="use">The action.</param>
    public void AddUse(Func<bool> isOpen, Action use)
    {
        _uses.Add(isOpen);
        OnClick.Add(() =>
        {
            if (isOpen())
                use();
        });
    }

    /// <summary>Does what a click of the player does, with its sound. Nothing happens while the button can't be used.</summary>
    public void Click()
    {
        if (!IsUsable)
            return;
        PlaySound();
        OnClick.Raise();
    }

    public void OnPointerClick(Finger finger) => Click();

    public override void OnPointerPress(Finger finger)
    {
        base.OnPointerPress(finger);
        if (IsPressed)
            OnPressed.Raise();
    }

    public override void OnPointerRelease(Finger finger)
    {
        bool wasPressed = IsPressed;
        base.OnPointerRelease(finger);
        if (wasPressed)
            OnReleased.Raise();
    }

    public override bool OnKey(Key key, KeyModifiers with)
    {
        if (!IsClick(key))
            return false;
        Click();
        return true;
    }
}
