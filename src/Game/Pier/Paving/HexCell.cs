using System.Globalization;
using System.Numerics;
using Engine;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>A place among hexagons that stand in columns; odd columns lie half a cell higher. Written as <c>3,4</c>.</summary>
public readonly record struct HexCell(int Column, int Row)
{
    private const float Edge = 42, Height = 72.744f; // Canvas units.

    /// <summary>Its middle, in units.</summary>
    public Vector2 Place => new Vector2(((1.5f * Column) + 1) * Edge, (Row + (IsOdd(Column) ? 1 : 0.5f)) * Height) / Screen.CanvasPerUnit;

    /// <summary>From the middle to its corners.</summary>
    public static Vector2 Half => new Vector2(Edge, Height / 2) / Screen.CanvasPerUnit;

    public static bool IsOdd(int column) => (column & 1) != 0;

    public static HexCell Read(string text)
    {
        string[] parts = text.Split(',');
        return new HexCell(int.Parse(parts[0], CultureInfo.InvariantCulture), int.Parse(parts[1], CultureInfo.InvariantCulture));
    }

    public override string ToString() => $"{Column},{Row}";
}
