using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>The place under the spout of the fruit puzzle. A shake sends the fruit that lies there to its jar.</summary>
public sealed class OvlpMak : Component
{
    public float circleRadius;

    /// <returns>The fruit that lies under the spout; null if there is none.</returns>
    public SymbolMove? OverlapmakerToGetObject() =>
        App.Physics.AllInCircle(Node.WorldPosition, circleRadius).Select(found => found.Node.Get<SymbolMove>()).FirstOrDefault(fruit => fruit != null);
}
