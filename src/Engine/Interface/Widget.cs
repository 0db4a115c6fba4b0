using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A control, such as a button. Its picture shows whether it is hovered, pressed, focused or disabled.</summary>
public abstract class Widget : Area, IKeyTarget, ITouchable, IPointerHover, IPointerPress, IPointerRelease
{
    private const float HoverLight = 0.07f;

    private bool _interactable = true;
    private Picture? _picture;

    /// <summary>Whether the widget is enabled. A disabled one can't be used, but still keeps touches from what lies behind it.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            _interactable = value;
            Refresh();
        }
    }

    /// <summary>The picture that shows the widget's state. If none is set, the first one on its object or within it.</summary>
    public Picture? Picture
    {
        get => _picture.Alive() ?? FindPicture();
        set => _picture = value;
    }

    /// <summary>Shown in place of the picture while the pointer is over the widget; null keeps the picture.</summary>
    public Art? HoverArt { get; set; }
    public Art? PressedArt { get; set; }
    public Art? DisabledArt { get; set; }
    public Art? FocusedArt { get; set; }

    /// <summary>
    /// Multiplied with the colours of the picture while the pointer is over the widget. If white, and without <see cref="HoverArt"/>, the picture gets lighter.
    /// </summary>
    public SKColor HoverColour { get; set; } = SKColors.White;
    public SKColor PressedColour { get; set; } = SKColors.White;
    public SKColor DisabledColour { get; set; } = SKColors.White.WithAlpha(115);
    public SKColor FocusedColour { get; set; } = SKColors.White;

    /// <summary>Name of the sound that a click makes; null or empty for none.</summary>
    [SoundName]
    public string? Sound { get; set; } = "click";

    /// <summary>Whether the player can use the widget now: it is shown and enabled, and so are all <see cref="CanvasGroup">groups</see> around it.</summary>
    public bool IsUsable => _interactable && IsActive && !CanvasGroup.IsLocked(Node);

    public virtual bool IsTouchable => IsUsable;

    /// <summary>
    /// Whether the widget has a picture that gets lighter under the pointer. One that was cut out of a scene's background doesn't, or the edges of the cut
    /// would be seen.
    /// </summary>
    public bool IsLitByPointer => Picture is { Art: not { Place: not null } };

    public bool IsHovered { get; private set; }
    public bool IsPressed { get; private set; }
    public bool IsFocused => App.Keyboard.Focus == this;

    /// <summary>The bounds of the picture or text on the same object, or else those of the object's size. In canvas units from the object's position.</summary>
    public override Box Bounds => OwnVisual?.Bounds ?? base.Bounds;

    /// <summary>
    /// Whether the widget itself can be touched at this point, which is in canvas units like <see cref="Bounds"/>. False if a picture or text on the same
    /// object can be touched: then its shape decides.
    /// </summary>
    public override bool Contains(Vector2 point) => OwnVisual is not { Touch: true } && Bounds.Contains(point);

    public virtual bool TakesFocusByTouch => false;

    /// <summary>
    /// Whether the player has to look for the widget, as for a hidden object. It can be touched like others, but neither the pointer nor the Tab key marks it.
    /// </summary>
    public bool MustBeFound { get; set; }

    public virtual bool CanFocus => IsUsable && !MustBeFound;

    /// <summary>Factor for the size of the widget's object while the widget is pressed.</summary>
    protected virtual float PressScale => 0.95f;

    private Visual? OwnVisual => Node.Get<Visual>();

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
        IsPressed = IsUsable && Pointer.HasUse(Node);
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

    /// <summary>
    /// Whether this key clicks the focused widget: Space or Enter does. Not while another page covers the widget, which keeps the focus when that page opens.
    /// </summary>
    private protected bool IsClick(Key key)
    {
        if (key is not (Key.Space or Key.Enter))
            return false;
        App.RefreshDisplay();
        return FocusOrder.CanBeTouched(App, this);
    }

    protected void PlaySound()
    {
        if (!string.IsNullOrEmpty(Sound))
            App.RaiseClicked(Sound);
    }

    /// <summary>Updates the picture to show the widget's state. Called whenever that has changed, as when the pointer comes or a group is disabled.</summary>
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

        // A part that was cut out of a scene's picture stays as it is, because scaling, lighting or fading it would show its edges.
        Picture? picture = Picture;
        bool isPartOfScene = picture?.Art?.Place != null;
        bool isLit = isUsable && IsHovered && !IsPressed && HoverArt == null && HoverColour == SKColors.White && !isPartOfScene;
        Node.Fade = isPartOfScene && !isUsable ? 1 : tint.Alpha / 255f;
        Node.PressScale = IsPressed && !isPartOfScene ? PressScale : 1;
        if (picture != null)
            ApplyLook(picture, new PictureLook(art, tint.WithAlpha(255), isLit ? HoverLight : 0));
    }

    private protected virtual Picture? FindPicture() => Node.Find<Picture>();

    private protected virtual void ApplyLook(Picture picture, PictureLook look) => picture.Look = look;
}
