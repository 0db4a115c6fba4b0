using Quor_Common.Quor_Extra_4;

namespace Workbench.Stalls;

/// <summary>
/// Generates the levels of Tuba on Tour, a small game with the rules of Ten Pieces for Tuba: the player shoots bubbles at those on a board, and three or more
/// of one colour that touch burst. Its boards are narrow, random and symmetrical.
/// </summary>
internal sealed class TourGenerator : LevelGenerator
{
    private const int Places = 9; // Bubbles in a full row.
    private const int EasyEach = 5; // Every fifth level is easier.
    private const int FewestOfAColour = 3; // Each colour has at least so many bubbles on a board.
    private const int FewestShots = 2; // A handmade level must not be won by the first shot.

    public override int Game => 16;

    /// <summary>
    /// The first levels of Tuba on Tour. They are handmade, since random boards of this size are too easy. In the very first, the player must shoot a bubble so
    /// that it bounces off a wall. They are texts as <see cref="TubaPiece"/> reads them, but without the number of shots.
    /// </summary>
    private static readonly string[] _handmade =
    [
        "aaa...aaa/bbb..bbb/.bb...bb. a b ab",
        ".bb.a.bb./bb.aa.bb b a ab",
        "bbaaaaabb/.aa..aa. b a ba",
        "aabbbbbaa/aa.bb.aa b a aab",
    ];

    public override string File => "content/barrows/earnedcoins_p16/levels.scene";

    public override Type Level => typeof(BallManager);

    public override int Count => 99;

    public override IEnumerable<GeneratedLevel> Handmade => _handmade.Select((line, number) => TubaGenerator.Compose(line, number, FewestShots)
        ?? throw new InvalidOperationException($"Level {number + 1} has no solution, or one that is too short."));

    public override IEnumerable<GeneratedLevel> Generate(Random random)
    {
        for (int number = _handmade.Length; ; number++)
        {
            bool isEasy = (number + 1) % EasyEach == 0;
            double height = Math.Min(1, number / (double)Count);
            int rows = 3 + (int)(height * 3.5) - (isEasy ? 1 : 0);
            int colours = Math.Max(3, (number < 12 ? 3 : number < 40 ? 4 : 5) - (isEasy ? 1 : 0));
            int fewest = 3 + (int)(height * 5) - (isEasy ? 1 : 0);
            yield return UntilMade(() => Draw(random, rows, colours) is var line && IsColourful(line, colours)
                ? TubaGenerator.Compose(line, number, fewest, most: fewest + 4, players: 20)
                : null);
        }
    }

    /// <summary>
    /// Whether each colour has at least <see cref="FewestOfAColour"/> bubbles on the board, and none has much more than one and a half times the average.
    /// </summary>
    /// <param name="line">
    /// The level as text, as <see cref="Draw"/> makes it. Only its first word matters, the rows of bubbles, in which each letter is a colour.
    /// </param>
    /// <param name="colours">How many colours there are.</param>
    private static bool IsColourful(string line, int colours)
    {
        string board = line[..line.IndexOf(' ')];
        int all = board.Count(char.IsLetter);
        return Enumerable.Range('a', colours).Select(colour => board.Count(letter => letter == colour))
            .All(count => count >= FewestOfAColour && count * (colours + 1) <= all * 2);
    }

    /// <summary>
    /// Makes a random level as text, such as <c>..aa.bb../..a.b... a b ab</c>. <see cref="TubaPiece"/> tells its format; only the number of shots is missing.
    /// </summary>
    /// <param name="rows">How many rows of bubbles the board has.</param>
    /// <param name="colours">How many colours there are.</param>
    private static string Draw(Random random, int rows, int colours)
    {
        var board = new List<char[]>();
        while (board.Count < rows)
            board.Add(Row(random, board, colours));
        char[] order = [.. Enumerable.Range('a', colours).Select(letter => (char)letter)];
        random.Shuffle(order);
        return $"{string.Join('/', board.Select(row => new string(row)))} {order[^1]} {order[0]} {new string(order)}";
    }

    /// <summary>
    /// Makes a random, symmetrical row of bubbles: the letters from a on are colours, "." an empty place. Each bubble hangs from one in the row above, and
    /// often has the colour of a neighbour.
    /// </summary>
    /// <param name="above">All rows above this one, from the top; none for the first row.</param>
    /// <param name="colours">How many colours there are.</param>
    private static char[] Row(Random random, List<char[]> above, int colours)
    {
        int width = Places - (above.Count & 1);
        char[] row = [.. Enumerable.Repeat('.', width)];
        for (int column = 0; column < (width + 1) / 2; column++)
        {
            int left = above.Count % 2 == 0 ? column - 1 : column;
            char[] holders = above.Count == 0 ? [] : [.. new[] { left, left + 1 }
                .Where(place => place >= 0 && place < above[^1].Length).Select(place => above[^1][place]).Where(colour => colour != '.')];
            char[] friends = column > 0 && row[column - 1] != '.' ? [.. holders, row[column - 1]] : holders;
            if ((above.Count > 0 && holders.Length == 0) || random.Next(10) < (above.Count < 2 ? 0 : 2))
                continue;
            row[column] = row[width - 1 - column] = friends.Length > 0 && random.Next(10) < 6
                ? friends[random.Next(friends.Length)]
                : (char)('a' + random.Next(colours));
        }

        return row;
    }
}
