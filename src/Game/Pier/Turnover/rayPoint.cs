using System.Numerics;
using Engine;

namespace Quor.ExtraPuzzle_2;

/// <summary>
/// A point below a column of the tray in Turnover, which lets the tarts and buns of this column fall. It finds them by a ray that goes up, and so needn't know
/// how the tray is turned.
/// </summary>
public sealed class rayPoint : Component
{
    private const float Reach = 15; // Length of the ray, in units.

    public Manager? manager;

    /// <summary>Lets everything in this point's column of the tray fall to the lowest free places.</summary>
    /// <returns>How many tarts there are in the column. Buns don't count.</returns>
    public int getData()
    {
        List<RayHit> slots = App.Physics.AllOnRay(Node.WorldPosition, Vector2.UnitY, Reach, manager!.PointMask);
        List<RayHit> tarts = App.Physics.AllOnRay(Node.WorldPosition, Vector2.UnitY, Reach, manager.colorMask);
        int count = 0;
        for (int i = 0; i < tarts.Count; i++)
        {
            Colors tart = tarts[i].Collider.Node.Get<Colors>()!;
            tart.targetPoint = slots[i].Collider.Node.Get<Point>();
            tart.startFall();
            if (!tart.isBlock)
                count++;
        }

        return count;
    }
}
