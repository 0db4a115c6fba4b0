using System.Globalization;

namespace Quor_Common.EyesBlade;

/// <summary>
/// Reads a level of Held at Customs from a line of text, such as <c>4 3 1... ##.1</c>. First come the row and the column of its upper left corner, both from
/// 0, then its rows from the top, with a character for each cell. All cells round them are panelling.
/// <para>
/// The characters: <c>.</c> empty; <c>#</c> panelling; <c>1</c> to <c>4</c> crates, by their kind; <c>S</c> sack; <c>s</c> stone; <c>=</c> rotten plank;
/// <c>t</c> tar; <c>g</c> glue; <c>b</c> barrel; <c>c</c> the inspector's tea; <c>p</c>, <c>q</c>, <c>P</c> pelicans that swallow one piece, two, none;
/// <c>)</c>, <c>(</c> brushes that stop pushes to the right, to the left; <c>&gt; &lt; ^ v</c> lamps, by the direction of their light; <c>E</c>, <c>F</c>
/// entries of chutes, and <c>e</c>, <c>f</c> their exits; <c>M</c>, <c>N</c> cranes, and <c>m</c>, <c>n</c> their switches.
/// </para>
/// </summary>
public static class YardText
{
    public const char Panelling = '#';

    // The index of a character is the piece's index in Manager.levelObjects. Chutes and cranes have a question mark here: they have codes of their own, below.
    private const string Signs = ".1234Ps=tbpqgc)(><????^vS";

    private static readonly Dictionary<char, int> _codes = new()
    {
        [Panelling] = -1,
        ['E'] = 100,
        ['e'] = -100,
        ['F'] = 101,
        ['f'] = -101,
        ['M'] = 200,
        ['m'] = -200,
        ['N'] = 201,
        ['n'] = -201,
    };

    public static BoxMatrixData Read(string text)
    {
        string[] parts = text.Split(' ');
        int top = int.Parse(parts[0], CultureInfo.InvariantCulture), left = int.Parse(parts[1], CultureInfo.InvariantCulture);
        var level = new BoxMatrixData();
        Array.Fill(level.integers, _codes[Panelling]);
        for (int row = 0; row < parts.Length - 2; row++)
        {
            for (int column = 0; column < parts[row + 2].Length; column++)
                level.setDataMatToArray(CodeOf(parts[row + 2][column]), top + row, left + column);
        }

        return level;
    }

    private static int CodeOf(char sign) => _codes.TryGetValue(sign, out int code) ? code : Signs.IndexOf(sign);
}
