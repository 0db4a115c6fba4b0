using Quor.ExtraPuzzle_2;

namespace Workbench.Stalls;

/// <summary>Trays of nuts and bolts: these can't be flipped, only turned.</summary>
internal sealed class ScrewMaker : TurnoverMaker
{
    public override int Game => 13;

    public override string File => "content/barrows/earnedcoins_p13/levels.scene";

    public override int Count => 150;

    public override IEnumerable<MadeLevel> First =>
    [
        new(".... .... .3.1 1133", "Left", 1),
        new(".... .... 2.1. 1122", "Right", 2),
    ];

    protected override TurnoverMove[] Hands { get; } = [TurnoverMove.Left, TurnoverMove.Right];

    /// <summary>With half the moves, there is more of it.</summary>
    protected override (double Least, double Most) LuckAt(double height) => (0, 0.2);

    protected override int TurnsAt(double height) => (int)Math.Round(3 + (5 * height));

    protected override double Height(int level) => (level - 4) / 147.0;

    protected override int DullRow => 4;
}
