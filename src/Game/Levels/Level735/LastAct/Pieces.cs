using Engine;

namespace Quor_Common.Quor_Level_735;

/// <summary>One half of something. Its other half has the same name.</summary>
public sealed class Pieces : Component, IPointerPress, ITouchable
{
    public Manager manager = null!;
    public Points startPoint = null!;

    public Points currentPoint { get; internal set; } = null!;

    /// <summary>It has found its other half, and left arm in arm.</summary>
    public bool isCrt { get; internal set; }

    public bool IsTouchable => manager.canPlay && !isCrt;

    public void OnPointerPress(Finger finger)
    {
        if (IsTouchable)
            manager.Select(this);
    }
}
