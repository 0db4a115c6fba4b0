using Engine;

namespace Korb_Mirel;

/// <summary>Says what stars are good for, which changes when all of Ballast's drawers are open.</summary>
public sealed class StarUse : HubView
{
    [TextKey]
    public string Before = "Stars_Use", After = "Stars_Done";

    public Label? Words;

    protected override void Draw() => Words?.Key = Hub.gameData.TotalStarCount < PiggyBank.StarsOfCat ? Before : After;
}
