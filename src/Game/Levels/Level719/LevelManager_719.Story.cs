namespace Quor_Common.Quor_Level_719;

// The saved steps of the level, and how each is restored when the player returns.
public sealed partial class LevelManager_719
{
    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("MapOpened", () => underground++, IsFromScene: true),
        new("BG1_UndergroundOpenProcess", BG1_UndergroundOpenProcess, IsFromScene: true),
        new("FireStickCollected", () => TakeAway(Thing.LongMatch)),
        new("Ring1Collected", ReturnWeights, IsFromScene: true),
        new("Ring2Collected", ReturnWeights, IsFromScene: true),
        new("MedalCollected", ReturnWeights, IsFromScene: true),
        new("BG2_CustomSolvingCompleted", LetMedalFloat),
        new("BG3_NumberSolvingCompleted", ReturnOpenLock, IsFromScene: true),
        new("Bg3_BraceletAttached", () => AllowPlay(Part.Seat), IsFromScene: true),
        new("Bg3_GateOpened", () => AllowPlay(Part.Candles), IsFromScene: true),
        new("BG3PuzzleCompleted", ReturnToDoor),
        new("CutsnceOneHasEnded", () => EndCutscene(Rain)),
        new("CutsceneTwohasshow", ReturnToWall),
        new("CutSceneThreeStarted", FinaCuts),
        new("TaskOneCompleted", ReturnToTaskOne),
        new("TaskTwoCompleted", ReturnToTaskTwo),
        new("BricksFall", () => bricks.Show()),
        new("DilaougePlayStarted", ReturnToThread),
    ];

    private void ReturnOpenLock()
    {
        OpenLock();
        CompleteHints(Hint.Chart);
    }

    /// <summary>Restores that the last door is unlocked. If the player left the level before it had opened, shows how it opens.</summary>
    private void ReturnToDoor()
    {
        OpenDoor();
        if (!IsPlayed(Part.Door))
            Panels.OpenNewInnerPanel(Panel.Door);
    }

    /// <summary>
    /// Shows the first task as done, because the player may have left before that was shown, and the level's end waits until all tasks were shown. Then starts
    /// the second cut-scene, unless it had begun before.
    /// </summary>
    private void ReturnToTaskOne()
    {
        EndTask(0, 1);
        if (!WasSaved("CutsceneTwohasshow"))
            Later(SecondsToWallAtReturn, MiddleCutScene);
    }

    private void ReturnToTaskTwo()
    {
        if (!WasSaved("CutSceneThreeStarted"))
            ReturnToEnding(1, FinaCuts);
    }

    /// <summary>Shows the robe's hem again, with the dialogue about its loose thread, if the player left the level before that had ended.</summary>
    private void ReturnToThread()
    {
        PlayDialougeOnece = true;
        if (WasSaved("DialougePlayedened"))
            return;
        Panels.OpenNewInnerPanel(Panel.Hem);
        PlayThreadDialogue();
    }
}
