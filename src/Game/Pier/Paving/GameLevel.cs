using Korb_Mirel;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>One hole in the pavement: its cells, then its slabs. Only its text is needed, so it is never shown.</summary>
public sealed class GameLevel : SmallGameLevel
{
    /// <summary>Those with a third number are stones, which lie there already.</summary>
    public string[] positions => Board.Split('|');

    public HexSlab[] pieces => [.. Solution.Split('|').Select(HexSlab.Read)];

    protected override void Make()
    {
    }
}
