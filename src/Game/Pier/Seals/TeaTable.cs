using System.Globalization;
using System.Numerics;

namespace Quor_Common.Quor_Extra_3;

/// <summary>One side of a cradle. Cradles are numbered from 0, row by row.</summary>
public readonly record struct Plank(int Wheel, bool IsLeft)
{
    public static Plank Read(string text) => new(int.Parse(text[..^1], CultureInfo.InvariantCulture) - 1, text[^1] == 'L');

    public override string ToString() => $"{Wheel + 1}{(IsLeft ? 'L' : 'R')}";
}

/// <summary>
/// Who sits at tea, what is served, and how it gets there. As text: <c>clas lcas 8 3R! 4L+6L 1~</c> are the seals from left to right by the flavour
/// that they eat, the dumplings in their order, the seconds between two, a rusty plank, two that are chained, and a seal that changes seats with its
/// right neighbour. With <c>4></c>, the fourth wheel goes to and fro between its own place and the next, which has no wheel of its own.
/// </summary>
public sealed record TeaTable(string Seals, string Dumplings, int Seconds)
{
    public const string Flavours = "csal"; // Coral, sea, amber, leaf.

    public const float Across = 3.1f;
    private const float Down = 2.1f;
    private const float Top = 2.5f;

    public HashSet<Plank> Rusty { get; } = [];

    public List<(Plank One, Plank Other)> Chains { get; } = [];

    /// <summary>The left one of two seals that change seats.</summary>
    public int? Dancer { get; private set; }

    /// <summary>The wheel that goes to the next place and back.</summary>
    public int? Walker { get; private set; }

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
                table.Dancer = int.Parse(word[..^1], CultureInfo.InvariantCulture) - 1;
            else if (word[^1] == '>')
                table.Walker = int.Parse(word[..^1], CultureInfo.InvariantCulture) - 1;
            else if (word.Split('+') is [var one, var other])
                table.Chains.Add((Plank.Read(one), Plank.Read(other)));
        }

        return table;
    }

    /// <summary>Cradles, and after the last of them the seats.</summary>
    public static Vector2 PlaceOf(int cradle)
    {
        int row = RowOf(cradle);
        int inRow = cradle - (row * (row + 1) / 2);
        return new Vector2((inRow - (row / 2f)) * Across, Top - (row * Down));
    }

    /// <summary>The cradle or seat that a plank leads to.</summary>
    public static int Below(Plank plank) => plank.Wheel + RowOf(plank.Wheel) + (plank.IsLeft ? 1 : 2);

    public IEnumerable<Plank> ChainedTo(Plank plank) =>
        Chains.Where(chain => chain.One == plank || chain.Other == plank).Select(chain => chain.One == plank ? chain.Other : chain.One);

    private static int RowOf(int cradle)
    {
        int row = 0;
        while ((row + 1) * (row + 2) / 2 <= cradle)
            row++;
        return row;
    }
}
