using Engine;

namespace Quor_Common.Quor_Level_732;

/// <summary>
/// The script of the seventeenth level. The player finds the theatre barge, which is empty, and opens its doors with two brass otters and a lever. Then the
/// player mends the speaking pipe that runs through all its rooms, and calls the actors back with it.
/// </summary>
public sealed partial class LevelManager_732 : LevelScript
{
    /// <summary>The hidden-object game in the cloakroom: a heap of lost property, in which the player finds the red snake.</summary>
    public HiddenGameManager hiddenGameManager = null!;

    public BaseCutsceneManager cutsceneManager = null!;

    /// <summary>The button that pulls the lever of the doors. Shown once the lever and both brass otters are in their places.</summary>
    public Node LeverOnBtn = null!;

    // Two buttons that open the hidden-object game: the heap of lost property, and the empty baskets beside it.
    public Node hiddengame_openbtn = null!;
    public Node hiddengameZSbtn = null!;

    /// <summary>The button that skips the last cut-scene.</summary>
    public Node skip = null!;

    /// <summary>Starts the cut-scene that ends the level.</summary>
    public void cutscene_turnON() => PlayEnding(0, skip: skip);

    /// <summary>Gives the player the theatre programme. Called when the player has tapped the plaster figure that holds it.</summary>
    public void ClickPieceStatue() => Give(Thing.Programme);

    /// <summary>
    /// Allows the player to pull the lever of the doors, if the lever and both otters are in their places there. Called for each of the three.
    /// </summary>
    public void PendantAreFixed()
    {
        if (AreSaved("Pendant1Dragged", "Pendant2Dragged", "LeverDragged"))
            LeverOnBtn.Show();
    }

    /// <summary>Opens the barge's doors. Called when the player has pulled the lever.</summary>
    public void LeverDownDone() => OpenCloseUpAndPlay(View.Usher, Part.Leaves, 2);

    /// <summary>Closes the speaking pipe, if both snakes lie round its open joints. Called for each snake.</summary>
    public void SnakePendantFixed()
    {
        if (AreSaved("RedSnakeFixed", "GreenSnakeFixed"))
            DoAndSave("SankePendantAreFixed");
    }

    /// <summary>Opens the cloakroom's hatch. Called when the puzzle of the torn tickets is solved.</summary>
    public void BG_1_cusSolvingcom()
    {
        CompletePuzzleHints(Hint.Tickets, Hint.Hatch, Hint.OtherOtter);
        OpenCloseUpAndPlay(View.Hatch, Part.Board, 2);
    }

    /// <summary>Lets the three dummies bow, so that a green snake falls out of a hat. Called when their puzzle is solved.</summary>
    public void BG_2_cusSolvingcom()
    {
        CompletePuzzleHints(Hint.Parts, Hint.Dummies, Hint.Snake);
        OpenCloseUpAndPlay(View.Dummies, Part.Trio);
    }

    /// <summary>Shows the end of the speaking pipe, which was behind the costumes. Called when the puzzle of the trunk is solved.</summary>
    public void Puzzlecompleted()
    {
        CompletePuzzleHints(Hint.Trunk, Hint.TrunkWay, Hint.UseMouthpiece);
        OpenCloseUpAndPlay(View.Trunk, Part.Pack);
    }

    /// <summary>Opens the white cabinet, in which the pipe's mouthpiece is. Called when its lock is solved.</summary>
    public void Bg_3_nusolCompleted()
    {
        CompletePuzzleHints(Hint.CabinetLock, Hint.Cabinet, Hint.Mouthpiece);
        OpenCloseUpAndPlay(View.Cabinet, Part.Cabinet);
    }

    /// <summary>Gives the player the red snake. Called when everything in the heap of lost property is found.</summary>
    public void HiddenGameCompleted()
    {
        EndHiddenGame();
        Things.MoveInventoryObjectToSlot(Thing.SnakeRed);
    }

    public void Task_1_complete() => EndTask(0, 1);

    public void Task_2_complete() => EndTask(1, -1);

    /// <summary>Whether all these flags are saved. Counting calls instead would be wrong, because a step may report its end twice.</summary>
    private static bool AreSaved([Flag(FlagUse.Tested)] params ReadOnlySpan<string> flags)
    {
        foreach (string flag in flags)
        {
            if (!SaveManager.LevelData.customSave.Contains(flag))
                return false;
        }

        return true;
    }

    /// <summary>Completes the hint of the hidden-object game, and hides the two buttons that open it.</summary>
    private void EndHiddenGame()
    {
        CompleteHints(Hint.Heap);
        BaseHintManager.GetHintClueObject(Hint.Heap)?.IsClose = true;
        hiddengame_openbtn.Hide();
        hiddengameZSbtn.Hide();
    }
}
