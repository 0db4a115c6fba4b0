using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>A scrolling list that stops with a whole item at its top edge. Only at the end of the list, the item there may be cut off.</summary>
public sealed partial class ScrollingObjectSnap : ScrollView
{
    private const float MaxSnapVelocity = 200 / Screen.CanvasPerUnit; // Units per second. While the list scrolls faster, it doesn't snap to an item.

    private float _start; // The content's vertical position when the first item is at the top edge.

    /// <summary>Any item of the list. All items must be as high as this one.</summary>
    public Node? SampleListItem;

    /// <summary>How fast the list accelerates towards the position at which it stops, in units per second squared.</summary>
    public float SnapForce = 20;

    /// <summary>How fast the list is moving at present to the position at which it stops, in units per second.</summary>
    public float SnapSpeed { get; private set; }
    /// <summary>Whether the list needn't be moved now: it stands still with an item at its top edge, or the player is still dragging it.</summary>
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
        if (IsSnapped || IsMovedByWheel || Content == null)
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

    /// <summary>
    /// Returns the position of the list's content, within its parent, with which an item is at the top edge. If the list is too short for that, returns the
    /// last position to which it can scroll.
    /// </summary>
    /// <param name="index">The item's index, counted from 0.</param>
    private Vector2 PlaceOf(int index)
    {
        Vector2 place = Content!.Position with { Y = _start + index * Step };
        return place - Beyond(place);
    }
}
