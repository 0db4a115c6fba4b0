using Quor_Common;

namespace Game.Tests.Interactions.WrongConstants;

/// <summary>A script whose constants partly disagree with the sample level, for <see cref="AuthorMistakeTests"/>.</summary>
public sealed class WrongConstantsScript : LevelScript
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
