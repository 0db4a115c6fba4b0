using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A control by which the player sets a number, moving a knob. Child objects called <c>Knob</c> and <c>Fill</c> are its knob and the filled part of its track.
/// </summary>
public class Slider : Widget, IPointerDrag
{
    private float _requested, _value;
    private bool _whole;
    private float _min;
    private float _max = 1;
    private Finger? _finger;
    private float _grabOffset;

    /// <summary>Lets a disabled slider get darker, not transparent like other widgets, because its track would be seen through the knob.</summary>
    public Slider() => DisabledColour = new SKColor(0x78, 0x70, 0x88);

    public SceneEvent<float> OnChanged { get; } = new();

    public float Value
    {
        get => _value;
        set
        {
            float before = _value;
            SetQuietly(value);
            if (_value != before && Node?.Scene is { IsOpen: true })
                OnChanged.Raise(_value);
        }
    }

    public float Min
    {
        get => _min;
        set
        {
            _min = value;
            Fit();
        }
    }

    public float Max
    {
        get => _max;
        set
        {
            _max = value;
            Fit();
        }
    }

    /// <summary>Whether the value is rounded to whole numbers.</summary>
    public bool Whole
    {
        get => _whole;
        set
        {
            _whole = value;
            Fit();
        }
    }

    /// <summary>The filled part of the track, which is shown up to the knob.</summary>
    public Picture? Fill { get; set; }

    public Node? Knob { get; set; }

    protected override float PressScale => 1;

    /// <summary>Position of the knob, from 0 to 1.</summary>
    private float Part
    {
        get => _max > _min ? (_value - _min) / (_max - _min) : 0;
        set => Value = _min + (_max - _min) * Math.Clamp(value, 0, 1);
    }

    private float KnobWidth => Knob != null ? Extent.Of(Knob)?.Size.X ?? 0 : 0;

    /// <summary>Sets the value, within the limits, without raising <see cref="OnChanged"/>.</summary>
    public void SetQuietly(float value)
    {
        _requested = value;
        Fit();
    }

    public override void OnPointerPress(Finger finger)
    {
        base.OnPointerPress(finger);
        if (!IsPressed)
            return;
        _finger = finger;
        float beside = (Knob?.Position.X ?? 0) - Node.FromScreenToLocal(finger.Position).X;
        _grabOffset = Math.Abs(beside) <= KnobWidth / 2 ? beside : 0; // Taking the knob by its edge doesn't move it.
        Follow();
    }

    public override void OnPointerRelease(Finger finger)
    {
        Follow();
        _finger = null;
        base.OnPointerRelease(finger);
    }

    /// <summary>Moves the knob. Because the slider handles the drag, a scroll view around it doesn't get it, and stays still.</summary>
    public void OnPointerDrag(Finger finger) => Follow();

    public override bool OnKey(Key key, KeyModifiers with)
    {
        float step = Whole ? 1 : (_max - _min) / 20;
        switch (key)
        {
            case Key.Left or Key.Down: Value -= step; return true;
            case Key.Right or Key.Up: Value += step; return true;
            case Key.Home: Value = _min; return true;
            case Key.End: Value = _max; return true;
            default: return false;
        }
    }

    protected internal override void Created()
    {
        Fill ??= Node.Child("Fill")?.Get<Picture>();
        Knob ??= Node.Child("Knob");
        if (Node.Find<Picture>() == null && Node.Size is { } size)
            AddPictures(size);
    }

    protected internal override void Enabled()
    {
        base.Enabled();
        Show();
    }

    protected internal override void Disabled()
    {
        _finger = null;
        base.Disabled();
    }

    private protected override Picture? FindPicture() => Knob?.Get<Picture>() ?? base.FindPicture();

    private protected override void ApplyLook(Picture picture, PictureLook look)
    {
        base.ApplyLook(picture, look);
        Fill?.Look = look with { Art = null, Light = 0 };
    }

    private void AddPictures(Vector2 size)
    {
        Skin skin = App.Skin;
        Picture track = Skin.AddPicture(Node, "Track", skin.SliderTrack);
        track.Node.Size = new Vector2(size.X, track.Art?.Size.Y ?? size.Y);
        Fill = Skin.AddPicture(Node, "Fill", skin.SliderFill, track.Node.Size);
        Knob = Skin.AddPicture(Node, "Knob", skin.SliderKnob).Node;
    }

    /// <summary>Applies the limits to the value that was last set, so that a scene can set value and limits in any order.</summary>
    private void Fit()
    {
        _value = Math.Clamp(_whole ? MathF.Round(_requested) : _requested, _min, Math.Max(_min, _max));
        Show();
    }

    private void Follow()
    {
        if (_finger == null || !IsUsable)
            return;
        (float left, float right) = KnobRange();
        if (right > left)
            Part = (Node.FromScreenToLocal(_finger.Position).X + _grabOffset - left) / (right - left);
    }

    private void Show()
    {
        if (Stage == LifeStage.New)
            return;
        (float left, float right) = KnobRange();
        float at = float.Lerp(left, right, Part);
        Knob?.Position = Knob.Position with { X = at };
        if (Fill == null)
            return;
        Box box = Bounds;
        Fill.Fill = Knob == null ? Part : Math.Clamp((at * Screen.CanvasPerUnit - box.Left) / Math.Max(1, box.Width), 0, 1);
    }

    /// <summary>Leftmost and rightmost position of the knob's middle, in units of the slider's object.</summary>
    private (float Left, float Right) KnobRange()
    {
        Box box = Bounds;
        float margin = KnobWidth / 2;
        return (box.Left / Screen.CanvasPerUnit + margin, box.Right / Screen.CanvasPerUnit - margin);
    }
}
