namespace Quor_Common.Quor_Level_726;

/// <summary>What the level remembers, in the order in which it comes back.</summary>
public sealed partial class LevelManager_726
{
    private const int ThingsInHeap = 4;

    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("FirstDialougeSaved", () => justShowedJask = true, IsFromScene: true),
        new("TaskOneCompleted", () => EndTask(0, 1)),
        new("TaskTwoCompleted", () => ReturnToEnding(1, EndingCutsceneStarted)),
        new("SeeTheSolider", ReturnToSalute, IsFromScene: true),
        new("Bg2_LeverReleased", () => LetPlay(Part.Lever), IsFromScene: true),
        new("Bg2_CustomSolvingCompleted", LetHeartOpen),
        new("BG3NumberSolvingCompleted", LetArmouryOpen, IsFromScene: true),
        new("Bg3PuzzleCompleted", LetStoneRise),
        new("shovelcollected", () => ReturnFound(0, 0), IsFromScene: true),
        new("keycollected", () => ReturnFound(1, 0), IsFromScene: true),
        new("ironballcollected", () => ReturnFound(2, 0), IsFromScene: true),
        new("woodenboxcollected", () => ReturnFound(3, 0), IsFromScene: true),
        new("hammercollected", () => ReturnFound(0, 1), IsFromScene: true),
        new("potcollected", () => ReturnFound(1, 1), IsFromScene: true),
        new("latterncollected", () => ReturnFound(2, 1), IsFromScene: true),
        new("scrollcollected", () => ReturnFound(3, 1), IsFromScene: true),
        new("hiddengamecompleted", ReturnOrders),
        new("EndingCutsceneStarted", EndingCutsceneStarted),
    ];

    private void ReturnToSalute()
    {
        BaseLevelManager.InventoryObjectManager?.RemoveInventoryObject(Thing.Orders);
        LetPlay(Part.Sentry);
    }

    private void ReturnFound(int thing, int heap)
    {
        hiddenGameManager.LoadOnSplitObjectCollected(thing, heap);
        baseHiddenGameHintManager.GetHintClueObject((heap * ThingsInHeap) + thing)?.IsCompleted = true;
    }

    private void ReturnOrders()
    {
        Give(Thing.Orders);
        CompleteHints(Hint.Search);
    }
}
