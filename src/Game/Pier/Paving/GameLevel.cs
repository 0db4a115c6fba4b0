using Korb_Mirel;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>A level of Crazy Paving: the cells of its hole, and the slabs that fill it. Its object stays hidden, since only its text is read.</summary>
public sealed class GameLevel : SmallGameLevel
{
    /// <summary>
    /// The cells of the hole, each as <c>column,row</c>, from 0 at the lower left. A third number, always 1, marks cells that a stone fills from the beginning.
    /// </summary>
    public string[] positions => Board.Split('|');

    public HexSlab[] pieces => [.. Solution.Split('|').Select(HexSlab.Read)];

    protected override void Make()
    {
    }
}
