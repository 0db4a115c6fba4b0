using Engine;

namespace Quor_Common;

/// <summary>The dark beside what was opened. A tap on it is meant for nothing there, and closes it.</summary>
public sealed class TapOutside : Component, IPointerClick, IPointerGround, ITouchable
{
    public SceneEvent OnTapped = new();

    /// <summary>It doesn't light up.</summary>
    public bool IsTouchable => false;

    public void OnPointerClick(Finger finger)
    {
        if (!finger.IsDragging)
            OnTapped.Raise();
    }
}
