namespace Quor_Common.Quor_Level_724;

/// <summary>What the level remembers, in the order in which it comes back.</summary>
public sealed partial class LevelManager_724
{
    private const int Opening = 0;

    /// <summary>Ninepence has said what there is to say at the gangway.</summary>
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
        Cutscenes.PlayDialogueNew(Opening);
    }
}
