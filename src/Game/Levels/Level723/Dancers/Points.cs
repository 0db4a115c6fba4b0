using Engine;

namespace Quor_Common.Quor_Level_723;

/// <summary>A square of a toy stage, and those that can be reached from it.</summary>
public sealed class Points : Component
{
    /// <summary>The dancer's last place.</summary>
    public bool isCrt;

    /// <summary>A trapdoor.</summary>
    public bool isWrong;

    public Points? up;
    public Points? down;
    public Points? right;
    public Points? left;

    /// <summary>Null where a rail or the rim is in the way, and for any other word.</summary>
    public Points? Neighbour(string direction) => direction switch
    {
        "u" => up,
        "d" => down,
        "l" => left,
        "r" => right,
        _ => null,
    };
}
