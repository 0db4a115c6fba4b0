using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>A list that always comes to rest with a whole item at its top.</summary>
public sealed partial class ScrollingObjectSnap : ScrollView
{
    private const float GlidesOn = 200 / Screen.CanvasPerUnit; // Units a second: what is quicker isn't caught yet.

    private float _start;

    /// <summary>All items are as high as this one.</summary>
    public Node? SampleListItem;

    /// <summary>By how much it gets quicker each second on its way to the nearest item.</summary>
    public float SnapForce = 20;

    public float SnapSpeed { get; private set; }
    public bool IsSnapped { get; private set; } = true;

    private float Step => (SampleListItem?.Size?.Y ?? 1) + (Content?.Get<Column>()?.Spacing ?? 0);

    public override void OnPointerDragBegin(Finger finger)
    {
        base.OnPointerDragBegin(finger);
        IsSnapped = true; // The hand leads.
    }

    public override void OnPointerDragEnd(Finger finger)
    {
        base.OnPointerDragEnd(finger);
        LetGo();
    }

    public override void OnPointerWheel(Finger finger)
    {
        base.OnPointerWheel(finger);
        LetGo();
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
        if (Velocity.Length() > GlidesOn)
            SnapSpeed = 0;
        else if (Velocity.Length() < GlidesOn)
            MoveToNearest();
    }

    private void LetGo()
    {
        IsSnapped = false;
        SnapSpeed = 0;
    }

    private void MoveToNearest()
    {
        Velocity = Vector2.Zero;
        SnapSpeed += SnapForce * Time.Delta;
        Vector2 way = PlaceOf((int)MathF.Round((Content!.Position.Y - _start) / Step)) - Content.Position;
        float most = SnapSpeed * Time.Delta;
        IsSnapped = way.Length() <= most;
        MoveContent(Content.Position + (IsSnapped ? way : Vector2.Normalize(way) * most));
    }

    /// <summary>The last items can't come to the top: there the list ends.</summary>
    private Vector2 PlaceOf(int index)
    {
        Vector2 place = Content!.Position with { Y = _start + index * Step };
        return place - Beyond(place);
    }
}
