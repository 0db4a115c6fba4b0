using System.Globalization;
using System.Numerics;
using Quor_Common.Quor_Extra_9;

namespace Quor_Common.Quor_Extra_4;

/// <summary>
/// A piece for tuba: what hangs there, and what the tuba blows. Written "..aa.bb../..a.b.. a b ab 8": the rows from the top, the first bubble, the
/// spare one, those that follow again and again, and how many may be fired.
/// </summary>
public sealed class TubaPiece
{
    /// <summary>Where its bubbles start.</summary>
    public static readonly Vector2 Tuba = new(0, -3.6f);

    private const float Top = 3.5f;

    // Those that are told apart most easily come first.
    private static readonly BallColors[] _letters =
        [BallColors.Orange, BallColors.DarkBlue, BallColors.Green, BallColors.LightBrown, BallColors.Purple, BallColors.LightBlue, BallColors.Pink, BallColors.BluishGreen];

    private readonly string[] _rows;

    public TubaPiece(string line)
    {
        string[] parts = line.Split(' ');
        _rows = parts[0].Split('/');
        First = ColourOf(parts[1][0]);
        Spare = ColourOf(parts[2][0]);
        Order = [.. parts[3].Select(ColourOf)];
        Balls = int.Parse(parts[4], CultureInfo.InvariantCulture);
    }

    public BallColors First { get; }
    public BallColors Spare { get; }
    public BallColors[] Order { get; }
    public int Balls { get; }

    public IEnumerable<(Cell Cell, BallColors Colour)> Bubbles =>
        from row in Enumerable.Range(0, _rows.Length)
        from column in Enumerable.Range(0, _rows[row].Length)
        where _rows[row][column] != '.'
        select (new Cell(column, row), ColourOf(_rows[row][column]));

    /// <summary>An empty board, as wide as the first row.</summary>
    public BubbleBoard<T> NewBoard<T>() where T : IBubble
    {
        float edge = (_rows[0].Length - 1) * HexGrid.Width / 2;
        return new BubbleBoard<T>(new HexGrid(new Vector2(-edge, Top)), edge + 0.05f);
    }

    private static BallColors ColourOf(char letter) => _letters[letter - 'a'];
}
