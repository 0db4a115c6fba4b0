using System.Globalization;

namespace Quor_Common.Earned_Coins.P11;

/// <summary>
/// A move in Urchin Home: a stone slides into the gap beside it, or turns by a quarter. In solutions, <c>b3N</c> slides the stone in the second column and
/// third row up (<c>E</c>: right, <c>S</c>: down, <c>W</c>: left), and <c>b3@</c> turns it.
/// </summary>
/// <param name="Column">From 0, from the left.</param>
/// <param name="Row">From 0, from the top.</param>
/// <param name="Side">The side to which the stone slides. <see cref="Stone.Gap"/> if it turns.</param>
public readonly record struct UrchinMove(int Column, int Row, Stone Side)
{
    public static UrchinMove Read(string text) =>
        new(text[0] - 'a', int.Parse(text.AsSpan(1, 1), CultureInfo.InvariantCulture) - 1, UrchinRules.Letters.GetValueOrDefault(text[2]) & Stone.Sides);

    public override string ToString() => $"{(char)('a' + Column)}{Row + 1}{(Side == Stone.Gap ? "@" : $"{Side}"[..1])}";
}
