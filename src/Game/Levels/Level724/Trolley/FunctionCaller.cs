using Engine;

namespace Quor_Common.Quor_Level_724;

/// <summary>A card that tells the trolley where to go, or the lever that sends it.</summary>
public sealed class FunctionCaller : Button
{
    private const float PressSeconds = 0.25f;
    private const float PressedScale = 0.9f;

    public Manager manager = null!;

    /// <summary>Raised with the button itself.</summary>
    public SceneEvent<FunctionCaller> myEvent = new();

    /// <summary>The card's steps: 1 up, 2 left, 3 down, 4 right.</summary>
    public int[] values = [];

    private Tween? _press;

    public FunctionCaller() => Sound = null; // The post clicks by itself.

    public override bool IsTouchable => base.IsTouchable && manager.canPlay;

    protected override void Created() => OnClick.Add(() =>
    {
        if (!manager.canPlay)
            return;
        manager.audioManager?.StartPlayingAudio(0);
        myEvent.Raise(this);
        if (_press is not { IsRunning: true })
            _press = Node.ScaleTo(PressedScale, PressSeconds).Then(() => _press = Node.ScaleTo(1, PressSeconds));
    });
}
