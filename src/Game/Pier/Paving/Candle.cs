using System.Numerics;
using Engine;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>The candle that shows the player of Crazy Paving how much time is left until a win pays only one star.</summary>
public sealed class Candle : Component
{
    private const float MinHeight = 0.12f; // Part of the full height that always stays, as the candle never goes out.

    public Node? Wax, Flame;

    private float _fullHeight;

    /// <summary>Sets the height of the candle.</summary>
    /// <param name="burntPart">0: it is new; 1 and more: it has burnt down.</param>
    public void Burn(float burntPart)
    {
        if (_fullHeight == 0)
            _fullHeight = Wax!.Size!.Value.Y;
        float height = _fullHeight * Math.Clamp(1 - burntPart, MinHeight, 1);
        Wax!.Size = Wax.Size!.Value with { Y = height };
        Flame!.Position = Wax.Position + new Vector2(0, height);
    }
}
