namespace Engine;

/// <summary>Something to click.</summary>
public class Button : Widget, IPointerClick
{
    private readonly List<Func<bool>> _uses = [];

    public SceneEvent OnClick { get; } = new();

    /// <summary>The finger went down on it.</summary>
    public SceneEvent OnPressed { get; } = new();

    /// <summary>The finger that pressed it went up, wherever it was by then.</summary>
    public SceneEvent OnReleased { get; } = new();

    /// <summary>With uses that come and go, it shows whether there is one now.</summary>
    public override bool IsTouchable => IsUsable && (_uses.Count == 0 || OnClick.IsAuthored || HasOpenUse);

    /// <summary>One of the uses that come and go is there now.</summary>
    public bool HasOpenUse => _uses.Exists(static isOpen => isOpen());

    /// <summary>Adds something that a click does at times.</summary>
    public void AddUse(Func<bool> isOpen, Action use)
    {
        _uses.Add(isOpen);
        OnClick.Add(() =>
        {
            if (isOpen())
                use();
        });
    }

    /// <summary>What a click does; the game may click it too.</summary>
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
        if (key is not (Key.Space or Key.Enter))
            return false;
        Click();
        return true;
    }
}
