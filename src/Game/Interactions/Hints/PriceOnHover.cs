using Engine;

namespace Quor_Common;

/// <summary>What the next hint costs changes with all that the player does. So it is told to whoever points at the lantern, and doesn't blink beside the picture.</summary>
public sealed class PriceOnHover : Component, IPointerHover
{
    private const float Seconds = 0.15f;

    public Node Price = null!;

    public void OnPointerEnter(Finger finger) => Price.FadeTo(1, Seconds);

    public void OnPointerLeave(Finger finger) => Price.FadeTo(0, Seconds);

    protected override void Enabled() => Price.Alpha = 0;
}
