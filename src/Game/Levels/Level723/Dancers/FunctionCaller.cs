using Engine;

namespace Quor_Common.Quor_Level_723;

/// <summary>A brass hand that tells the dancers where to go. Its object is named after the direction: u, d, l or r.</summary>
public sealed class FunctionCaller : Button
{
    private const float PressSeconds = 0.25f;
    private const float PressedScale = 0.9f;

    public Manager manager = null!;

    /// <summary>Raised with the direction.</summary>
    public SceneEvent<string> myEvent = new();

    private Tween? _press;

    public FunctionCaller() => Sound = null; // The dancers' steps are heard.

    public override bool IsTouchable => base.IsTouchable && manager.canPlay;

    /// <summary>It is still going down or up.</summary>
    public bool isMoving => _press is { IsRunning: true };

    protected override void Created() => OnClick.Add(() =>
    {
        if (!manager.canPlay)
            return;
        myEvent.Raise(Node.Name);
        if (!isMoving)
            _press = Node.ScaleTo(PressedScale, PressSeconds).Then(() => _press = Node.ScaleTo(1, PressSeconds));
    });
}
