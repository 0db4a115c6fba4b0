namespace Quor_Common.Quor_Level_726;

// The saved steps of the level, and how each is restored when the player returns.
public sealed partial class LevelManager_726
{
    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("FirstDialougeSaved", () => justShowedJask = true, IsFromScene: true),
        new("TaskOneCompleted", () => EndTask(0, 1)),
        new("TaskTwoCompleted", () => ReturnToEnding(1, EndingCutsceneStarted)),
        new("SeeTheSolider", ReturnToSalute, IsFromScene: true),
        new("Bg2_LeverReleased", () => AllowPlay(Part.Lever), IsFromScene: true),
        new("Bg2_CustomSolvingCompleted", LetHeartOpen),
        new("BG3NumberSolvingCompleted", LetArmouryOpen, IsFromScene: true),
        new("Bg3PuzzleCompleted", LetStoneRise),
        new("shovelcollected", () => hiddenGameManager.LoadOnSplitObjectCollected(0, 0), IsFromScene: true),
        new("keycollected", () => hiddenGameManager.LoadOnSplitObjectCollected(1, 0), IsFromScene: true),
        new("ironballcollected", () => hiddenGameManager.LoadOnSplitObjectCollected(2, 0), IsFromScene: true),
        new("woodenboxcollected", () => hiddenGameManager.LoadOnSplitObjectCollected(3, 0), IsFromScene: true),
        new("hammercollected", () => hiddenGameManager.LoadOnSplitObjectCollected(0, 1), IsFromScene: true),
        new("potcollected", () => hiddenGameManager.LoadOnSplitObjectCollected(1, 1), IsFromScene: true),
        new("latterncollected", () => hiddenGameManager.LoadOnSplitObjectCollected(2, 1), IsFromScene: true),
        new("scrollcollected", () => hiddenGameManager.LoadOnSplitObjectCollected(3, 1), IsFromScene: true),
        new("hiddengamecompleted", ReturnOrders),
        new("EndingCutsceneStarted", EndingCutsceneStarted),
    ];

    private void ReturnToSalute()
    {
        Things.RemoveInventoryObject(Thing.Orders);
        AllowPlay(Part.Sentry);
    }

    private void ReturnOrders()
    {
        Give(Thing.Orders);
        CompleteHints(Hint.Search);
    }
}
