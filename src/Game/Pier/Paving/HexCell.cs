using System.Globalization;
using System.Numerics;
using Engine;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>
/// A cell in a grid of hexagons. Columns count to the right and rows upwards, both from 0. Odd columns lie half a cell higher than even ones.
/// Levels write a cell as <c>column,row</c>.
/// </summary>
public readonly record struct HexCell(int Column, int Row)
{
    private const float EdgeLength = 42, Height = 72.744f; // Of a hexagon, in units of the canvas.

    /// <summary>The middle of the cell, in units from the lower left corner of the grid.</summary>
    public Vector2 Centre => new Vector2(((1.5f * Column) + 1) * EdgeLength, (Row + (IsOdd(Column) ? 1 : 0.5f)) * Height) / Screen.CanvasPerUnit;

    /// <summary>Half the width and half the height of a cell, in units.</summary>
    public static Vector2 HalfSize => new Vector2(EdgeLength, Height / 2) / Screen.CanvasPerUnit;

    public static bool IsOdd(int column) => (column & 1) != 0;

    public static HexCell Read(string text)
    {
        string[] parts = text.Split(',');
        return new HexCell(int.Parse(parts[0], CultureInfo.InvariantCulture), int.Parse(parts[1], CultureInfo.InvariantCulture));
    }

    public override string ToString() => $"{Column},{Row}";
}
