namespace Quor_Common.Quor_Level_720;

// The saved steps of the level, and how each is restored when the player returns.
public sealed partial class LevelManager_720
{
    private const int HiddenThings = 6;

    /// <summary>How many of the six things in the heaps the player had found at earlier visits.</summary>
    public int hiddencount { get; private set; }

    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("SymbolSolvingCompleted", LetHatchOpen),
        new("MonkeyStealBananan", () => PlayOnce(Part.Understudy, Steal)),
        new("BannanaDROPPED", () => PlayOnce(Part.Understudy, Act)),
        new("OnBG3BananaDropped2", ReturnToMud),
        new("ChainPlacedOnElephant", Adorned),
        new("elephantarrived", () => AllowDrop(Part.Mud)),
        new("jar", () => ReturnFound(0, 0), IsFromScene: true),
        new("compass", () => ReturnFound(1, 0), IsFromScene: true),
        new("hammer", () => ReturnFound(2, 0), IsFromScene: true),
        new("pot", () => ReturnFound(0, 1), IsFromScene: true),
        new("lattern", () => ReturnFound(1, 1), IsFromScene: true),
        new("box", ReturnLastFound, IsFromScene: true),
        new("PuzzleCompleted", LetCaseOpen, IsFromScene: true),
        new("DialougeEndedFist", () => FirstDialougePlayeds = true, IsFromScene: true),
        new("FirstScutSCneeStarted", ReturnToFog),
        new("FinalCutSceneStarted", FinalCutSceneStarted),
        new("Task_1_Completed", ReturnToFirstTask),
        new("Task_2_Completed", () => ReturnToEnding(1, FinalCutSceneStarted)),
        new("chainremoved", () => chain?.Hide(), IsFromScene: true),
    ];

    private void ReturnToMud()
    {
        if (IsPlayed(Part.Duchess, Arrive))
            return;
        BaseLevelManager.ChangeToBG(Bog, false);
        delayedPlay();
    }

    /// <summary>
    /// Restores that the player has found a thing of the hidden-object game with the two heaps. Called for each such thing when they return to the level.
    /// </summary>
    /// <param name="thing">Index of the thing in its heap, from 0 to 2.</param>
    /// <param name="heap">Index of the heap: 0 or 1.</param>
    private void ReturnFound(int thing, int heap)
    {
        hiddencount++;
        HiddenGameManager.LoadOnSplitObjectCollected(thing, heap);
        HiddenGameManager.BaseHiddenGameHintManager?.GetHintClueObject((heap * 3) + thing)?.IsCompleted = true;
    }

    private void ReturnLastFound()
    {
        ReturnFound(2, 1);
        if (hiddencount != HiddenThings)
            return;
        CompleteHints(Hint.Heaps);
        Give(Thing.Chain);
    }
}
