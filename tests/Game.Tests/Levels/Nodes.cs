using System.Numerics;
using Engine;

namespace Game.Tests.Levels;

internal static class Nodes
{
    /// <summary>The object itself, then its parent and so on, up to the outermost object of the scene.</summary>
    public static IEnumerable<Node> WithOuter(this Node? node)
    {
        for (; node != null; node = node.Parent)
            yield return node;
    }

    /// <summary>Whether this object, which must have a size, covers the middle of another.</summary>
    public static bool Covers(this Node node, Node thing) =>
        Vector2.Abs(thing.WorldPosition - node.WorldPosition) - node.Size!.Value / 2 is { X: < 0, Y: < 0 };

    public static bool IsWithin(this Node node, Node outer) => node.WithOuter().Contains(outer);
}
