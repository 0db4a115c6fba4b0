using Quor_Common;

namespace Game.Tests.Interactions;

/// <summary>The study has no story. Its locks remember themselves.</summary>
public sealed class StudyScript : LevelScript
{
    protected override IEnumerable<StoryStep> Story => [];
}
