namespace Quor_Common;

/// <summary>How many steps make a level complete: what its objects do, what the player picks up, and what its script counts.</summary>
internal static class LevelSteps
{
    public static int Count(AnimationManager? objects, InventoryObjectManager? things, LevelScript? script) =>
        (objects?.Animations.Sum(animation => animation.AnimationTypes.Count) ?? 0)
        + (things?.InventoryObject.Sum(kind => kind.Collectables.Count(IsPickedUp)) ?? 0)
        + (script?.OwnSteps ?? 0);

    /// <summary>What is handed out doesn't count: the step that does so has counted.</summary>
    private static bool IsPickedUp(InventoryObjectCollectable piece) => piece is { TriggerButton: not null, CanClick: true };
}
