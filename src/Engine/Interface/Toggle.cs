namespace Engine;

/// <summary>A switch that the player turns on and off. A child object called <c>Mark</c> is shown while it is on.</summary>
public class Toggle : Widget, IPointerClick
{
    private bool _on;

    public Toggle() => Sound = "toggle";

    public SceneEvent<bool> OnChanged { get; } = new();

    public bool On
    {
        get => _on;
        set
        {
            if (_on == value)
                return;
            SetQuietly(value);
            if (Node?.Scene is not { IsOpen: true })
                return;
            if (value)
                SwitchOthersOff();
            OnChanged.Raise(value);
        }
    }

    /// <summary>Name of a group of toggles in a scene. Switching one of them on switches the others off. Empty for no group.</summary>
    public string Group { get; set; } = "";

    public Art? ArtOn { get; set; }
    public Art? ArtOff { get; set; }
    public Node? Mark { get; set; }

    /// <summary>Sets the switch without raising <see cref="OnChanged"/>. The other toggles of its group stay as they are.</summary>
    public void SetQuietly(bool on)
    {
        _on = on;
        Show();
    }

    /// <summary>Does what a click of the player does, with its sound. Does nothing if the toggle can't be used, or is on and in a group.</summary>
    public void Click()
    {
        if (!IsUsable || (_on && Group != ""))
            return;
        PlaySound();
        On = !On;
    }

    public void OnPointerClick(Finger finger) => Click();

    public override bool OnKey(Key key, KeyModifiers with)
    {
        if (!IsClick(key))
            return false;
        Click();
        return true;
    }

    protected internal override void Created()
    {
        Mark ??= Node.Child("Mark");
        if (Picture != null)
            return;
        ArtOn ??= App.Assets.FindArt(App.Skin.ToggleOn);
        ArtOff ??= App.Assets.FindArt(App.Skin.ToggleOff);
        Node.Add(new Picture { KeepShape = true });
    }

    protected internal override void Enabled()
    {
        base.Enabled();
        Show();
    }

    private void Show()
    {
        if (Stage == LifeStage.New)
            return;
        Mark?.IsOn = _on;
        if ((_on ? ArtOn : ArtOff) is { } art && Picture is { } picture)
            picture.Art = art;
    }

    private void SwitchOthersOff()
    {
        if (Group == "")
            return;
        foreach (Toggle other in Node.Scene!.FindAll<Toggle>().Where(other => other != this && other.Group == Group).ToList())
            other.On = false;
    }
}
