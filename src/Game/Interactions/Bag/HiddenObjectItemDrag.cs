using Engine;

namespace Quor_Common;

/// <summary>
/// A thing that lies in the scene and can be dragged to the <see cref="HiddenObjectItemDropArea"/> that needs it. From anywhere else it flies back.
/// </summary>
public sealed class HiddenObjectItemDrag : Component, IPointerDrag
{
    private const float ReturnSeconds = 0.25f;

    public Node? HiddenGameCamera;
    public Picture? HiddenObjectItemImage;

    /// <summary>Object to whose position the thing flies back. Without one, the thing stays where it was dropped.</summary>
    public Node? HiddenObjectItemInitialPosition;
    public bool CanDrag;
    public bool IsDropped;

    public void SetImageRaycast(bool canTouch) => HiddenObjectItemImage?.Touch = canTouch;

    public void OnDropped()
    {
        IsDropped = true;
        Node.Hide();
    }

    public void OnPointerDragBegin(Finger finger) => Node.StopTweens();

    public void OnPointerDrag(Finger finger)
    {
        if (CanDrag)
            Node.WorldPosition = finger.Position + HiddenObjectItem.DragOffset;
    }

    public void OnPointerDragEnd(Finger finger)
    {
        if (!IsDropped && HiddenObjectItemInitialPosition is { } home)
            Node.MoveToWorld(home.WorldPosition, ReturnSeconds, Ease.InQuad);
    }
}
