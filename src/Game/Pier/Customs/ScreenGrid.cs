using System.Numerics;
using Engine;

namespace Quor_Common.EyesBlade;

/// <summary>Where the yard's cells lie on the screen: it hangs from the upper edge. Everything in the yard lies in its object.</summary>
[CreationOrder(-1)]
public class ScreenGrid : Component
{
    private const float ScaleMargin = 0.455f; // So much smaller than its cell is the scale of a piece.

    public float leftPadding = 5;
    public float screenCoverage = 0.5f; // How much of the screen's width it may take.

    public float cellWidth { get; private set; }

    public float cellHeight => cellWidth;

    public Vector2 bottomLeft { get; private set; }

    public Vector2 topRight { get; private set; }

    public float xStart { get; private set; }

    public void InitializeGrid()
    {
        topRight = new Vector2(10, 5.625f);
        bottomLeft = -topRight;
        Vector2 size = topRight - bottomLeft;
        cellWidth = MathF.Min(size.X * screenCoverage, size.Y) / Math.Max(GameData.rows, GameData.cols);
        xStart = bottomLeft.X + leftPadding;
    }

    public Vector2 GetCellCenter(int row, int column) => PositionOf(new Vector2(column, row));

    public Vector2 getCellScale() => new(cellWidth - ScaleMargin);

    /// <returns>Row and column, or −1 for both beside the yard.</returns>
    public (int Row, int Column) GetCellByPosition(float x, float y)
    {
        if (x >= xStart && x < xStart + (cellWidth * GameData.cols) && y <= topRight.Y && y > topRight.Y - (cellHeight * GameData.rows))
            return ((int)((topRight.Y - y) / cellHeight), (int)((x - xStart) / cellWidth));
        Log.Write("Position is outside the grid bounds.");
        return (-1, -1);
    }

    /// <param name="cell">Column and row, with parts for what is on its way.</param>
    internal Vector2 PositionOf(Vector2 cell) => new(xStart + (cellWidth * (cell.X + 0.5f)), topRight.Y - (cellHeight * (cell.Y + 0.5f)));

    protected override void Created() => InitializeGrid();
}
