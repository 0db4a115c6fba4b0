namespace Quor_Common;

/// <summary>Counts the steps that complete a level: those of its objects, the things that the player picks up, and those that its script adds.</summary>
internal static class LevelSteps
{
    public static int Count(AnimationManager? objects, InventoryObjectManager? things, LevelScript? script) =>
        (objects?.Animations.Sum(animation => animation.AnimationTypes.Count) ?? 0)
        + (things?.InventoryObject.Sum(kind => kind.Collectables.Count(IsPickedUp)) ?? 0)
        + (script?.OwnProgressSteps ?? 0);

    /// <summary>Whether the player picks the thing up in the scene. Things that a step hands out don't count, because that step does.</summary>
    private static bool IsPickedUp(InventoryObjectCollectable thing) => thing is { TriggerButton: not null, CanClick: true };
}
