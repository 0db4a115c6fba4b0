using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>A turntable. Rails lead from it to its neighbours.</summary>
public sealed class Points : Component
{
    public Points? up;
    public Points? down;
    public Points? left;
    public Points? right;

    /// <param name="order">What an order's button stands for.</param>
    public Points? Neighbour(int order) => order switch
    {
        1 => up,
        2 => left,
        3 => down,
        4 => right,
        _ => null,
    };
}
