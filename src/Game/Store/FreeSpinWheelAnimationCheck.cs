using Engine;

namespace Korb_Mirel;

/// <summary>Animates the button that opens <see cref="FreeSpinWheel"/> while the player has a free turn.</summary>
public sealed class FreeSpinWheelAnimationCheck : PlayerDataView
{
    public Animator? FreeSpinWheelAnimator;

    protected override void Draw() => FreeSpinWheelAnimator?.Speed = Hub.HasFreeSpin ? 1 : 0;
}
