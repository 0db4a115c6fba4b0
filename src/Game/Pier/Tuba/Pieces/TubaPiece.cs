using System.Globalization;
using System.Numerics;
using Quor_Common.Quor_Extra_9;

namespace Quor_Common.Quor_Extra_4;

/// <summary>
/// A level of the tuba game with a limited number of shots, won when no bubble is left. In its text, such as <c>..aa.bb../..a.b... a b ab 8</c>, stand one
/// after the other: the rows of bubbles from the top, with a dot for an empty place (each second row is a place shorter and lies half a bubble further right);
/// the first bubble in the tuba; the spare one; those that follow, again and again; the number of shots. The letters a to h are colours.
/// </summary>
public sealed class TubaPiece
{
    /// <summary>Where shots begin, in the world, for searches that have no scene. Whoever moves the tuba in the scene must change this, too.</summary>
    public static readonly Vector2 TubaPosition = new(0, -3.6f);

    private const float TopRowY = 3.5f;

    // The colours of the letters a to h. Few colours are easier to tell apart, so levels use the first ones most.
    private static readonly BallColors[] _letters =
        [BallColors.Orange, BallColors.DarkBlue, BallColors.Green, BallColors.LightBrown, BallColors.Purple, BallColors.LightBlue,
            BallColors.Pink, BallColors.BluishGreen];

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

    /// <summary>The bubbles that come into the tuba after <see cref="First"/>, one after each shot. After the last of them, this list begins again.</summary>
    public BallColors[] Order { get; }

    /// <summary>How many bubbles the player may shoot.</summary>
    public int Balls { get; }

    /// <summary>The bubbles that hang on the board at the beginning.</summary>
    public IEnumerable<(Cell Cell, BallColors Colour)> Bubbles =>
        from row in Enumerable.Range(0, _rows.Length)
        from column in Enumerable.Range(0, _rows[row].Length)
        where _rows[row][column] != '.'
        select (new Cell(column, row), ColourOf(_rows[row][column]));

    /// <summary>Returns an empty board that is as wide as the level's first row.</summary>
    public BubbleBoard<T> NewBoard<T>() where T : IBubble
    {
        float edge = (_rows[0].Length - 1) * HexGrid.Width / 2;
        return new BubbleBoard<T>(new HexGrid(new Vector2(-edge, TopRowY)), edge + 0.05f);
    }

    private static BallColors ColourOf(char letter) => _letters[letter - 'a'];
}
