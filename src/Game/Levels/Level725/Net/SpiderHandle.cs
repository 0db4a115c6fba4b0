using Engine;

namespace Quor_Common.Quor_Level_725;

/// <summary>Lets the spider be dragged: a drag towards an arrow does what a touch of the arrow does.</summary>
public sealed class SpiderHandle : Component, IPointerDrag, ITouchable
{
    public Manager manager = null!;

    public bool IsTouchable => manager.IsTouchable;

    public void OnPointerDrag(Finger finger) { }

    public void OnPointerDragEnd(Finger finger) => manager.Pull(finger.Position - finger.Start);
}
