using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>A button that gives the trolley an order.</summary>
public sealed class FunctionCaller : Button
{
    private const float PressSeconds = 0.25f;
    private const float PressedScale = 0.9f;

    public Manager manager = null!;

    /// <summary>Raised with the button itself.</summary>
    public SceneEvent<FunctionCaller> myEvent = new();

    /// <summary>1 up, 2 left, 3 down, 4 right.</summary>
    public int val;

    private Tween? _press;

    public FunctionCaller() => Sound = null; // The drum sounds as it takes the peg.

    public override bool IsTouchable => base.IsTouchable && manager.IsWaiting;

    protected override void Created() => OnClick.Add(() =>
    {
        if (!manager.IsWaiting)
            return;
        myEvent.Raise(this);
        if (_press is not { IsRunning: true })
            _press = Node.ScaleTo(PressedScale, PressSeconds).Then(() => _press = Node.ScaleTo(1, PressSeconds));
    });
}
