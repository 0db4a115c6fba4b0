using System.Globalization;
using System.Numerics;

namespace Quor_Common.Quor_Extra_3;

/// <summary>One of the two planks beside a wheel in Seals at Tea. In texts, <c>3L</c> is the left plank of the third wheel.</summary>
/// <param name="Wheel">Index of the wheel, from 0, so 2 for <c>3L</c>. Wheels are numbered row by row from the top, each row from the left.</param>
public readonly record struct Plank(int Wheel, bool IsLeft)
{
    public static Plank Read(string text) => new(int.Parse(text[..^1], CultureInfo.InvariantCulture) - 1, text[^1] == 'L');

    public override string ToString() => $"{Wheel + 1}{(IsLeft ? 'L' : 'R')}";
}

/// <summary>
/// A level of Seals at Tea, in which dumplings lie on the two planks beside a wheel until the player opens one. In its text, such as
/// <c>clas lcas 8 3R! 4L+6L 1~</c>, come first the seals from left to right, each by the flavour that it eats (<c>c</c> coral, <c>s</c> sea, <c>a</c> amber,
/// <c>l</c> leaf), then the dumplings in the order in which they fall, and the seconds from one to the next.
/// <para>
/// The rest is optional, and counts wheels and seals from 1. <c>3R!</c>: the right plank of wheel 3 is rusty and never opens. <c>4L+6L</c>: the left planks of
/// wheels 4 and 6 are chained, so that they open together. <c>1~</c>: seal 1 keeps changing seats with its right neighbour. <c>4&gt;</c>: wheel 4 moves to
/// and fro between its own place and the next, which has no wheel.
/// </para>
/// </summary>
public sealed record TeaTable(string Seals, string Dumplings, int Seconds)
{
    public const string Flavours = "csal"; // Coral, sea, amber, leaf.

    public const float Spacing = 3.1f; // Units from one wheel or seat to the next in its row.
    private const float RowHeight = 2.1f;
    private const float TopRowY = 2.5f;

    public HashSet<Plank> Rusty { get; } = [];

    public List<(Plank One, Plank Other)> Chains { get; } = [];

    /// <summary>Index in <see cref="Seals"/> of the two that keep changing seats: that of the left one at the start. Null if there are none.</summary>
    public int? SwappingSeal { get; private set; }

    /// <summary>
    /// Index of the wheel that moves to and fro all the time, between its own place in its row and the next one. Wheels are numbered from 0, row by row from
    /// the top. Null if all stand still.
    /// </summary>
    public int? MovingWheel { get; private set; }

    /// <summary>The number of rows of wheels. The first row has one wheel, and each row one more than that above it.</summary>
    public int Rows => Seals.Length - 1;

    public int Wheels => Rows * (Rows + 1) / 2;

    public static TeaTable Read(string text)
    {
        string[] words = text.Split(' ');
        var table = new TeaTable(words[0], words[1], int.Parse(words[2], CultureInfo.InvariantCulture));
        foreach (string word in words[3..])
        {
            if (word[^1] == '!')
                table.Rusty.Add(Plank.Read(word[..^1]));
            else if (word[^1] == '~')
                table.SwappingSeal = int.Parse(word[..^1], CultureInfo.InvariantCulture) - 1;
            else if (word[^1] == '>')
                table.MovingWheel = int.Parse(word[..^1], CultureInfo.InvariantCulture) - 1;
            else if (word.Split('+') is [var one, var other])
                table.Chains.Add((Plank.Read(one), Plank.Read(other)));
        }

        return table;
    }

    /// <summary>Returns where a wheel or seat lies, in units within the level's object.</summary>
    /// <param name="number">Index of the wheel, from 0. The numbers of the seats follow that of the last wheel, from left to right.</param>
    public static Vector2 PositionOf(int number)
    {
        int row = RowOf(number);
        int inRow = number - (row * (row + 1) / 2);
        return new Vector2((inRow - (row / 2f)) * Spacing, TopRowY - (row * RowHeight));
    }

    /// <summary>Returns the wheel or seat to which a dumpling falls from a plank, as a number for <see cref="PositionOf"/>.</summary>
    public static int PlaceBelow(Plank plank) => plank.Wheel + RowOf(plank.Wheel) + (plank.IsLeft ? 1 : 2);

    public IEnumerable<Plank> ChainedTo(Plank plank) =>
        Chains.Where(chain => chain.One == plank || chain.Other == plank).Select(chain => chain.One == plank ? chain.Other : chain.One);

    private static int RowOf(int number)
    {
        int row = 0;
        while ((row + 1) * (row + 2) / 2 <= number)
            row++;
        return row;
    }
}
