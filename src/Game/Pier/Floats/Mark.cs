using Engine;

namespace Quor_Common.Earn_Coins_P1;

/// <summary>A thing that lies between the floats in the game of pairs, such as a shell. It helps to remember places, and wobbles when it is touched.</summary>
public sealed class Mark : Component, IPointerPress
{
    private Tween? _wobble;

    public void OnPointerPress(Finger finger)
    {
        if (_wobble is not { IsRunning: true })
            _wobble = Node.ShakeTurn(0.6f, 16, 3);
    }
}
