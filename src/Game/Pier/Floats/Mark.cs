using Engine;

namespace Quor_Common.Earn_Coins_P1;

/// <summary>A shell or a boot between the floats. It isn't part of the game, but it feels a touch.</summary>
public sealed class Mark : Component, IPointerPress
{
    private Tween? _wobble;

    public void OnPointerPress(Finger finger)
    {
        if (_wobble is not { IsRunning: true })
            _wobble = Node.ShakeTurn(0.6f, 16, 3);
    }
}
