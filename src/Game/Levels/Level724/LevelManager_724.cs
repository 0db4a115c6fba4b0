using Engine;

namespace Quor_Common.Quor_Level_724;

/// <summary>
/// A library in which everything says "shhh". First the way in, then reading room and stacks, in any order.
/// What brings the level back is in LevelManager_724.Story.cs.
/// </summary>
public sealed partial class LevelManager_724 : LevelScript
{
    /// <summary>Skips the last cut-scene.</summary>
    public Node Skipbtn = null!;

    public void cutscene_Play() => PlayEnding(0, skip: Skipbtn);

    public void NumSol_1_com()
    {
        CompletePuzzleHints(Hint.BoxLock, Hint.Box, Hint.Lion);
        OpenCloseUpAndPlay(View.Box, Part.Box);
    }

    public void NumSol_2_com()
    {
        CompletePuzzleHints(Hint.DeskLock, Hint.Desk, Hint.Knob);
        OpenCloseUpAndPlay(View.Desk, Part.Desk);
    }

    public void NumSol_3_com()
    {
        CompletePuzzleHints(Hint.CabinetLock, Hint.Cabinet, Hint.Thunder);
        OpenCloseUpAndPlay(View.Cabinet, Part.Cabinet);
    }

    public void customsol_com()
    {
        CompletePuzzleHints(Hint.Serpent, Hint.Catalogue, Hint.Oil);
        AllowPlay(Part.Drawer);
        BaseLevelManager.InnerPanelManager?.OpenNewInnerPanel(Panel.Drawer);
    }

    public void Puzzle_com()
    {
        CompletePuzzleHints(Hint.Trolley, Hint.Shelf, Hint.ReturnBook);
        OpenCloseUpAndPlay(View.Shelf, Part.Trolley);
    }

    /// <summary>The knocker has its head again, and breathes in.</summary>
    public void LionHeadDragged() => OpenCloseUpAndPlay(View.Door, Part.Lion);

    /// <summary>The last shelf has all its books.</summary>
    public void BookDragged() => OpenCloseUpAndPlay(View.Shelf, Part.Trolley, 1);

    public void Task_1_com() => EndTask(0, 1);

    public void Task_2_com() => EndTask(1, -1);
}
