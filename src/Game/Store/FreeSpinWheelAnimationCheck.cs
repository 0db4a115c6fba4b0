using Engine;

namespace Korb_Mirel;

/// <summary>The way to Stint's wheel turns as long as the wheel would.</summary>
public sealed class FreeSpinWheelAnimationCheck : HubView
{
    public Animator? FreeSpinWheelAnimator;

    protected override void Draw() => FreeSpinWheelAnimator?.Speed = Hub.HasFreeSpin ? 1 : 0;
}
