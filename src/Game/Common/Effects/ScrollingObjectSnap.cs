using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>A list that always comes to rest with a whole item at its top.</summary>
public sealed partial class ScrollingObjectSnap : ScrollView
{
    private const float MaxSnapVelocity = 200 / Screen.CanvasPerUnit; // Units per second. While the list scrolls faster, it doesn't snap to an item.

    private float _start;

    /// <summary>All items are as high as this one.</summary>
    public Node? SampleListItem;

    /// <summary>Acceleration towards the nearest item, in units per second squared.</summary>
    public float SnapForce = 20;

    public float SnapSpeed { get; private set; }
    public bool IsSnapped { get; private set; } = true;

    private float Step => (SampleListItem?.Size?.Y ?? 1) + (Content?.Get<Column>()?.Spacing ?? 0);

    public override void OnPointerDragBegin(Finger finger)
    {
        base.OnPointerDragBegin(finger);
        IsSnapped = true; // No snapping while the player drags the list.
    }

    public override void OnPointerDragEnd(Finger finger)
    {
        base.OnPointerDragEnd(finger);
        BeginSnapping();
    }

    public override void OnPointerWheel(Finger finger)
    {
        base.OnPointerWheel(finger);
        BeginSnapping();
    }

    protected override void Created()
    {
        base.Created();
        _start = Content?.Position.Y ?? 0;
    }

    protected override void EachFrameLate()
    {
        base.EachFrameLate();
        if (IsSnapped || Content == null)
            return;
        if (Velocity.Length() > MaxSnapVelocity)
            SnapSpeed = 0;
        else if (Velocity.Length() < MaxSnapVelocity)
            MoveToNearest();
    }

    private void BeginSnapping()
    {
        IsSnapped = false;
        SnapSpeed = 0;
    }

    private void MoveToNearest()
    {
        Velocity = Vector2.Zero;
        SnapSpeed += SnapForce * Time.Delta;
        Vector2 way = PlaceOf((int)MathF.Round((Content!.Position.Y - _start) / Step)) - Content.Position;
        float maxDistance = SnapSpeed * Time.Delta;
        IsSnapped = way.Length() <= maxDistance;
        MoveContent(Content.Position + (IsSnapped ? way : Vector2.Normalize(way) * maxDistance));
    }

    /// <summary>The place of the list that brings an item to the top, or as near to it as the list's end allows.</summary>
    private Vector2 PlaceOf(int index)
    {
        Vector2 place = Content!.Position with { Y = _start + index * Step };
        return place - Beyond(place);
    }
}
