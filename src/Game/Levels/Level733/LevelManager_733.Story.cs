namespace Quor_Common.Quor_Level_733;

// The saved steps of the level, and how each is restored when the player returns.
public sealed partial class LevelManager_733
{
    private const int OpeningDialogue = 0;

    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("FirstTaskShowed", () => firstDialog = true, IsFromScene: true),
        new("TaskOneCompleted", TaskOneCompleted, IsFromScene: true),
        new("TaskTwoCompleted", () => ReturnToEnding(1, FinaCuts)),
        new("FinalCutsceneStarted", FinaCuts),
        new("BG1_GemAttachedSuccessfully", () => AllowPlay(Part.Light), IsFromScene: true),
        new("BG1_NumberSolvingCompleted", ReturnToLocker, IsFromScene: true),
        new("WheelFallen", WheelFallen, IsFromScene: true),
        new("BG2_NumberSolvingCompleted", ReturnToAnchor, IsFromScene: true),
        new("SealIsTorn", TearSeal, IsFromScene: true),
        new("SwardOneAttached", () => AddSword(), IsFromScene: true),
        new("SwardTwoAttached", () => AddSword(), IsFromScene: true),
        new("BG3_NumberSolvingCompleted", LetBoxOpen, IsFromScene: true),
        new("BG3_PuzzleCompleted", ReturnToCases),
    ];

    protected override void Begin()
    {
        if (firstDialog)
            return;
        firstDialog = true;
        Cutscenes.PlayDialogueNew(OpeningDialogue);
    }

    private void ReturnToLocker()
    {
        CompletePuzzleHints(Hint.LockerLock, Hint.Locker, Hint.Gem);
        TakeCap();
        AllowPlay(Part.Locker);
    }

    private void ReturnToAnchor()
    {
        CompletePuzzleHints(Hint.AnchorLock, Hint.Anchor, Hint.Sword);
        AllowPlay(Part.Anchor, 1);
    }

    private void ReturnToCases()
    {
        CompleteHints(Hint.Slide);
        AllowPlay(Part.Cases, 1);
    }
}
