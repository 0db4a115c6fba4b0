using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>Shows where each duck will go at the next touch. The gate under the pointer counts as touched already, so nobody has to guess.</summary>
public sealed class NextSteps : Component
{
    public Manager manager = null!;

    /// <summary>One trail for each duck, in their order.</summary>
    public Node[] trails = [];

    protected override void EachFrame()
    {
        Points?[] steps = manager.AcceptsInput ? manager.Foresee(Array.Find(manager.gates, static gate => gate.IsHovered)) : [];
        for (int i = 0; i < trails.Length; i++)
        {
            Points? next = steps.ElementAtOrDefault(i);
            trails[i].IsOn = next != null;
            if (next != null)
                Lead(trails[i], manager.moveObjects[i].currentPoint.Node.WorldPosition, next.Node.WorldPosition);
        }
    }

    private static void Lead(Node trail, Vector2 from, Vector2 to)
    {
        trail.WorldPosition = (from + to) / 2;
        trail.Turn = MathF.Atan2(to.Y - from.Y, to.X - from.X) * 180 / MathF.PI;
    }
}
