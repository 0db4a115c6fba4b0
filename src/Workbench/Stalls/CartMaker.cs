namespace Workbench.Stalls;

/// <summary>Hills for The Last Cart: many more tables. Each has another twist than the one before it.</summary>
internal sealed class CartMaker : TeaMaker
{
    // Heights of tables with rust, with chains, with stops that change places, with carts in a hurry, and with all of it.
    private static readonly int[] _early = [5, 9, 12], _middle = [7, 9, 13, 16], _late = [10, 14, 17, 19];

    public override int Game => 19;

    public override string File => "content/barrows/earnedcoins_p19/levels.scene";

    public override int Count => 100;

    /// <summary>From the first, a line is closed, and one cart must go round.</summary>
    protected override string[] Tables => ["csa sac 7 2R!", "sca asc 7 2R!", "salc clas 8 4R! 3L!"];

    protected override int Height(int level)
    {
        int[] twists = level switch { < 20 => _early, < 60 => _middle, _ => _late };
        return twists[(level - 4) % twists.Length];
    }
}
