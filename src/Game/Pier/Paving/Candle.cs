using System.Numerics;
using Engine;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>Burns down while a game is played.</summary>
public sealed class Candle : Component
{
    private const float Stub = 0.12f; // Of its height; it never goes out.

    public Node? Wax, Flame;

    private float _height;

    /// <param name="part">0 is new, 1 burnt down.</param>
    public void Burn(float part)
    {
        if (_height == 0)
            _height = Wax!.Size!.Value.Y;
        float height = _height * Math.Clamp(1 - part, Stub, 1);
        Wax!.Size = Wax.Size!.Value with { Y = height };
        Flame!.Position = Wax.Position + new Vector2(0, height);
    }
}
