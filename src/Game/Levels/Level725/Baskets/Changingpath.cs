using Engine;

namespace Quor_Common.Quor_Level_725;

/// <summary>A pulley: it exchanges the baskets of two places.</summary>
public sealed class Changingpath
{
    public Button ChangingpathButton = null!;

    /// <summary>How the first basket travels, and how the second: one above the wire, one below.</summary>
    public Node[] Path1 = [];
    public Node[] path2 = [];

    /// <summary>The two places, by their numbers.</summary>
    public int[] Placetomove = [];
}
