namespace Quor_Common.Quor_Level_730;

/// <summary>What the level remembers, in the order in which it comes back.</summary>
public sealed partial class LevelManager_730
{
    protected internal override int OwnProgressSteps => StepsOfSluice;

    protected override BaseCutsceneManager Cutscenes => baseCutsceneManager;

    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("FirstCutEnded", LeaveOpening, IsFromScene: true),
        new("BG1SolvingHasCompleted", () => AllowPlay(Part.RedCupboard, 1), IsFromScene: true),
        new("BG1PetrolCanHasDropped", () => PlayOnce(Part.Start), IsFromScene: true),
        new("BG2_CustomSolvingCompleted", () => Give(Thing.Light)), // Left before the applause, the pot is there all the same.
        new("BG2AutoCollectLiuiedPot", () => Give(Thing.Light), IsFromScene: true),
        new("BG2SolvingHasCompleted", LetDrawerOpen),
        new("BG2PendentHasDropped", () => AllowPlay(Part.Pumps), IsFromScene: true),
        new("BG3PuzzleHasCompleted", LetFlapOpen),
        new("BG3NumSolvingHasCompleted", LetBlueCupboardOpen, IsFromScene: true),
        new("BG3LeverHasDropped", () => PlayOnce(Part.Sluice), IsFromScene: true),
        new("TaskOneHasCompleted", taskonehasCompleted, IsFromScene: true),
        new("TaskTwoHasCompleted", () => ReturnToEnding(1, EndCutsceneurnOn), IsFromScene: true),
        new("SluiceCounted", static () => { }), // The bar remembers it itself.
    ];

    /// <summary>In older saves the fuse board could be opened from the start, so nothing there says that the plan was read.</summary>
    protected override void Begin()
    {
        if (IsPlayed(Part.Plan))
            (BaseLevelManager.InnerPanelManager as NewInnerPanelManager)?.FindZSandActive(Panel.Plan);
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

    /// <summary>It opens before the player's eyes, or else nobody would look for it.</summary>
    private void LetFlapOpen()
    {
        if (!IsPlayed(Part.Flap))
            OpenCloseUpAndPlay(View.Flap, Part.Flap);
    }
}
