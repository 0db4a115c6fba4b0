namespace Quor_Common.Quor_Level_727;

// The saved steps of the level, and how each is restored when the player returns.
public sealed partial class LevelManager_727
{
    /// <summary>Whether the opening dialogue has begun in this visit, or ended at an earlier one.</summary>
    public bool IsStartingCutscenePlayed { get; private set; }

    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("firstchartertext", () => IsStartingCutscenePlayed = true, IsFromScene: true),
        new("CutsnceOneHasEnded", LeaveOpening),
        new("endcutcene", EndCutscne, IsFromScene: true),
        new("TaskOneHasCompleted", TaskoneCompleted, IsFromScene: true),
        new("TasktwoHasCompleted", () => ReturnToEnding(1, EndCutscne), IsFromScene: true),
        new("BG1basenumbercompleted", LetStampFall, IsFromScene: true),
        new("BG2basenumbercompleted", LetStrongDoorOpen, IsFromScene: true),
        new("bg1door", () => PlayOnce(Part.IronDoor), IsFromScene: true),
        new(" BG3puzzleHasCompleted", LetFormReturn, IsFromScene: true),
        new("BG1SG0HasCompleted", LetThirteenthOpen),
    ];

    protected override void Begin()
    {
        if (IsStartingCutscenePlayed)
            return;
        IsStartingCutscenePlayed = true;
        Cutscenes.PlayDialogueNew(0);
    }
}
