namespace Workbench.Stalls;

/// <summary>Hills for The Last Cart: many more tables, which grow harder as slowly.</summary>
internal sealed class CartMaker : TeaMaker
{
    public override int Game => 19;

    public override string File => "content/barrows/earnedcoins_p19/levels.scene";

    public override int Count => 100;

    protected override int Height(int level) => 4 + ((level - 4) * 17 / 97);
}
