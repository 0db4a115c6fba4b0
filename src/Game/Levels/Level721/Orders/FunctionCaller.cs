using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>A button that gives the trolley an order.</summary>
public sealed class FunctionCaller : PuzzleKey
{
    public Manager manager = null!;

    /// <summary>Raised with the button itself.</summary>
    public SceneEvent<FunctionCaller> myEvent = new();

    /// <summary>1 up, 2 left, 3 down, 4 right.</summary>
    public int val;

    protected override bool IsWanted => manager.IsWaiting;

    protected override void Press() => myEvent.Raise(this);
}
