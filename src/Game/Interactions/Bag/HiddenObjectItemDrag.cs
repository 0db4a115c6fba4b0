using Engine;

namespace Quor_Common;

/// <summary>A thing in the scene that can be dragged to its <see cref="HiddenObjectItemDropArea"/>, and flies back from anywhere else.</summary>
public sealed class HiddenObjectItemDrag : Component, IPointerDrag
{
    private const float ReturnSeconds = 0.25f;

    public Node? HiddenGameCamera;
    public Picture? HiddenObjectItemImage;

    /// <summary>Where it flies back to.</summary>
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
