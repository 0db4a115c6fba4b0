using System.Numerics;

namespace Engine;

/// <summary>An upright scroll bar for a <see cref="ScrollView"/>. Its thumb, which the player drags, is hidden while the whole content is seen.</summary>
public class ScrollBar : Widget, IPointerDrag
{
    private const float ShortestThumb = 0.6f;
    private float _grabOffset;

    public ScrollView? View { get; set; }

    public Node? Thumb { get; set; }

    protected override float PressScale => 1;

    public override void OnPointerPress(Finger finger)
    {
        base.OnPointerPress(finger);
        if (Thumb == null || View == null)
            return;
        float beside = Thumb.Position.Y - Node.FromScreenToLocal(finger.Position).Y;
        _grabOffset = Math.Abs(beside) <= ThumbLength() / 2 ? beside : 0;
        Follow(finger);
    }

    public void OnPointerDrag(Finger finger) => Follow(finger);

    protected internal override void Created()
    {
        Thumb ??= Node.Child("Thumb");
        if (Picture != null || Node.Size is not { } size)
            return;
        Skin.AddPicture(Node, "Track", App.Skin.ScrollTrack, size);
        Picture = Skin.AddPicture(Node, "Thumb", App.Skin.ScrollThumb, size);
        Thumb = Picture.Node;
    }

    protected internal override void EachFrameLate()
    {
        if (Thumb == null || !View.Exists())
            return;
        Thumb.IsOn = View.VisiblePart < 0.999f;
        Thumb.Size = new Vector2(Thumb.Size?.X ?? Node.Size!.Value.X, ThumbLength());
        (float low, float high) = ThumbRange();
        Thumb.Position = Thumb.Position with { Y = float.Lerp(low, high, Math.Clamp(View.VerticalPlace, 0, 1)) };
    }

    private void Follow(Finger finger)
    {
        (float low, float high) = ThumbRange();
        if (View.Exists() && IsUsable && high > low)
            View.VerticalPlace = Math.Clamp((Node.FromScreenToLocal(finger.Position).Y + _grabOffset - low) / (high - low), 0, 1);
    }

    private float ThumbLength() => Math.Max(ShortestThumb, Extent.From(Bounds).Size.Y * View!.VisiblePart);

    /// <summary>Lowest and highest position of the thumb's middle, in units of the scroll bar's object.</summary>
    private (float Low, float High) ThumbRange()
    {
        Extent own = Extent.From(Bounds);
        return (own.Bottom + ThumbLength() / 2, own.Top - ThumbLength() / 2);
    }
}
