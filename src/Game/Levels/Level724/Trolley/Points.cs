using Engine;

namespace Quor_Common.Quor_Level_724;

/// <summary>Where rails meet between the shelves.</summary>
public sealed class Points : Component
{
    public Points? up;
    public Points? down;
    public Points? left;
    public Points? right;

    /// <param name="direction">As cards count them: 1 up, 2 left, 3 down, 4 right.</param>
    public Points? Neighbour(int direction) => direction switch
    {
        1 => up,
        2 => left,
        3 => down,
        4 => right,
        _ => null,
    };
}
