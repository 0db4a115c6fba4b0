using Engine;

namespace Quor_Common.Quor_Level_730;

/// <summary>
/// The script of the fifteenth level. The sea presses against the door of a pump house, and everybody else holds it shut, while the player starts the engine
/// and the pumps, joins the main pipe, and lets the sluice fall.
/// </summary>
public sealed partial class LevelManager_730 : LevelScript
{
    private const int CutScene = 0; // Index in BaseCutsceneManager.CutsceneBlockCanvas. The opening and the ending are two animations of this object.
    private const int SluiceProgressSteps = 4; // By how many steps the falling sluice moves the progress bar.
    private const float TaskDelaySeconds = 1;

    public BaseCutsceneManager baseCutsceneManager = null!;

    /// <summary>The skip button, which the opening and the ending share.</summary>
    public Node SkipBTN = null!;

    /// <summary>What Captain Stint can say to the sea when the player taps him.</summary>
    [TextKey] public List<string> Orders = [];

    /// <summary>Shows one of <see cref="Orders"/>, chosen at random.</summary>
    public void GiveOrder() => BaseLevelManager.ShowAlphaText(Orders[App.Random.Next(Orders.Count)]);

    /// <summary>Called when the lock of the red cupboard is solved. Opens the cupboard, in which the petrol is.</summary>
    public void BG1SolvingHasCompleted() => OpenCloseUpAndPlay(View.RedCupboard, Part.RedCupboard, 1);

    /// <summary>Called when the player has filled petrol into the engine. Starts it.</summary>
    public void BG1PetrolCanHasDropped()
    {
        BaseLevelManager.ZoomShotManager?.CloseCurrentZoomShot();
        PlayOnce(Part.Start);
    }

    /// <summary>Called when the puzzle of the fuses is solved. Opens the drawer below them.</summary>
    public void BG2SolvingHasCompleted()
    {
        TakePaper(Thing.Plan);
        OpenCloseUpAndPlay(View.Fuses, Part.Drawer);
    }

    /// <summary>Gives the player the full pot of glowing liquid. Called when the puzzle of the flasks is solved.</summary>
    public void BG2AutoCollectLiuiedPot() => BaseLevelManager.InventoryObjectManager?.MoveInventoryObjectToSlot(Thing.Light);

    /// <summary>Called when the player has put the pendant into the boiler's socket. Starts the pumps.</summary>
    public void BG2PendentHasDropped() => OpenCloseUpAndPlay(View.Socket, Part.Pumps);

    /// <summary>Called when the lock of the blue cupboard is solved. Opens the cupboard, in which the lever is.</summary>
    public void BG3NumSolvingHasCompleted()
    {
        TakePaper(Thing.Strip);
        OpenCloseUpAndPlay(View.BlueCupboard, Part.BlueCupboard);
    }

    /// <summary>Called when the puzzle of the main pipe is solved. Opens the flap, behind which the lever belongs.</summary>
    public void BG3PuzzleHasCompleted()
    {
        SaveFlag("BG3PuzzleHasCompleted");
        OpenCloseUpAndPlay(View.Flap, Part.Flap);
    }

    /// <summary>Called when the player has used the lever. Lets the sluice fall.</summary>
    public void BG3LeverHasDropped()
    {
        BaseLevelManager.ZoomShotManager?.CloseCurrentZoomShot();
        PlayOnce(Part.Sluice);
    }

    /// <summary>Called when the engine runs.</summary>
    public void TaskOneHasCompleted() => Later(TaskDelaySeconds, taskonehasCompleted);

    /// <summary>Called when the sluice has fallen.</summary>
    public void TaskTwohasCompleted()
    {
        ProgreseIncreaser();
        Later(TaskDelaySeconds, taskTwohasCompleted);
    }

    /// <summary>Ends the opening, and shows the first task. Called by the opening's animation and by its skip button.</summary>
    public void CutscneOneHasEnded()
    {
        LeaveOpening();
        BaseLevelManager.TaskManager?.JustShowTask();
    }

    public void EndCutsceneurnOn() => PlayEnding(CutScene, "0", SkipBTN);

    public void SkipCut() => SkipCutscene(CutscneOneHasEnded);

    private void taskonehasCompleted() => EndTask(0, 1);

    private void taskTwohasCompleted() => EndTask(1, -1);

    /// <summary>Moves the progress bar on for the sluice, once. If the player leaves while it falls, this is called again at the next visit.</summary>
    private void ProgreseIncreaser()
    {
        if (SaveManager.LevelData.customSave.Contains("SluiceCounted"))
            return;
        AddProgress(SluiceProgressSteps);
        SaveFlag("SluiceCounted");
    }

    private void LeaveOpening() => LeaveCutscene(CutScene, SkipBTN);

    /// <summary>Removes a paper with a clue from the tray. The clue isn't needed any more.</summary>
    private void TakePaper(int paper) => BaseLevelManager.InventoryObjectManager?.RemoveInventoryObject(paper, true);
}
