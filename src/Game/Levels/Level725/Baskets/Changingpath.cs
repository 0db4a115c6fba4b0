using Engine;

namespace Quor_Common.Quor_Level_725;

/// <summary>A pulley in the puzzle with the baskets (<see cref="RotationAngle_725"/>). It swaps the baskets that hang at two places.</summary>
public sealed class Changingpath
{
    public Button ChangingpathButton = null!;

    /// <summary>The two places whose baskets this pulley swaps, as indices in <see cref="RotationAngle_725.Movableobjects"/>.</summary>
    public int[] Placetomove = [];

    /// <summary>
    /// The points over which the basket of the first place travels to the second one. The last point is the second place; the first place isn't among them.
    /// </summary>
    public Node[] Path1 = [];

    /// <summary>
    /// The points over which the basket of the second place travels to the first one. The last point is the first place; the second place isn't among them.
    /// </summary>
    public Node[] path2 = [];
}
