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

    /// <summary>Shows how the newspaper box beside the gangway opens, with the lion's head in it. Called when the box's lock is solved.</summary>
    public void NumSol_1_com()
    {
        CompletePuzzleHints(Hint.BoxLock, Hint.Box, Hint.Lion);
        OpenCloseUpAndPlay(View.Box, Part.Box);
    }

    /// <summary>Shows how the captain's desk opens, with the knob for the card catalogue in it. Called when the desk's lock is solved.</summary>
    public void NumSol_2_com()
    {
        CompletePuzzleHints(Hint.DeskLock, Hint.Desk, Hint.Knob);
        OpenCloseUpAndPlay(View.Desk, Part.Desk);
    }

    /// <summary>Shows how the cabinet opens in which jars with weather are kept. Called when the cabinet's lock is solved.</summary>
    public void NumSol_3_com()
    {
        CompletePuzzleHints(Hint.CabinetLock, Hint.Cabinet, Hint.Thunder);
        OpenCloseUpAndPlay(View.Cabinet, Part.Cabinet);
    }

    /// <summary>Shows how a drawer with an oil can slides out of the round card catalogue. Called when the catalogue's puzzle is solved.</summary>
    public void customsol_com()
    {
        CompletePuzzleHints(Hint.Serpent, Hint.Catalogue, Hint.Oil);
        AllowPlay(Part.Drawer);
        Panels.OpenNewInnerPanel(Panel.Drawer);
    }

    /// <summary>Shows how the trolley brings a ladder to the last shelf. Called when the trolley's puzzle is solved.</summary>
    public void Puzzle_com()
    {
        CompletePuzzleHints(Hint.Trolley, Hint.Shelf, Hint.ReturnBook);
        OpenCloseUpAndPlay(View.Shelf, Part.Trolley);
    }

    /// <summary>Shows how the door's lion whispers, and the door opens. Called when the player has put the lion's head back on.</summary>
    public void LionHeadDragged() => OpenCloseUpAndPlay(View.Door, Part.Lion);

    /// <summary>Shows how the last shelf opens like a door. Called when the player has put the missing book into it.</summary>
    public void BookDragged() => OpenCloseUpAndPlay(View.Shelf, Part.Trolley, 1);

    public void Task_1_com() => EndTask(0, 1);

    public void Task_2_com() => EndTask(1, -1);
}
