using Engine;

namespace Quor_Common.Quor_Level_723;

/// <summary>A brass hand that tells the dancers where to go. Its object is named after the direction: u, d, l or r.</summary>
public sealed class FunctionCaller : PuzzleKey
{
    public Manager manager = null!;

    /// <summary>Raised with the direction.</summary>
    public SceneEvent<string> myEvent = new();

    protected override bool IsWanted => manager.canPlay;

    protected override void Press() => myEvent.Raise(Node.Name);
}
