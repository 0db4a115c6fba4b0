using System.Numerics;
using Engine;

namespace Quor_Common.EyesBlade;

/// <summary>Small yards are looked at from nearer.</summary>
public sealed partial class Manager
{
    private const float MaxZoom = 1.9f;
    private static readonly Vector2 _freeSize = new(15, 9); // Free between the stall's legs, its awning and its counter.
    private static readonly Vector2 _freeCentre = new(0, -0.2f);

    public Camera? cam;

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
                    continue;
                low = Vector2.Min(low, new Vector2(column, row));
                high = Vector2.Max(high, new Vector2(column, row));
            }
        }

        Vector2 size = (high - low + new Vector2(2.6f)) * grid.cellWidth;
        float nearer = Math.Clamp(MathF.Min(_freeSize.X / size.X, _freeSize.Y / size.Y), 1, MaxZoom);
        float height = (high.Y - low.Y + 1) * grid.cellHeight;
        if (height > _freeSize.Y)
        {
            // Only players pack one as high as that. They see all of it.
            float farther = _freeSize.Y / height;
            UpdatePosition(camera, grid, new Vector2(0, grid.PositionOf((low + high) / 2).Y - (_freeCentre.Y / farther)), farther);
            return;
        }

        Vector2 centre = grid.PositionOf((low + high) / 2) - (_freeCentre / nearer);

        // Awning or counter may cover a part of the wall, but of what is open only the top.
        centre.Y = MathF.Min(centre.Y, grid.PositionOf(high).Y - (grid.cellHeight / 2) + (4.95f / nearer));

        // The wall fills the stall: nobody looks past its ends.
        float side = MathF.Max(0, (GameData.cols * grid.cellWidth / 2) - (_freeSize.X / 2 / nearer));
        float bottom = grid.topRight.Y - (GameData.rows * grid.cellHeight);
        UpdatePosition(camera, grid, new Vector2(Math.Clamp(centre.X, -side, side), Math.Clamp(centre.Y, bottom - (bottom / nearer), grid.topRight.Y - (4.6f / nearer))), nearer);
    }

    private static void UpdatePosition(Camera camera, ScreenGrid grid, Vector2 place, float nearer)
    {
        camera.Node.Position = place;
        camera.Width = grid.topRight.X * 2 / nearer;
        camera.UpdateView();
    }
}
