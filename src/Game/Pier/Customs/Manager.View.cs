// The camera: it comes nearer to small boards, and moves back from high ones.
using System.Numerics;
using Engine;

namespace Quor_Common.EyesBlade;

public sealed partial class Manager
{
    private const float MaxZoom = 1.9f;
    private static readonly Vector2 _freeSize = new(15, 9); // Part of the screen that the stall's frame leaves free, in units.
    private static readonly Vector2 _freeCentre = new(0, -0.2f); // The middle of the free part of the screen, in units.

    public Camera? cam;

    /// <summary>Moves and zooms the camera so that the open cells of the level fill most of what the game's frame leaves free.</summary>
    private void FitCamera()
    {
        if (cam is not { } camera || screenGrid is not { } grid)
            return;
        Vector2 low = new(GameData.cols), high = Vector2.Zero;
        for (int row = 0; row < GameData.rows; row++)
        {
            for (int column = 0; column < GameData.cols; column++)
            {
                if (levelMat[row, column] is < 0 and > -100)
                    continue; // Panelling.
                low = Vector2.Min(low, new Vector2(column, row));
                high = Vector2.Max(high, new Vector2(column, row));
            }
        }

        Vector2 size = (high - low + new Vector2(2.6f)) * grid.cellWidth;
        float zoom = Math.Clamp(MathF.Min(_freeSize.X / size.X, _freeSize.Y / size.Y), 1, MaxZoom);
        float height = (high.Y - low.Y + 1) * grid.cellHeight;
        if (height > _freeSize.Y)
        {
            // Only levels that players have built are that high. The camera moves back until all open cells are visible.
            zoom = _freeSize.Y / height;
            SetCamera(camera, grid, new Vector2(0, grid.PositionOf((low + high) / 2).Y - (_freeCentre.Y / zoom)), zoom);
            return;
        }

        Vector2 centre = grid.PositionOf((low + high) / 2) - (_freeCentre / zoom);

        // The stall's awning may hide the uppermost open cells, but its counter never the lowest ones.
        centre.Y = MathF.Min(centre.Y, grid.PositionOf(high).Y - (grid.cellHeight / 2) + (4.95f / zoom));

        // The camera must not show what is beyond the edges of the panelling.
        float side = MathF.Max(0, (GameData.cols * grid.cellWidth / 2) - (_freeSize.X / 2 / zoom));
        float bottom = grid.topRight.Y - (GameData.rows * grid.cellHeight);
        centre = new Vector2(Math.Clamp(centre.X, -side, side), Math.Clamp(centre.Y, bottom - (bottom / zoom), grid.topRight.Y - (4.6f / zoom)));
        SetCamera(camera, grid, centre, zoom);
    }

    private static void SetCamera(Camera camera, ScreenGrid grid, Vector2 position, float zoom)
    {
        camera.Node.Position = position;
        camera.Width = grid.topRight.X * 2 / zoom;
        camera.UpdateView();
    }
}
