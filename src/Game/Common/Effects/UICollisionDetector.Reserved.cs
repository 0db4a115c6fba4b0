using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>Enlarges pictures a little while they overlap this object, such as the card in the middle of a list.</summary>
public sealed class UICollisionDetector : Component
{
    public List<Node> imagesToCheck = [];
    public float scaleSpeed = 5;
    public Vector2 targetScaleOnEnter = new(1.05f);
    public Vector2 targetScaleOnExit = Vector2.One;

    private readonly HashSet<Node> _overlapping = [];

    protected override void EachFrame()
    {
        (Vector2 Low, Vector2 High) own = WorldBox(Node);
        foreach (Node image in imagesToCheck)
        {
            bool isUnder = Overlap(own, WorldBox(image));
            if (isUnder ? _overlapping.Add(image) : _overlapping.Remove(image))
                image.ScaleTo(isUnder ? targetScaleOnEnter : targetScaleOnExit, 1 / scaleSpeed, Ease.Linear);
        }
    }

    /// <summary>Whether two boxes overlap. Edges that merely touch don't count.</summary>
    private static bool Overlap((Vector2 Low, Vector2 High) one, (Vector2 Low, Vector2 High) other) =>
        one.Low.X < other.High.X && other.Low.X < one.High.X && one.Low.Y < other.High.Y && other.Low.Y < one.High.Y;

    private static (Vector2 Low, Vector2 High) WorldBox(Node node)
    {
        Vector2 size = node.Size ?? Vector2.Zero;
        Vector2 low = node.ToWorld(-size * node.Pivot), high = node.ToWorld(size * (Vector2.One - node.Pivot));
        return (Vector2.Min(low, high), Vector2.Max(low, high));
    }
}
