using System.Collections.Concurrent;
using System.Globalization;
using Engine.SceneFiles;
using Korb_Mirel;
using Zeph;

namespace Quor_Common;

/// <summary>
/// Checks what every level needs to save its progress and to end: a name of its own, the managers that end it, its number, and the right number of steps for
/// the progress bar.
/// </summary>
public sealed class LevelRule : ISceneRule
{
    private readonly ConcurrentDictionary<string, string> _sceneOfLevel = []; // The scene of each level name. Several threads check scenes at once.

    public void Check(CheckedScene scene)
    {
        // A scene with another name, or without rooms, is only there to try something out.
        bool isLevel = scene.Model.Name.StartsWith(UtilityData.sceneName, StringComparison.Ordinal);
        if (!isLevel || scene.All<BaseLevelManager>().FirstOrDefault() is not { BGs.Count: > 0 } level)
            return;
        CheckName(scene, level);
        if (level.BGs.Count != level.ZoomShots.Count)
            scene.Mistake(level, $"a level needs as many ZoomShots as BGs: here are {level.ZoomShots.Count} and {level.BGs.Count}", nameof(level.BGs));
        CheckWayOut(scene, level);
        CheckProgress(scene);
    }

    private void CheckName(CheckedScene scene, BaseLevelManager level)
    {
        string name = level.CurrentLevelName, owner = _sceneOfLevel.GetOrAdd(name, scene.Model.Name);
        if (name == "")
            scene.Mistake(level, "a level needs a CurrentLevelName: its progress is saved under it");
        else if (owner != scene.Model.Name)
            scene.Mistake(level, $"the level in {owner} is called {name} too: their progress would mix", nameof(level.CurrentLevelName));
    }

    private static void CheckWayOut(CheckedScene scene, BaseLevelManager level)
    {
        if (scene.All<MainContainerLevelManager>().FirstOrDefault() is not { } container)
        {
            scene.Mistake(level, "without a MainContainerLevelManager this level can't end");
            return;
        }

        if (!scene.All<GameManager>().Any())
            scene.Mistake(level, "without a GameManager nothing comes after this level: use the template LevelInterface");
        if (int.TryParse(scene.Model.Name.AsSpan(UtilityData.sceneName.Length), CultureInfo.InvariantCulture, out int own)
            && UtilityClass.GetCurrentLevelNumberFromCategory(UtilityClass.GetCategoryFromLevelNumber(own), own) is var number && container.LevelID != number)
            scene.Mistake(container, $"LevelID is the level's number in its chapter, here {number}: paid helps are remembered by it",
                nameof(container.LevelID));
    }

    private static void CheckProgress(CheckedScene scene)
    {
        if (scene.All<ProgressManager>().FirstOrDefault() is not { } bar)
            return;
        int calls = scene.Model.Components.Sum(component => component.Values.Values.Sum(CountProgressCalls));
        int steps = calls + LevelSteps.Count(
            scene.All<AnimationManager>().FirstOrDefault(), scene.All<InventoryObjectManager>().FirstOrDefault(), scene.All<LevelScript>().FirstOrDefault());
        if (bar.totalObjectCount == 0 && calls == 0)
            return; // The game counts the steps itself.
        if (bar.totalObjectCount != steps)
            scene.Mistake(bar, $"totalObjectCount is {bar.totalObjectCount}, but the level has {steps} steps", nameof(bar.totalObjectCount));
    }

    /// <summary>Counts how often the events in a value of the scene call <see cref="ProgressManager.SetProgressPercent"/>.</summary>
    private static int CountProgressCalls(SceneValue value) => value.Content switch
    {
        CallOf call => call.Method.Name == nameof(ProgressManager.SetProgressPercent) ? 1 : 0,
        List<SceneValue> list => list.Sum(CountProgressCalls),
        SceneThing thing and not (SceneObject or SceneComponent) => thing.Values.Values.Sum(CountProgressCalls),
        _ => 0,
    };
}
