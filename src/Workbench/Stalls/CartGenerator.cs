namespace Workbench.Stalls;

/// <summary>
/// Generates the levels of The Last Cart, a small game with the rules of Seals at Tea: the player opens planks, so that each cart rolls down to the right stop.
/// </summary>
internal sealed class CartGenerator : TeaGenerator
{
    // Difficulties that the levels take in turn, early, in the middle and late. See TeaGenerator.Draw.
    private static readonly int[] _early = [5, 9, 12], _middle = [7, 9, 13, 16], _late = [10, 14, 17, 19];

    public override int Game => 19;

    public override string File => "content/barrows/earnedcoins_p19/levels.scene";

    public override int Count => 100;

    /// <summary>
    /// The boards of the first three levels, as <see cref="Quor_Common.Quor_Extra_3.TeaTable"/> reads them. In each, a plank that doesn't open closes the
    /// shortest way.
    /// </summary>
    protected override string[] HandmadeTables => ["csa sac 7 2R!", "sca asc 7 2R!", "salc clas 8 4R! 3L!"];

    protected override int DifficultyOf(int level)
    {
        int[] difficulties = level switch { < 20 => _early, < 60 => _middle, _ => _late };
        return difficulties[(level - 4) % difficulties.Length];
    }
}
