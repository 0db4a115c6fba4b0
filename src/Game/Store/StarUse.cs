using Engine;

namespace Korb_Mirel;

/// <summary>Says what stars are good for, and when one of Ballast's drawers waits for them.</summary>
public sealed class StarUse : HubView
{
    [TextKey]
    public string Before = "Stars_Use", After = "Stars_Done";

    /// <summary>While a drawer is open and full. Ballast's own page shows that without words.</summary>
    [TextKey]
    public string Waiting = "";

    public Label? Words;

    protected override void Draw() => Words?.Key = Waiting != "" && Scenes.Find<PiggyBank>(Node)?.Drawers.Exists(static drawer => drawer.IsWaiting) == true
        ? Waiting
        : Hub.gameData.TotalStarCount < PiggyBank.StarsOfCat ? Before : After;
}
