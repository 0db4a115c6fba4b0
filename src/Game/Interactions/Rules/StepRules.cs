using Engine.SceneFiles;

namespace Quor_Common;

/// <summary>
/// Checks the steps of a level's objects, such as a drawer that opens: each has an animation that ends, and something that starts it. Otherwise the player
/// couldn't go on.
/// </summary>
internal sealed class StepRules : ISceneRule
{
    public void Check(CheckedScene scene)
    {
        foreach (AnimationManager manager in scene.All<AnimationManager>())
        {
            foreach (Animations animation in manager.Animations)
            {
                if (animation.AnimationsControllerScript == null)
                    scene.Mistake(animation, "which object moves? Name one with an AnimationController as its AnimationsControllerScript");
                if (animation.AnimationTypes.Count == 0)
                    scene.Mistake(animation, "has no steps");
            }
        }

        HashSet<Animations> areas = [.. scene.All<HiddenObjectItemDropArea>().Select(area => area.Animations)];
        foreach (Animations animation in scene.All<Animations>())
            animation.AnimationTypes.ForEach(step => Check(scene, step, areas.Contains(animation)));
    }

    /// <param name="isArea">Whether the steps belong to a <see cref="HiddenObjectItemDropArea"/>. It names the thing that fits as an object of the scene, so
    /// the step has no id for it.</param>
    private static void Check(CheckedScene scene, AnimationType step, bool isArea)
    {
        if (step.AnimationClip == null)
            scene.Mistake(step, "this step has no AnimationClip: nothing would move");
        else if (step.AnimationClip.Loop)
            scene.Mistake(step, $"{step.AnimationClip} never ends, so neither would this step", nameof(step.AnimationClip));
        if (step is { AnimationTriggerType: AnimationTriggerType.Clicking, TriggerButton: null })
            scene.Mistake(step, "what is to be tapped? A Clicking step needs a TriggerButton");
        if (!isArea && step is { AnimationTriggerType: AnimationTriggerType.DragDrop, InventoryUniqueID: -1 })
            scene.Mistake(step, "which thing fits here? A DragDrop step needs an InventoryUniqueID");
        ViewRules.CheckNext(scene, step, step.DoNextOnComplete, step.NextID);
    }
}
