using Quor_Common;

namespace Game.Tests.Interactions.Shelf;

/// <summary>Calls parts of the study by constants, not all of them rightly.</summary>
public sealed class ShelfScript : LevelScript
{
    protected override IEnumerable<StoryStep> Story => [];
}

[IdsOf(typeof(ZoomShots))]
internal static class View
{
    public const int Shelf = 1;
    public const int Note = 3;
    public const int Attic = 4;
}
