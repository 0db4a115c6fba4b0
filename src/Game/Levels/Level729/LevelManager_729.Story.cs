namespace Quor_Common.Quor_Level_729;

// The saved steps of the level, and how each is restored when the player returns.
public sealed partial class LevelManager_729
{
    /// <summary>Whether the first task was done at an earlier visit.</summary>
    public bool IsTask { get; private set; }

    /// <summary>-1, because the scene counts one step too many: the wolf's death, which a cut-scene shows instead.</summary>
    protected internal override int OwnProgressSteps => -1;

    protected override BaseCutsceneManager Cutscenes => baseCutsceneManager;

    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("startingcutsceneEnd", () => LeaveCutscene(Opening, cutsceneSkip)), // First, because this hides the skip button, which the ending shows.
        new("Shooted", () => PlayOnce(Part.Salute), IsFromScene: true),
        new("SOLVINGCOMPLETE", () => AllowPlay(Part.Cupboard)),
        new("ChainCollect", () => Give(Thing.Chain)),
        new("IsChain1_1", () => IsChain1 = true),
        new("IsChain1_2", () => Ischain2 = true),
        new("polystar2_1", () => polystar2 = true),
        new("polystar1_1", () => polystar1 = true),
        new("MiddleCutsceneHaStart", ShowDeath),
        new("MiddleCutsceneHasEnd", ShowYardAfterDeath),
        new("WakeUp", () => AllowPlay(Part.Wolf, Waking), IsFromScene: true),
        new("drumdrag", Drumdrag, IsFromScene: true),
        new("Bg3Knifefix", () => AllowPlay(Part.Face), IsFromScene: true),
        new("PuzzleHasCompleted", LetLampsRoll),
        new("task1_1", EndFirstTask),
        new("task2_2", () => ReturnToEnding(1, EndingCutsceneStart), IsFromScene: true),
        new("IsTask_1", () => IsTask = true),
        new("Bg2DialogPlay_1", RepeatYardDialogue),
        new("Bg2TecxtEnd", () => { }, IsFromScene: true),
        new("MiddleCutscenEnd", () => MiddleCutscene.Hide()),
        new("EndingCutsceneStart", EndingCutsceneStart),
    ];

    /// <summary>
    /// Restores what depends on a pair of saved flags: whether the player can touch the whole wolf, and whether the chain lies on the hoist instead of in the
    /// inventory.
    /// </summary>
    protected override void Begin()
    {
        if (!WasSaved("MiddleCutsceneHasEnd"))
            ChainConnect();
        RemoveLaidChain();
        if (polystar1 && polystar2)
            PlayOnce(Part.Hoist, Laying); // In older saved games, the chain lies on the hoist without this step.
    }

    /// <summary>Repeats the first dialogue in the yard if the player left before its end.</summary>
    private void RepeatYardDialogue()
    {
        if (!WasSaved("Bg2TecxtEnd"))
            PlayYardDialogue();
    }

    /// <summary>Ends the middle cut-scene, and shows the yard as it is after the wolf's death.</summary>
    private void ShowYardAfterDeath()
    {
        LeaveCutscene(Death, cutsceneSkip);
        dead.Show();
        alive.Hide();
        chain.Hide();
        wOLF.Hide();
        PendantColect_B.Show();
        Steps.FindAnimationTypes(Part.Wolf, Dying)?.IsDone = true;
    }
}
