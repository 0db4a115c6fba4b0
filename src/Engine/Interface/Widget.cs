using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Something that the player works: it shows whether it is hovered, pressed, chosen by the keyboard, or out of use.</summary>
public abstract class Widget : Area, IKeyTarget, ITouchable, IPointerHover, IPointerPress, IPointerRelease
{
    private const float HoverLight = 0.07f;

    private bool _interactable = true;
    private Picture? _picture;

    /// <summary>False takes it out of use; it still covers what lies under it.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            _interactable = value;
            Refresh();
        }
    }

    /// <summary>The picture that shows its state; if none is given, the first on its object or within it.</summary>
    public Picture? Picture
    {
        get => _picture.Alive() ?? FindPicture();
        set => _picture = value;
    }

    /// <summary>Shown in place of its picture; each state without one keeps the picture.</summary>
    public Art? HoverArt { get; set; }
    public Art? PressedArt { get; set; }
    public Art? DisabledArt { get; set; }
    public Art? FocusedArt { get; set; }

    /// <summary>Multiplied with its picture.</summary>
    public SKColor HoverColour { get; set; } = SKColors.White;
    public SKColor PressedColour { get; set; } = SKColors.White;
    public SKColor DisabledColour { get; set; } = SKColors.White.WithAlpha(115);
    public SKColor FocusedColour { get; set; } = SKColors.White;

    /// <summary>Which sound a click makes; none for silence.</summary>
    [SoundName]
    public string? Sound { get; set; } = "click";

    /// <summary>In use, and so are the groups that it lies in.</summary>
    public bool IsUsable => _interactable && IsActive && !CanvasGroup.IsLocked(Node);

    public virtual bool IsTouchable => IsUsable;

    /// <summary>It shows by itself that the pointer is over it. What was cut out of a scene's picture doesn't: light would show its edges.</summary>
    public bool IsLitByPointer => Picture is { Art: not { Place: not null } };

    public bool IsHovered { get; private set; }
    public bool IsPressed { get; private set; }
    public bool IsFocused => App.Keyboard.Focus == this;

    /// <summary>A visible thing on the same object decides by its own shape.</summary>
    public override Box Bounds => Face?.Bounds ?? base.Bounds;

    public override bool Contains(Vector2 point) => Face is not { Touch: true } && Bounds.Contains(point);

    public virtual bool TakesFocusByTouch => false;

    public virtual bool CanFocus => IsUsable;

    /// <summary>How much it gives way under the finger.</summary>
    protected virtual float PressScale => 0.95f;

    private Visual? Face => Node.Get<Visual>();

    public virtual void OnPointerEnter(Finger finger)
    {
        IsHovered = true;
        Refresh();
    }

    public virtual void OnPointerLeave(Finger finger)
    {
        IsHovered = false;
        Refresh();
    }

    public virtual void OnPointerPress(Finger finger)
    {
        IsPressed = IsUsable;
        Refresh();
    }

    public virtual void OnPointerRelease(Finger finger)
    {
        IsPressed = false;
        Refresh();
    }

    public virtual void OnFocusGained() => Refresh();

    public virtual void OnFocusLost() => Refresh();

    public virtual bool OnKey(Key key, KeyModifiers with) => false;

    public virtual bool OnText(string text) => false;

    public virtual void OnComposition(string text) { }

    public virtual Vector2? TypingPlace => null;

    protected internal override void Enabled() => Refresh();

    protected internal override void Disabled()
    {
        IsHovered = IsPressed = false;
        Refresh();
    }

    protected void PlaySound()
    {
        if (Sound != null)
            App.TellClick(Sound);
    }

    /// <summary>Shows its present state.</summary>
    internal void Refresh()
    {
        if (Stage == LifeStage.New)
            return;
        bool isUsable = _interactable && !CanvasGroup.IsLocked(Node);
        (Art? art, SKColor tint) = !isUsable ? (DisabledArt, DisabledColour)
            : IsPressed ? (PressedArt, PressedColour)
            : IsHovered ? (HoverArt, HoverColour)
            : IsFocused ? (FocusedArt, FocusedColour)
            : (null, SKColors.White);

        // What was cut out of a scene's picture stays as it is: lifting, lighting or fading it would show its edges.
        Picture? picture = Picture;
        bool isPartOfScene = picture?.Art?.Place != null;
        bool isLit = isUsable && IsHovered && !IsPressed && HoverArt == null && HoverColour == SKColors.White && !isPartOfScene;
        Node.Fade = isPartOfScene && !isUsable ? 1 : tint.Alpha / 255f;
        Node.PressScale = IsPressed && !isPartOfScene ? PressScale : 1;
        if (picture != null)
            Wear(picture, new PictureLook(art, tint.WithAlpha(255), isLit ? HoverLight : 0));
    }

    private protected virtual Picture? FindPicture() => Node.Find<Picture>();

    private protected virtual void Wear(Picture picture, PictureLook look) => picture.Look = look;
}
