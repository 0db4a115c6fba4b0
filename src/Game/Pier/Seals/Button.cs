using Engine;

namespace Quor_Common.Quor_Extra_3;

/// <summary>An arrow beside the wheel that the player has selected in Seals at Tea. A touch opens the plank on that side.</summary>
public sealed class Button : Component, IPointerPress
{
    public bool isLeft;
    public Manager? manager;

    public void OnPointerPress(Finger finger)
    {
        if (manager is not { canPlay: true, isMoving: false, SelectedWheel: { } wheel })
            return;
        if (isLeft)
            wheel.openLeftgate();
        else
            wheel.openRightgate();
        manager.SelectWheel(null);
    }

    /// <summary>Dims the arrow while a touch would do nothing.</summary>
    protected override void EachFrame() => Node.Alpha = manager is { canPlay: true, isMoving: false } ? 1 : 0.45f;
}
