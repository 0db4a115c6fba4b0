using Engine;

namespace Quor_Common.Quor_Level_724;

/// <summary>
/// The script of the ninth level, in which the player looks for a playbook in a library ship. They get in by putting the head back on the door's lion. Then
/// they collect what makes a trolley run, which brings a ladder to the last shelf.
/// </summary>
public sealed partial class LevelManager_724 : LevelScript
{
    /// <summary>The skip button of the last cut-scene.</summary>
    public Node Skipbtn = null!;

    /// <summary>Starts the cut-scene that ends the level.</summary>
    public void cutscene_Play() => PlayEnding(0, skip: Skipbtn);

    /// <summary>Called when the lock of the newspaper box beside the gangway is solved. Shows the opened box with the lion's head.</summary>
    public void NumSol_1_com()
    {
        CompletePuzzleHints(Hint.BoxLock, Hint.Box, Hint.Lion);
        OpenCloseUpAndPlay(View.Box, Part.Box);
    }

    /// <summary>Called when the lock of the captain's desk is solved. Shows the opened desk with the knob for the card catalogue.</summary>
    public void NumSol_2_com()
    {
        CompletePuzzleHints(Hint.DeskLock, Hint.Desk, Hint.Knob);
        OpenCloseUpAndPlay(View.Desk, Part.Desk);
    }

    /// <summary>Called when the lock of the cabinet is solved, in which jars with weather are kept. Shows the opened cabinet.</summary>
    public void NumSol_3_com()
    {
        CompletePuzzleHints(Hint.CabinetLock, Hint.Cabinet, Hint.Thunder);
        OpenCloseUpAndPlay(View.Cabinet, Part.Cabinet);
    }

    /// <summary>Called when the puzzle of the round card catalogue is solved. Shows a drawer that slides out, with an oil can in it.</summary>
    public void customsol_com()
    {
        CompletePuzzleHints(Hint.Serpent, Hint.Catalogue, Hint.Oil);
        AllowPlay(Part.Drawer);
        BaseLevelManager.InnerPanelManager?.OpenNewInnerPanel(Panel.Drawer);
    }

    /// <summary>Called when the trolley's puzzle is solved. Shows how the trolley brings a ladder to the last shelf.</summary>
    public void Puzzle_com()
    {
        CompletePuzzleHints(Hint.Trolley, Hint.Shelf, Hint.ReturnBook);
        OpenCloseUpAndPlay(View.Shelf, Part.Trolley);
    }

    /// <summary>Called when the player has put the lion's head back on the door. The lion whispers, and the door opens.</summary>
    public void LionHeadDragged() => OpenCloseUpAndPlay(View.Door, Part.Lion);

    /// <summary>Called when the player has put the missing book into the last shelf, which then opens like a door.</summary>
    public void BookDragged() => OpenCloseUpAndPlay(View.Shelf, Part.Trolley, 1);

    public void Task_1_com() => EndTask(0, 1);

    public void Task_2_com() => EndTask(1, -1);
}
