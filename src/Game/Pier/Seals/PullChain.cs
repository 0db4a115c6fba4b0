using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Extra_3;

/// <summary>The drawing of a chain that sags between two planks in Seals at Tea. Such planks open together.</summary>
public sealed class PullChain : Line
{
    private const int Links = 12;
    private const float Sag = 0.35f;

    public Node? From, To;

    protected override void Created() => Points = new Vector2[Links + 1];

    protected override void EachFrameLate()
    {
        Vector2 from = Node.FromWorld(From!.WorldPosition), to = Node.FromWorld(To!.WorldPosition);
        for (int i = 0; i <= Links; i++)
        {
            float part = i / (float)Links;
            Points[i] = Vector2.Lerp(from, to, part) - new Vector2(0, Sag * 4 * part * (1 - part));
        }
    }
}
