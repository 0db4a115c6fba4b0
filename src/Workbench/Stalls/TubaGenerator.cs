using System.Globalization;
using Quor_Common.Quor_Extra_4;

namespace Workbench.Stalls;

/// <summary>
/// Generates the levels of Ten Pieces for Tuba. In this small game, the player shoots bubbles from a tuba at those on a board; three or more of one colour that
/// touch burst. The boards are handmade; the solutions, and how many bubbles the player may shoot, are worked out.
/// </summary>
internal sealed class TubaGenerator : LevelGenerator
{
    private const int Players = 60; // Careless players who are simulated for each level. The number of bubbles depends on how many shots they need.
    private const int MostShots = 60;
    private const int Rounds = 4; // At the end, players may have to wait for a bubble of a certain colour. So each colour comes so many times more.

    // As TubaPiece reads them, but without the number of bubbles to shoot.
    private static readonly string[] _pieces =
    [
        "..aaa.bbb../..aa..bb.. a b ab",
        "....cc...../...aab..../..abbaab.../...abba... a c bca",
        "..bbaabb.../.ccaacc.../..aabbaa... a b cab",
        ".a..b.b..a./.a..bb..a./.cc.aaa.cc./.cc.bb.cc. c b acb",
        "aabbcdcbbaa/aabcddcbaa/.abbcdcbba./..abccba../...abbba... b a cdab",
        "..d.....d../.dd....dd./.dadcccdad./.aabccbaa./..aabbbaa../....bb.... b a cadb",
        "abc.....cba/aab....baa/.aab...baa./..cb..bc../...cb.bc... b a cab",
        "aabbcccbbaa/abbcddcbba/.bccdadccb./.bcdaadcb./..cdaaadc../..ddaadd../...bbabb.../....bb.... b a dbca",
        "aab.cdc.baa/abb.cc.bba/aeeb.d.beea/.eeb.dbee./..cccdccc../...cddc.../....ddd.... d e cabde",
        "aaabbbcccdd/aabbbcccdd/eeddaaabbcc/eeddaabbcc/.eecccddde./..bccdde../..abbaaec../...aabcc.. a d becad",
    ];

    public override int Game => 4;

    public override string File => "content/pier/tuba/pieces-levels.scene";

    public override Type Level => typeof(BallManager);

    public override int Count => _pieces.Length;

    public override IEnumerable<GeneratedLevel> Handmade => _pieces.Select((line, number) => Compose(line, number, rounds: Rounds)
        ?? throw new InvalidOperationException($"No solution was found for level {number + 1}."));

    public override IEnumerable<GeneratedLevel> Generate(Random random) => [];

    /// <summary>
    /// Solves a board, and works out how many bubbles the player may shoot: half as many again as nine of ten careless players need, but at least six more than
    /// the solution has, and three for each four on the board.
    /// </summary>
    /// <param name="line">
    /// The level as text, such as <c>..aa.bb../..a.b... a b ab</c>: as <see cref="TubaPiece"/> reads it, but without the number of shots.
    /// </param>
    /// <param name="number">The level's number, from 0, by which levels are sorted.</param>
    /// <param name="fewest">How many shots the solution must have at least.</param>
    /// <param name="most">How many shots the solution may have.</param>
    /// <param name="players">How many careless players are simulated.</param>
    /// <param name="rounds">
    /// The player gets at least so many bubbles of each colour more than nine of ten careless players need, since players may have to wait for one at the end.
    /// </param>
    /// <returns>Null if no solution with such a number of shots was found.</returns>
    internal static GeneratedLevel? Compose(string line, int number, int fewest = 1, int most = MostShots, int players = Players, int rounds = 0)
    {
        var piece = new TubaPiece($"{line} {most}");
        if (TubaPlay.Best(piece) is not { } best || best.Count(shot => shot != TubaPlay.Swap) < fewest)
            return null;
        int shots = best.Count(shot => shot != TubaPlay.Swap);
        int[] careless = [.. Enumerable.Range(0, players).AsParallel().Select(seed => TubaPlay.Careless(piece, new Random(seed), MostShots)).Order()];
        int slow = careless[players * 9 / 10];
        int balls = new[] { shots + 6, (int)MathF.Round(slow * 1.5f), slow + (rounds * piece.Order.Length), piece.Bubbles.Count() * 3 / 4 }.Max();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"piece {number + 1}: {shots} shots at best, careless players {careless[players / 2]} to {slow}, {balls} bubbles"));
        return new GeneratedLevel($"{line} {balls}", string.Join(' ', best), number);
    }
}
