using Engine;
using Engine.SceneFiles;

namespace Quor_Common;

/// <summary>
/// Checks hidden-object games and games with two pictures that differ: what is looked for can be found, and is counted right. Also checks that every task of
/// the level has its text and pictures.
/// </summary>
internal sealed class SearchRules : ISceneRule
{
    public void Check(CheckedScene scene)
    {
        foreach (HiddenGameManager search in scene.All<HiddenGameManager>())
            Check(scene, search);
        PuzzleRules.CheckNumbers(
            scene, scene.All<HiddenGameManager>(), search => search.HiddenGameUniqueID);

        foreach (SpotDifferenceManager pair in scene.All<SpotDifferenceManager>().Where(pair => pair.TotalCount != pair.SpotButtons.Count))
            scene.Mistake(pair, $"TotalCount is {pair.TotalCount}, but there are {pair.SpotButtons.Count} SpotButtons", nameof(pair.TotalCount));

        foreach (TaskManager tasks in scene.All<TaskManager>())
        {
            if (tasks.TaskStartSprites.Count != tasks.TaskTexts.Count || tasks.TaskEndSprites.Count != tasks.TaskTexts.Count)
                scene.Mistake(tasks, $"{tasks.TaskTexts.Count} tasks need as many TaskStartSprites and TaskEndSprites", nameof(tasks.TaskTexts));
        }
    }

    private static void Check(CheckedScene scene, HiddenGameManager search)
    {
        int things = search.HiddenGameObjects.Count;
        if (search.MaxCount != things)
            scene.Mistake(search, $"MaxCount is {search.MaxCount}, but there are {things} things to find", nameof(search.MaxCount));
        foreach (HiddenGameObjects thing in search.HiddenGameObjects.Where(thing => thing.HiddenGameObject?.Get<Button>() == null))
            scene.Mistake(thing, "what is to be found must be a button");
        foreach (HiddenGameSplits split in search.HiddenGameSplits)
        {
            foreach (int index in split.HiddenGameObjectIndex.Where(index => index < 0 || index >= things))
                scene.Mistake(split, $"there is no thing {index} to find");
        }

        if (search.HasSplits && search.HiddenGameSplits.Sum(split => split.HiddenGameObjectIndex.Count) != things)
            scene.Mistake(search, "each thing belongs to one of the HiddenGameSplits");
    }
}
