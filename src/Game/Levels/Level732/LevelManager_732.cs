using Engine;

namespace Quor_Common.Quor_Level_732;

/// <summary>
/// The theatre barge is found, and empty. First the way in, then cloakroom and wardrobe, in any order, until the prompter's pipe is whole.
/// What brings the level back is in LevelManager_732.Story.cs.
/// </summary>
public sealed partial class LevelManager_732 : LevelScript
{
    /// <summary>Lost property.</summary>
    public HiddenGameManager hiddenGameManager = null!;

    public BaseCutsceneManager cutsceneManager = null!;

    /// <summary>Where the lever is pulled, once it is in its slot and both otters are in their hollows.</summary>
    public Node LeverOnBtn = null!;

    // The heap and the empty baskets: both lead to the search.
    public Node hiddengame_openbtn = null!;
    public Node hiddengameZSbtn = null!;

    /// <summary>Skips the ending.</summary>
    public Node skip = null!;

    public void cutscene_turnON() => PlayEnding(0, skip: skip);

    /// <summary>The usher's last programme.</summary>
    public void ClickPieceStatue() => Give(Thing.Programme);

    /// <summary>An otter or the lever is in its place.</summary>
    public void PendantAreFixed()
    {
        if (AreRemembered("Pendant1Dragged", "Pendant2Dragged", "LeverDragged"))
            LeverOnBtn.Show();
    }

    public void LeverDownDone() => OpenCloseUpAndPlay(View.Usher, Part.Leaves, 2);

    /// <summary>A snake lies round its joint. With the second, the pipe is closed.</summary>
    public void SnakePendantFixed()
    {
        if (!AreRemembered("RedSnakeFixed", "GreenSnakeFixed"))
            return;
        SaveFlag("SankePendantAreFixed");
        PlayOnce(Part.Joints, 2);
    }

    public void BG_1_cusSolvingcom()
    {
        CompletePuzzleHints(Hint.Tickets, Hint.Hatch, Hint.OtherOtter);
        OpenCloseUpAndPlay(View.Hatch, Part.Board, 2);
    }

    public void BG_2_cusSolvingcom()
    {
        CompletePuzzleHints(Hint.Parts, Hint.Dummies, Hint.Snake);
        OpenCloseUpAndPlay(View.Dummies, Part.Trio);
    }

    public void Puzzlecompleted()
    {
        CompletePuzzleHints(Hint.Trunk, Hint.TrunkWay, Hint.UseMouthpiece);
        OpenCloseUpAndPlay(View.Trunk, Part.Pack);
    }

    public void Bg_3_nusolCompleted()
    {
        CompletePuzzleHints(Hint.CabinetLock, Hint.Cabinet, Hint.Mouthpiece);
        OpenCloseUpAndPlay(View.Cabinet, Part.Cabinet);
    }

    public void HiddenGameCompleted()
    {
        EndSearch();
        BaseLevelManager.InventoryObjectManager?.MoveInventoryObjectToSlot(Thing.SnakeRed);
    }

    public void Task_1_complete() => EndTask(0, 1);

    public void Task_2_complete() => EndTask(1, -1);

    /// <summary>Flags are counted, not events: a step may report twice.</summary>
    private static bool AreRemembered([Flag(FlagUse.Tested)] params ReadOnlySpan<string> flags)
    {
        foreach (string flag in flags)
        {
            if (!SaveManager.LevelData.customSave.Contains(flag))
                return false;
        }

        return true;
    }

    private void EndSearch()
    {
        CompleteHints(Hint.Heap);
        BaseHintManager.GetHintClueObject(Hint.Heap)?.IsClose = true;
        hiddengame_openbtn.Hide();
        hiddengameZSbtn.Hide();
    }
}
