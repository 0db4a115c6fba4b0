using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>The spout: it takes the fruit that lies under it.</summary>
public sealed class OvlpMak : Component
{
    public float circleRadius;

    public SymbolMove? OverlapmakerToGetObject() =>
        App.Physics.AllInCircle(Node.WorldPosition, circleRadius).Select(found => found.Node.Get<SymbolMove>()).FirstOrDefault(fruit => fruit != null);
}
