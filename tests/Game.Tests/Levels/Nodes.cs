using Engine;

namespace Game.Tests.Levels;

internal static class Nodes
{
    /// <summary>The object itself, then what it lies in, up to the scene's outermost.</summary>
    public static IEnumerable<Node> WithOuter(this Node? node)
    {
        for (; node != null; node = node.Parent)
            yield return node;
    }

    public static bool IsWithin(this Node node, Node outer) => node.WithOuter().Contains(outer);
}
