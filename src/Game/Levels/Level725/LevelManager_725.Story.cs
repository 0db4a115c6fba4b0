namespace Quor_Common.Quor_Level_725;

// The saved steps of the level, and how each is restored when the player returns.
public sealed partial class LevelManager_725
{
    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("StartCutscenehasEnded", ReturnToWelcome),
        new("StartingDialogueHasEnded", LeaveOpening, IsFromScene: true),
        new("BG1_AutoCollectPendent", () => Give(Thing.Pendant), IsFromScene: true),
        new("BG1_PuzzleCompleted", ReturnToNet),
        new("BG1_FishHasDropped", ReturnToPelican, IsFromScene: true),
        new("BG1_ParrotFlyAway", ReturnToParrot, IsFromScene: true),
        new("BG2_SpearRunnigAnim", () => AllowSecondStep(Part.Spear), IsFromScene: true),
        new("BG2_StoneRunnigAnim", () => AllowSecondStep(Part.Stone), IsFromScene: true),
        new("BG2_DoorOpenAnim", () => AllowSecondStep(Part.Door), IsFromScene: true),
        new("BG3_KeyDropped", () => AllowPlay(Part.Key), IsFromScene: true),
        new("BG3_SolvingHasCompleted", () => AllowPlay(Part.Box)),
        new("BoxSeenShowText", ReturnToBoxTalk, IsFromScene: true),
        new("TaskHasCompleted1", callaterfirsttask, IsFromScene: true),
        new("TaskHasCompleted2", () => ReturnToEnding(1, FinalCutsceneShow)),
    ];

    private void ReturnToWelcome()
    {
        if (!WasSaved("StartingDialogueHasEnded"))
            FirsrtCutscnehasEnded();
    }

    private void ReturnToNet()
    {
        if (!IsPlayed(Part.Net, Mended))
            BG1_PuzzleHasCompleted();
    }

    private void ReturnToPelican()
    {
        if (!IsPlayed(Part.Burp))
            BG1_FishHasDropped();
    }

    /// <summary>Lets the parrot fly off again, if neither its flight nor the step before it, in which the parrot sits down, was saved.</summary>
    private void ReturnToParrot()
    {
        if (!IsPlayed(Part.Parrot))
            PlayOnce(Part.Parrot, FlyAway);
    }

    /// <summary>
    /// Restores a trap in the temple after its flag was saved. Usually, the trap's first step is saved as well, and nothing is left to do here. If it isn't,
    /// lets the second step start by itself.
    /// </summary>
    /// <param name="trap">Id of the trap's object in <see cref="AnimationManager.Animations"/>.</param>
    private void AllowSecondStep(int trap)
    {
        if (!IsPlayed(trap))
            AllowPlay(trap, 1);
    }

    private void ReturnToBoxTalk()
    {
        if (!WasSaved("BoxHasDailogueHasCompleted"))
            baseCutsceneManager.PlayDialogueNew(BoxDialogue);
    }
}
