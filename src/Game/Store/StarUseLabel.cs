using Engine;

namespace Korb_Mirel;

/// <summary>A label that tells the player what stars are for: they open the gift drawers of <see cref="PiggyBank"/>.</summary>
public sealed class StarUseLabel : PlayerDataView
{
    /// <summary>Text keys. Before is shown until the player has enough stars to open all gift drawers, After from then on.</summary>
    [TextKey]
    public string Before = "Stars_Use", After = "Stars_Done";

    /// <summary>
    /// Key of the text that replaces <see cref="Before"/> and <see cref="After"/> while a free gift waits in a gift drawer that stars have opened. Empty if
    /// there is no such text.
    /// </summary>
    [TextKey]
    public string Waiting = "";

    public Label? Words;

    protected override void Draw() => Words?.Key = Waiting != "" && Scenes.Find<PiggyBank>(Node)?.Drawers.Exists(static drawer => drawer.IsWaiting) == true
        ? Waiting
        : Hub.gameData.TotalStarCount < PiggyBank.StarsForAllDrawers ? Before : After;
}
