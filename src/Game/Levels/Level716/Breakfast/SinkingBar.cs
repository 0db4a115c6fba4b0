using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>
/// Shows how much of a bar is left, by moving this object up and down: a candle or a stack of coins sinks behind the counter, instead of being squeezed.
/// </summary>
public sealed class SinkingBar : Component
{
    private const float GlideSpeed = 8;

    /// <summary>Object whose vertical scale is the bar's height.</summary>
    public Node Bar = null!;

    /// <summary>How far this object sinks, in units of its parent, when the vertical scale of <see cref="Bar"/> gets lower by 1.</summary>
    public float Depth;

    private float _top;
    private float _full;

    private float TargetHeight => _top - (_full - Math.Max(0, Bar.Scale.Y)) * Depth;

    protected override void Created() => (_top, _full) = (Node.Position.Y, Bar.Scale.Y);

    /// <summary>Moves this object gradually to its new height, because the bar changes in steps.</summary>
    protected override void EachFrame() =>
        Node.Position = Node.Position with { Y = float.Lerp(Node.Position.Y, TargetHeight, Math.Min(1, Time.Delta * GlideSpeed)) };
}
