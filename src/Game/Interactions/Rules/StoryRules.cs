using Engine.SceneFiles;

namespace Quor_Common;

/// <summary>
/// Checks that the scene saves each flag that the level's script expects from it. Otherwise that step of the story would be lost when the player returns.
/// </summary>
internal sealed class StoryRules : ISceneRule
{
    public void Check(CheckedScene scene)
    {
        foreach (LevelScript script in scene.All<LevelScript>())
        {
            HashSet<string> written = [.. scene.Model.WrittenFlags, .. scene.All<LevelPuzzle>().Select(puzzle => puzzle.Flag)];
            foreach (StoryStep step in script.Story.Where(step => step.IsFromScene && !written.Contains(step.Flag)))
                scene.Mistake(script, $"nothing in this scene writes the flag \"{step.Flag}\", and so nothing would bring its step back");
        }
    }
}
