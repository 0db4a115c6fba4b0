using Engine.SceneFiles;

namespace Quor_Common;

/// <summary>What a level's script counts on being remembered, its scene remembers.</summary>
internal sealed class StoryRules : ISceneRule
{
    public void Check(CheckedScene scene)
    {
        foreach (LevelScript script in scene.All<LevelScript>())
        {
            foreach (StoryStep step in script.Story.Where(step => step.IsFromScene && !scene.Model.WrittenFlags.Contains(step.Flag) && !scene.All<LevelPuzzle>().Any(puzzle => puzzle.Flag == step.Flag)))
                scene.Mistake(script, $"nothing in this scene writes the flag \"{step.Flag}\", and so nothing would bring its step back");
        }
    }
}
