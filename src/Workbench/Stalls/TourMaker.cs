using Quor_Common.Quor_Extra_4;

namespace Workbench.Stalls;

/// <summary>Pieces for a tuba that travels: narrow ones, composed by chance, the same from both sides.</summary>
internal sealed class TourMaker : StallMaker
{
    private const int Places = 9;
    private const int Encore = 5; // Every fifth is a short one, to breathe.
    private const int FewestOfAColour = 3;
    private const int FewestShots = 2; // One that is won by the first is no piece.

    public override int Game => 16;

    /// <summary>The first are composed by hand: chance makes pieces that small too easy. The very first is won by way of the posts, which stand so close here.</summary>
    private static readonly string[] _overture =
    [
        "aaa...aaa/bbb..bbb/.bb...bb. a b ab",
        ".bb.a.bb./bb.aa.bb b a ab",
        "bbaaaaabb/.aa..aa. b a ba",
        "aabbbbbaa/aa.bb.aa b a aab",
    ];

    public override string File => "content/barrows/earnedcoins_p16/levels.scene";

    public override Type Level => typeof(BallManager);

    public override int Count => 99;

    public override IEnumerable<MadeLevel> First => _overture.Select((line, number) => TubaMaker.Compose(line, number, FewestShots) ?? throw new InvalidOperationException($"Piece {number + 1} is over too soon."));

    public override IEnumerable<MadeLevel> Draw(Random chance)
    {
        for (int number = _overture.Length; ; number++)
        {
            bool isEncore = (number + 1) % Encore == 0;
            double height = Math.Min(1, number / (double)Count);
            int rows = 3 + (int)(height * 3.5) - (isEncore ? 1 : 0);
            int colours = Math.Max(3, (number < 12 ? 3 : number < 40 ? 4 : 5) - (isEncore ? 1 : 0));
            int fewest = 3 + (int)(height * 5) - (isEncore ? 1 : 0);
            MadeLevel? made = null;
            while (made == null)
            {
                string line = Write(chance, rows, colours);
                if (IsColourful(line, colours))
                    made = TubaMaker.Compose(line, number, fewest, most: fewest + 4, players: 20);
            }

            yield return made;
        }
    }

    /// <summary>Every colour that the tuba blows is wanted, and none is nearly all there is.</summary>
    private static bool IsColourful(string line, int colours)
    {
        string board = line[..line.IndexOf(' ')];
        int all = board.Count(char.IsLetter);
        return Enumerable.Range('a', colours).Select(colour => board.Count(letter => letter == colour)).All(count => count >= FewestOfAColour && count * (colours + 1) <= all * 2);
    }

    private static string Write(Random chance, int rows, int colours)
    {
        var board = new List<char[]>();
        while (board.Count < rows)
            board.Add(Row(chance, board, colours));
        char[] order = [.. Enumerable.Range('a', colours).Select(letter => (char)letter)];
        chance.Shuffle(order);
        return $"{string.Join('/', board.Select(row => new string(row)))} {order[^1]} {order[0]} {new string(order)}";
    }

    /// <summary>Each bubble hangs from one above it, and likes its colour.</summary>
    private static char[] Row(Random chance, List<char[]> above, int colours)
    {
        int width = Places - (above.Count & 1);
        char[] row = [.. Enumerable.Repeat('.', width)];
        for (int column = 0; column < (width + 1) / 2; column++)
        {
            int left = above.Count % 2 == 0 ? column - 1 : column;
            char[] holders = above.Count == 0 ? [] : [.. new[] { left, left + 1 }.Where(place => place >= 0 && place < above[^1].Length).Select(place => above[^1][place]).Where(colour => colour != '.')];
            char[] friends = column > 0 && row[column - 1] != '.' ? [.. holders, row[column - 1]] : holders;
            if ((above.Count > 0 && holders.Length == 0) || chance.Next(10) < (above.Count < 2 ? 0 : 2))
                continue;
            row[column] = row[width - 1 - column] = friends.Length > 0 && chance.Next(10) < 6 ? friends[chance.Next(friends.Length)] : (char)('a' + chance.Next(colours));
        }

        return row;
    }
}
