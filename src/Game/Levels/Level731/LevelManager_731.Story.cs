namespace Quor_Common.Quor_Level_731;

// The saved steps of the level, and how each is restored when the player returns.
public sealed partial class LevelManager_731
{
    protected override BaseCutsceneManager Cutscenes => baseCutsceneManager;

    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("CutsnceOneHasEnded", LeaveOpening),
        new("firstchartertext", () => IsStartingCutscenePlayed = true, IsFromScene: true),
        new("endcutcene", EndCutscne, IsFromScene: true),
        new("bg2door", () => PlayOnce(Part.TeaLift), IsFromScene: true),
        new("TaskOneHasCompleted", TaskoneCompleted, IsFromScene: true),
        new("TasktwoHasCompleted", () => ReturnToEnding(1, EndCutscne), IsFromScene: true),
        new("BG1basenumbercompleted", LetLockerOpen, IsFromScene: true),
        new("BG2basenumbercompleted", LetCupboardOpen, IsFromScene: true),
        new("bg3customsolvingcompleted", LetDrawerOpen),
        new("bg1dooranimation", () => AllowPlay(Part.Door), IsFromScene: true),
        new("BG3puzzleHasCompleted", LetLensOpen),
    ];

    protected override void Begin()
    {
        if (IsStartingCutscenePlayed)
            return;
        IsStartingCutscenePlayed = true;
        Cutscenes.PlayDialogueNew(0);
    }

    private void LeaveOpening() => LeaveCutscene(0, Skipbtn);

    private void LetLockerOpen()
    {
        AllowPlay(Part.Locker, 1);
        CompleteHints(Hint.LockerWheels);
    }

    private void LetCupboardOpen()
    {
        AllowPlay(Part.Cupboard);
        CompleteHints(Hint.CupboardWheels);
    }

    private void LetDrawerOpen()
    {
        AllowPlay(Part.Drawer);
        CompleteHints(Hint.Prisms);
    }

    private void LetLensOpen()
    {
        AllowPlay(Part.Lens, 1);
        CompleteHints(Hint.Rings);
    }
}
