using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>Shows the height of a bar by sinking behind the counter, instead of being squeezed.</summary>
public sealed class SinkingBar : Component
{
    private const float Softness = 8;

    public Node Bar = null!;

    /// <summary>How far it sinks for each unit of the bar's height.</summary>
    public float Depth;

    private float _top;
    private float _full;

    private float Height => _top - (_full - Math.Max(0, Bar.Scale.Y)) * Depth;

    protected override void Created() => (_top, _full) = (Node.Position.Y, Bar.Scale.Y);

    /// <summary>The bar goes down in steps; this glides.</summary>
    protected override void EachFrame() =>
        Node.Position = Node.Position with { Y = float.Lerp(Node.Position.Y, Height, Math.Min(1, Time.Delta * Softness)) };
}
