using Quor.ExtraPuzzle_2;

namespace Workbench.Stalls;

/// <summary>
/// Generates the levels of The Loose Screw. This small game has the rules of Turnover: the player moves a tray, pieces fall, and three equal ones that touch
/// disappear. But the tray can only be turned by a quarter, not flipped upside down.
/// </summary>
internal sealed class ScrewGenerator : TurnoverGenerator
{
    public override int Game => 13;

    public override string File => "content/barrows/earnedcoins_p13/levels.scene";

    public override int Count => 150;

    /// <summary>
    /// Two levels that show what is different from Turnover: the tray is only turned, and rusty pieces (#), which never disappear, occur from the start.
    /// </summary>
    public override IEnumerable<GeneratedLevel> Handmade =>
    [
        new(".... 2... 2.1. 121#", "Left Left", 1),
        new(".2.. .2.. .1.. 21.1", "Right Left", 2),
    ];

    protected override TurnoverMove[] AllowedMoves { get; } = [TurnoverMove.Left, TurnoverMove.Right];

    /// <summary>
    /// How often random moves may win a level, from 0 (never) to 1 (always). Unlike in Turnover, this is the same for all levels: there are only two kinds of
    /// moves, so luck wins more often.
    /// </summary>
    /// <param name="progress">From 0 for the first generated level to 1 for the last.</param>
    protected override (double Least, double Most) LimitsOfLuck(double progress) => (0, 0.2);

    protected override int SolutionLength(double progress) => (int)Math.Round(3 + (5 * progress));

    protected override double Progress(int level) => (level - 4) / 147.0;

    protected override int TooManyInARow => 4;
}
