using Engine;

namespace Quor_Common.EyesBlade;

/// <summary>The grid in the editor of Held at Customs: an area for each cell, on which pieces can be dropped, and lines between the cells.</summary>
public sealed class ScreenGridLevel : ScreenGrid
{
    public LevelCreatingManager manager = null!;
    public Line? Rule; // Template of the lines.

    /// <summary>
    /// Tells <see cref="manager"/> which piece lies in each cell, and how many crates there are. Called after each change.
    /// </summary>
    public void getanSetallDataintoMatrix()
    {
        int crates = 0;
        for (int row = 0; row < GameData.rows; row++)
        {
            for (int column = 0; column < GameData.cols; column++)
            {
                Box? box = manager.PieceAt(row, column);
                if (box is { isDestroyable: true })
                    crates++;
                manager.setDataIntoMatrix(row, column, box?.code ?? 0, crates);
            }
        }
    }

    protected override void Started() => DrawGrid();

    private void DrawGrid()
    {
        for (int row = 0; row < GameData.rows; row++)
        {
            for (int column = 0; column < GameData.cols; column++)
            {
                Node place = manager.placerObjects!.Copy(Node);
                place.Position = GetCellCenter(row, column);
                place.Size = new(cellWidth);
                place.Show();
            }
        }

        float right = xStart + (cellWidth * GameData.cols), bottom = topRight.Y - (cellHeight * GameData.rows);
        for (int i = 0; i <= GameData.rows; i++)
        {
            DrawLine(xStart, topRight.Y - (cellHeight * i), right, topRight.Y - (cellHeight * i));
            DrawLine(xStart + (cellWidth * i), bottom, xStart + (cellWidth * i), topRight.Y);
        }
    }

    private void DrawLine(float startX, float startY, float endX, float endY)
    {
        Node line = Rule!.Node.Copy(Node);
        line.Name = "Line";
        line.Get<Line>()!.Points = [new(startX, startY), new(endX, endY)];
        line.Show();
    }
}
