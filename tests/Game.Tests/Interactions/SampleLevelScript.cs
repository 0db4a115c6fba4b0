using Quor_Common;

namespace Game.Tests.Interactions;

/// <summary>The script of the sample level. It has no steps, because the level has no story, and its locks save themselves.</summary>
public sealed class SampleLevelScript : LevelScript
{
    protected override IEnumerable<StoryStep> Story => [];
}
