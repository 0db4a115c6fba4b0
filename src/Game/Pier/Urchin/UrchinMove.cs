using System.Globalization;

namespace Quor_Common.Earned_Coins.P11;

/// <summary>A stone slides into the gap beside it, or turns. Written as <c>b3N</c>, or <c>b3@</c> for a turn; a1 is the upper left cell.</summary>
/// <param name="Side">Where it goes; none for a turn.</param>
public readonly record struct UrchinMove(int Column, int Row, Stone Side)
{
    public static UrchinMove Read(string text) => new(text[0] - 'a', int.Parse(text.AsSpan(1, 1), CultureInfo.InvariantCulture) - 1, UrchinRules.Letters.GetValueOrDefault(text[2]) & Stone.Sides);

    public override string ToString() => $"{(char)('a' + Column)}{Row + 1}{(Side == Stone.Gap ? "@" : $"{Side}"[..1])}";
}
