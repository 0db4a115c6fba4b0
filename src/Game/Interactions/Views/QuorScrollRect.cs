using Engine;

namespace Quor_Common;

/// <summary>A level's room that can be looked at more closely.</summary>
public sealed partial class QuorScrollRect : PinchZoomView
{
    public BaseHintManager? BaseHintManager;

    /// <summary>Finds the hints, unless the scene names them.</summary>
    public void SetUpQuorScrollRect() => BaseHintManager ??= Scenes.Find<BaseHintManager>(Node);

    protected override void Started() => SetUpQuorScrollRect();
}
