namespace Quor_Common.Quor_Level_724;

// The saved steps of the level, and how each is restored when the player returns.
public sealed partial class LevelManager_724
{
    private const int OpeningDialogue = 0;

    /// <summary>Whether the opening dialogue has begun in this visit, or ended at an earlier one.</summary>
    public bool StartingDialogueEnded { get; private set; }

    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("numsol1completed", () => RestorePuzzle(Hint.BoxLock, Hint.Box, Hint.Lion, Part.Box), IsFromScene: true),
        new("numsol2completed", () => RestorePuzzle(Hint.DeskLock, Hint.Desk, Hint.Knob, Part.Desk), IsFromScene: true),
        new("numsol3completed", () => RestorePuzzle(Hint.CabinetLock, Hint.Cabinet, Hint.Thunder, Part.Cabinet), IsFromScene: true),
        new("customsol_completed", () => RestorePuzzle(Hint.Serpent, Hint.Catalogue, Hint.Oil, Part.Drawer)),
        new("puzzle_completed", () => RestorePuzzle(Hint.Trolley, Hint.Shelf, Hint.ReturnBook, Part.Trolley)),
        new("task_1_completed", Task_1_com, IsFromScene: true),
        new("task_2_completed", () => ReturnToEnding(1, cutscene_Play), IsFromScene: true),
        new("LionHeadDragged", () => PlayOnce(Part.Lion), IsFromScene: true),
        new("BookDragged", () => PlayOnce(Part.Trolley, 1), IsFromScene: true),
        new("StartingTextPlayed", () => StartingDialogueEnded = true, IsFromScene: true),
    ];

    protected override void Begin()
    {
        if (StartingDialogueEnded)
            return;
        StartingDialogueEnded = true;
        Cutscenes.PlayDialogueNew(OpeningDialogue);
    }
}
