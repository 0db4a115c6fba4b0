using System.Numerics;

namespace Engine;

/// <summary>Shows how much of a list is seen, and moves it. It hides its thumb when all is seen.</summary>
public class ScrollBar : Widget, IPointerDrag
{
    private const float ShortestThumb = 0.6f;
    private float _grip;

    public ScrollView? View { get; set; }

    public Node? Thumb { get; set; }

    protected override float PressScale => 1;

    public override void OnPointerPress(Finger finger)
    {
        base.OnPointerPress(finger);
        if (Thumb == null || View == null)
            return;
        float beside = Thumb.Position.Y - Node.FromWorld(finger.Position).Y;
        _grip = Math.Abs(beside) <= Length() / 2 ? beside : 0;
        Follow(finger);
    }

    public void OnPointerDrag(Finger finger) => Follow(finger);

    protected internal override void Created()
    {
        Thumb ??= Node.Child("Thumb");
        if (Picture != null || Node.Size is not { } size)
            return;
        Skin.Wear(Node, "Track", App.Skin.ScrollTrack, size);
        Picture = Skin.Wear(Node, "Thumb", App.Skin.ScrollThumb, size);
        Thumb = Picture.Node;
    }

    protected internal override void EachFrameLate()
    {
        if (Thumb == null || !View.Exists())
            return;
        Thumb.IsOn = View.VisiblePart < 0.999f;
        Thumb.Size = new Vector2(Thumb.Size?.X ?? Node.Size!.Value.X, Length());
        (float low, float high) = Way();
        Thumb.Position = Thumb.Position with { Y = float.Lerp(low, high, Math.Clamp(View.VerticalPlace, 0, 1)) };
    }

    private void Follow(Finger finger)
    {
        (float low, float high) = Way();
        if (View.Exists() && IsUsable && high > low)
            View.VerticalPlace = Math.Clamp((Node.FromWorld(finger.Position).Y + _grip - low) / (high - low), 0, 1);
    }

    private float Length() => Math.Max(ShortestThumb, Extent.From(Bounds).Size.Y * View!.VisiblePart);

    /// <summary>From where to where the thumb's middle can go.</summary>
    private (float Low, float High) Way()
    {
        Extent own = Extent.From(Bounds);
        return (own.Bottom + Length() / 2, own.Top - Length() / 2);
    }
}
