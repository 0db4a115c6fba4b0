using System.Numerics;
using Engine;

namespace Quor_Common.EyesBlade;

/// <summary>
/// Places the cells of the board in Held at Customs. All pieces are children of this object, and all positions below are in units within it.
/// </summary>
[CreationOrder(-1)]
public class ScreenGrid : Component
{
    private const float ScaleMargin = 0.455f; // The scale of a piece is the width of its cell, less this.

    public float leftPadding = 5; // From the left edge of the screen to the board, in units.
    public float topPadding; // From the upper edge of the screen to the board, in units. The game has none: there, an awning covers the first rows.
    public float screenCoverage = 0.5f; // Share of the screen's width that the board may take.

    /// <summary>Width of a cell in units. Cells are square.</summary>
    public float cellWidth { get; private set; }

    public float cellHeight => cellWidth;

    /// <summary>Lower left corner of the screen while the camera isn't zoomed, in units within this object.</summary>
    public Vector2 bottomLeft { get; private set; }

    /// <summary>
    /// Upper right corner of the screen while the camera isn't zoomed, less <see cref="topPadding"/>, in units within this object. Its Y is the board's upper
    /// edge.
    /// </summary>
    public Vector2 topRight { get; private set; }

    /// <summary>X of the board's left edge, in units within this object.</summary>
    public float xStart { get; private set; }

    public void InitializeGrid()
    {
        topRight = new Vector2(10, 5.625f - topPadding);
        bottomLeft = new Vector2(-10, -5.625f);
        Vector2 size = topRight - bottomLeft;
        cellWidth = MathF.Min(size.X * screenCoverage, size.Y) / Math.Max(GameData.rows, GameData.cols);
        xStart = bottomLeft.X + leftPadding;
    }

    public Vector2 GetCellCenter(int row, int column) => PositionOf(new Vector2(column, row));

    /// <summary>Scale of all pieces on this board, by which each fills its cell.</summary>
    public Vector2 getCellScale() => new(cellWidth - ScaleMargin);

    /// <returns>Row and column of the cell at this place, from 0 at the upper left; −1 for both outside the board.</returns>
    public (int Row, int Column) GetCellByPosition(float x, float y)
    {
        if (x >= xStart && x < xStart + (cellWidth * GameData.cols) && y <= topRight.Y && y > topRight.Y - (cellHeight * GameData.rows))
            return ((int)((topRight.Y - y) / cellHeight), (int)((x - xStart) / cellWidth));
        Log.Write("Position is outside the grid bounds.");
        return (-1, -1);
    }

    /// <summary>Returns the middle of a cell, in units within this object.</summary>
    /// <param name="cell">Column and row, from 0 at the upper left; with fractions for places between two cells.</param>
    internal Vector2 PositionOf(Vector2 cell) => new(xStart + (cellWidth * (cell.X + 0.5f)), topRight.Y - (cellHeight * (cell.Y + 0.5f)));

    protected override void Created() => InitializeGrid();
}
