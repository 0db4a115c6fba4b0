using Engine;

namespace Korb_Mirel;

/// <summary>Label that tells what stars are for: they open the gift drawers of <see cref="PiggyBank"/>.</summary>
public sealed class StarUseLabel : PlayerDataView
{
    /// <summary>Text keys. The first text is shown until the player has the stars for all drawers, the second from then on.</summary>
    [TextKey]
    public string Before = "Stars_Use", After = "Stars_Done";

    /// <summary>Key of the text that is shown while a drawer's gift can be collected. Empty: one of the other two texts is shown.</summary>
    [TextKey]
    public string Waiting = "";

    public Label? Words;

    protected override void Draw() => Words?.Key = Waiting != "" && Scenes.Find<PiggyBank>(Node)?.Drawers.Exists(static drawer => drawer.IsWaiting) == true
        ? Waiting
        : Hub.gameData.TotalStarCount < PiggyBank.StarsForAllDrawers ? Before : After;
}
