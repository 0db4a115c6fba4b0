using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>
/// The arrows in the duck puzzle that show each duck's next step. While the pointer is over a gate, they show the steps that follow a tap on that gate;
/// otherwise those through the gates that are open now.
/// </summary>
public sealed class NextSteps : Component
{
    public Manager manager = null!;

    /// <summary>The arrows: one for each duck, in the order of <see cref="Manager.moveObjects"/>.</summary>
    public Node[] trails = [];

    protected override void EachFrame()
    {
        Points?[] steps = manager.IsTouchable ? manager.PredictSteps(Array.Find(manager.gates, static gate => gate.IsHovered)) : [];
        for (int i = 0; i < trails.Length; i++)
        {
            Points? next = steps.ElementAtOrDefault(i);
            trails[i].IsOn = next != null;
            if (next != null)
                PlaceBetween(trails[i], manager.moveObjects[i].currentPoint.Node.WorldPosition, next.Node.WorldPosition);
        }
    }

    private static void PlaceBetween(Node trail, Vector2 from, Vector2 to)
    {
        trail.WorldPosition = (from + to) / 2;
        trail.Turn = MathF.Atan2(to.Y - from.Y, to.X - from.X) * 180 / MathF.PI;
    }
}
