namespace Quor_Common.Quor_Level_730;

// The saved steps of the level, and how each is restored when the player returns.
public sealed partial class LevelManager_730
{
    protected internal override int OwnProgressSteps => FlaskProgressSteps + SluiceProgressSteps;

    protected override BaseCutsceneManager Cutscenes => baseCutsceneManager;

    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("FirstCutEnded", LeaveOpening, IsFromScene: true),
        new("BG1SolvingHasCompleted", () => AllowPlay(Part.RedCupboard, 1), IsFromScene: true),
        new("BG1PetrolCanHasDropped", () => PlayOnce(Part.Start), IsFromScene: true),
        new("BG2_CustomSolvingCompleted", () => Give(Thing.Light)), // For a player who left during the celebration.
        new("BG2AutoCollectLiuiedPot", () => Give(Thing.Light), IsFromScene: true),
        new("BG2SolvingHasCompleted", LetDrawerOpen),
        new("BG2PendentHasDropped", () => AllowPlay(Part.Pumps), IsFromScene: true),
        new("BG3PuzzleHasCompleted", LetFlapOpen),
        new("BG3NumSolvingHasCompleted", LetBlueCupboardOpen, IsFromScene: true),
        new("BG3LeverHasDropped", () => PlayOnce(Part.Sluice), IsFromScene: true),
        new("TaskOneHasCompleted", taskonehasCompleted, IsFromScene: true),
        new("TaskTwoHasCompleted", () => ReturnToEnding(1, EndCutsceneurnOn), IsFromScene: true),
        new("FlasksCounted", static () => { }), // Nothing to restore: the progress bar saves its own state.
        new("SluiceCounted", static () => { }),
    ];

    /// <summary>
    /// Allows the player to open the fuse board if they unfolded the plan of the fuses at an earlier visit. Older saved games don't hold that permission,
    /// because it wasn't needed then.
    /// </summary>
    protected override void Begin()
    {
        if (IsPlayed(Part.Plan))
            ((NewInnerPanelManager)Panels).FindZSandActive(Panel.Plan);
    }

    private void LetDrawerOpen()
    {
        TakePaper(Thing.Plan);
        AllowPlay(Part.Drawer);
    }

    private void LetBlueCupboardOpen()
    {
        TakePaper(Thing.Strip);
        AllowPlay(Part.BlueCupboard);
    }

    /// <summary>
    /// Shows how the flap in front of the lever's place opens, if the player has solved its puzzle but left the level before the flap had opened.
    /// </summary>
    private void LetFlapOpen()
    {
        if (!IsPlayed(Part.Flap))
            OpenCloseUpAndPlay(View.Flap, Part.Flap);
    }
}
