using Engine;

namespace Quor_Common;

/// <summary>A room of a level that the player can zoom.</summary>
public sealed partial class QuorScrollRect : PinchZoomView
{
    public BaseHintManager? BaseHintManager;

    /// <summary>Looks up the level's hint manager, unless the scene has set it. Called when the room is first shown.</summary>
    public void SetUpQuorScrollRect() => BaseHintManager ??= Scenes.Find<BaseHintManager>(Node);

    protected override void Started() => SetUpQuorScrollRect();
}
