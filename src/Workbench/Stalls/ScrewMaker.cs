using Quor.ExtraPuzzle_2;

namespace Workbench.Stalls;

/// <summary>Trays of nuts and bolts: these can't be flipped, only turned.</summary>
internal sealed class ScrewMaker : TurnoverMaker
{
    public override int Game => 13;

    public override string File => "content/barrows/earnedcoins_p13/levels.scene";

    public override int Count => 150;

    /// <summary>Upside down is two turns away, and the wrong way round nothing comes loose. There is rust from the start.</summary>
    public override IEnumerable<MadeLevel> First =>
    [
        new(".... 2... 2.1. 121#", "Left Left", 1),
        new(".2.. .2.. .1.. 21.1", "Right Left", 2),
    ];

    protected override TurnoverMove[] Hands { get; } = [TurnoverMove.Left, TurnoverMove.Right];

    /// <summary>With half the moves, there is more of it.</summary>
    protected override (double Least, double Most) LuckAt(double height) => (0, 0.2);

    protected override int TurnsAt(double height) => (int)Math.Round(3 + (5 * height));

    protected override double Height(int level) => (level - 4) / 147.0;

    protected override int DullRow => 4;
}
