using Engine;

namespace Quor_Common.Quor_Level_734;

/// <summary>
/// A play for one listener, who whispers it from behind a trap door. What the level remembers is in LevelManager_734.Story.cs, its helps in
/// LevelManager_734.Helps.cs.
/// </summary>
public sealed partial class LevelManager_734 : LevelScript
{
    private const int Ending = 0;

    // The trunk.
    public SolvingManager BG1SymbolSolving = null!;
    public AutoSolvingManager BG1Solving_Auto = null!;

    /// <summary>Lies over the trunk's moons until the biscuits have come to light.</summary>
    public Node BG1Solvingbutton = null!;

    // The tin sheets.
    public SolvingManager OrderSolving = null!;
    public OrderSolving orderSolving_Manage = null!;

    // The grating, its signs, and the dark over them.
    public SolvingManager SlideSolving = null!;
    public PointerManager_317 SlideSolving_manage = null!;
    public Node SOlvingObj = null!;
    public Node textobj = null!;

    // The cupboard.
    public BaseNumberSolving BG3SymbolSolving_Base = null!;
    public SolvingManager BG3SymbolSolving = null!;

    /// <summary>The plot on the backdrop.</summary>
    public PuzzleManager Plot = null!;

    /// <summary>The air of the rooms. The ending has its own.</summary>
    public Node[] BG_S = [];

    /// <summary>The button that skips the ending.</summary>
    public Node[] Skips = [];

    /// <summary>A crystal was picked up.</summary>
    public void CollectCrystalToInventory([IdOf(typeof(InventoryObjects))] int id)
    {
        BaseLevelManager.InventoryObjectManager?.MoveInventoryObjectToSlot(id);
        Remember($"CollectCrystalToInventory{id}");
    }

    /// <summary>One more quarter is in the frame.</summary>
    public void BG_1_AllPieceDragged()
    {
        if (!HasWholeMoon)
            return;
        PlayOnce(Part.Frame, MoonCloses);
        LetDrop(Part.Frame, MoonRises);
    }

    public void BG1SolvingCompleted()
    {
        LetTrunkOpen();
        SelectHint(Hint.Trunk);
        OpenCloseUp(View.Trunk);
        Remember("BG1SolvingCompleted");
    }

    /// <summary>The wind has blown the dust sheet off the biscuits.</summary>
    public void BG1SolvingHintViewed()
    {
        LetMoonsTurn();
        Remember("BG1SolvingHintViewed");
    }

    /// <summary>The laundress sits on her swing.</summary>
    public void DollPacedAnim()
    {
        BaseLevelManager.ZoomShotManager?.CloseAllZoomShots();
        PlayOnce(Part.Curtain);
        Remember("DollPlaced");
    }

    public void orderSolvingCompleted()
    {
        LetCloudOpen();
        SelectHint(Hint.Storm);
        OpenCloseUp(View.Storm);
        Remember("orderSolvingCompleted");
    }

    /// <summary>The ball has passed all signs.</summary>
    public void oderClue()
    {
        LetSheetsThunder();
        Remember("orderClue");
    }

    /// <summary>The play has come to its last bell.</summary>
    public void OnPuzzleCompleded()
    {
        BaseLevelManager.ZoomShotManager?.CloseAllZoomShots();
        EndPlot();
        Plot.PuzzleClose(true);
        PlayOnce(Part.Hatch);
        Remember("PuzzleCompled");
    }

    /// <summary>It opens a crack, and shuts again.</summary>
    public void DoorAnim(OnPlayAnimation onPlayAnimation) => onPlayAnimation.PlayAnimation(0);

    /// <summary>One more sun is in its tower.</summary>
    public void RedAndYellowGemPlaced()
    {
        if (HasBothSuns)
            PlayOnce(Part.Suns, SkyTurns);
    }

    public void SlideSolvingCompleted()
    {
        EndGrating();
        SelectHint(Hint.Grating);
        PlayOnce(Part.Grating);
        Remember("SlideSolvingCompleted");
    }

    /// <summary>The moon shines on the grating.</summary>
    public void SlideClue()
    {
        LetPlatesSlide();
        Remember("SlideClue");
    }

    public void BG3SolvingCompleted()
    {
        LetCupboardOpen();
        SelectHint(Hint.Cupboard);
        OpenCloseUp(View.Cupboard);
        Remember("BG3SolvingCompleted");
    }

    /// <summary>The balloons have risen.</summary>
    public void BG3Clue()
    {
        Unlock(BG3SymbolSolving, BG3SymbolSolving_Base);
        Remember("BG3Clue");
    }

    public void FinalCutSceneStarted()
    {
        PlayEnding(Ending, "", Skips[0]);
        Remember("FinalCutSceneStarted");
    }

    public void Task_1_Completed()
    {
        EndTask(0, 1);
        Remember("Task_1_Completed");
    }

    public void Task_2_Completed()
    {
        EndTask(1, -1);
        Remember("Task_2_Completed");
    }

    public void BG_Sounds(bool state)
    {
        foreach (Node air in BG_S)
            air.IsOn = state;
    }
}
