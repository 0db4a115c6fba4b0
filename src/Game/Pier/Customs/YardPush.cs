namespace Quor_Common.EyesBlade;

/// <summary>
/// A push of one piece in Held at Customs, by one cell. As text, it has a letter for the row, one for the column (<c>a</c> is 0), and the direction:
/// <c>eg&lt;</c> pushes the piece in row 4 and column 6 to the left, <c>eg&gt;</c> to the right, <c>egv</c> down.
/// </summary>
/// <param name="Row">Row of the piece before the push, from 0 at the top.</param>
/// <param name="Column">Column of the piece before the push, from 0.</param>
/// <param name="Direction">One of <see cref="Directions"/>.</param>
public readonly record struct YardPush(int Row, int Column, char Direction)
{
    public static readonly char[] Directions = ['<', '>', 'v'];

    /// <summary>By how many rows the piece moves down: 1, or 0 for a push to the side.</summary>
    public int Down => Direction == 'v' ? 1 : 0;

    /// <summary>By how many columns the piece moves to the right: 1, −1 for a push to the left, 0 for one down.</summary>
    public int Right => Direction switch
    {
        '<' => -1,
        '>' => 1,
        _ => 0,
    };

    /// <summary>
    /// Reads pushes that are separated by spaces, such as <c>eg&lt; egv</c>: a letter each for row and column (<c>a</c> is the uppermost row and the leftmost
    /// column), then <c>&lt;</c>, <c>&gt;</c> or <c>v</c> for the direction.
    /// </summary>
    public static IEnumerable<YardPush> Read(string text) =>
        text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(push => new YardPush(push[0] - 'a', push[1] - 'a', push[2]));

    public override string ToString() => $"{(char)('a' + Row)}{(char)('a' + Column)}{Direction}";
}
