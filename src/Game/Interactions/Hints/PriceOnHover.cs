using Engine;

namespace Quor_Common;

/// <summary>
/// Shows the price on the hint button only while the pointer is over the button. The price of the next hint changes often, and would distract if it were always
/// shown.
/// </summary>
public sealed class PriceOnHover : Component, IPointerHover
{
    private const float Seconds = 0.15f;

    public Node Price = null!;

    public void OnPointerEnter(Finger finger) => Price.FadeTo(1, Seconds);

    public void OnPointerLeave(Finger finger) => Price.FadeTo(0, Seconds);

    protected override void Enabled() => Price.Alpha = 0;
}
