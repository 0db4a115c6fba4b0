namespace Quor_Common.Quor_Level_721;

/// <summary>An order in the drum. A touch pulls out the last one.</summary>
public sealed class Peg : PuzzleKey
{
    public Manager manager = null!;

    protected override bool IsWanted => manager.CanTakeBack(Picture);

    protected override void Press() => manager.TakeBack();
}
