using System.Globalization;

namespace Quor_Common.EyesBlade;

/// <summary>
/// Reads a level of Held at Customs from a line of text, such as <c>4 3 1... ##.1</c>. First come the row and the column of its upper left corner, then its
/// rows from the top, with a character for each cell. All cells round them are panelling.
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
