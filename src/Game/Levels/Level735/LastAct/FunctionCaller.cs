using Engine;

namespace Quor_Common.Quor_Level_735;

/// <summary>An arrow beside the selected piece. Its object is called after its direction.</summary>
public sealed class FunctionCaller : PuzzleKey
{
    public Manager manager = null!;

    /// <summary>Raised with the direction.</summary>
    public SceneEvent<string> myEvent = new();

    protected override bool IsWanted => manager.canPlay;

    protected override void Press() => myEvent.Raise(Node.Name);
}
