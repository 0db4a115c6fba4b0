using Engine;

namespace Korb_Mirel;

/// <summary>A panel that comes down from above whenever it is shown, in a paused game too.</summary>
public sealed class TopDownEffectAnchorPos : Component
{
    private const float StartHeight = 1400 / Screen.CanvasPerUnit;

    public float duration = 0.8f;

    protected override void Enabled() => StartMove();

    public void StartMove()
    {
        Node.Position = Node.Position with { Y = StartHeight };
        Node.MoveTo(Node.Position with { Y = 0 }, duration, Ease.Linear).InRealTime();
    }

    protected override void Disabled() => Node.StopTweens();
}
