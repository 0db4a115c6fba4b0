using System.Numerics;
using Engine;

namespace Quor.ExtraPuzzle_2;

/// <summary>Stands below one column and looks up through it, however the tray lies.</summary>
public sealed class rayPoint : Component
{
    private const float Reach = 15;

    public Manager? manager;

    /// <summary>Lets everything in the column fall to the lowest free place.</summary>
    /// <returns>How many tarts there are.</returns>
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
