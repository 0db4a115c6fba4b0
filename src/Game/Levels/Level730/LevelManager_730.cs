using Engine;

namespace Quor_Common.Quor_Level_730;

/// <summary>
/// The company holds a door against the sea while Bea starts the pumps and drops the sluice.
/// What brings the level back is in LevelManager_730.Story.cs.
/// </summary>
public sealed partial class LevelManager_730 : LevelScript
{
    private const int Opening = 0, StepsOfSluice = 4;
    private const float PauseBeforePhone = 1;

    public BaseCutsceneManager baseCutsceneManager = null!;
    public Node SkipBTN = null!;

    /// <summary>What the captain tells the sea. It never hears the same thing for sure.</summary>
    [TextKey] public List<string> Orders = [];

    public void GiveOrder() => BaseLevelManager.ShowAlphaText(Orders[App.Random.Next(Orders.Count)]);

    public void BG1SolvingHasCompleted() => OpenCloseUpAndPlay(View.RedCupboard, Part.RedCupboard, 1);

    public void BG1PetrolCanHasDropped()
    {
        BaseLevelManager.ZoomShotManager?.CloseCurrentZoomShot();
        PlayOnce(Part.Start);
    }

    public void BG2SolvingHasCompleted()
    {
        TakePaper(Thing.Plan);
        OpenCloseUpAndPlay(View.Fuses, Part.Drawer);
    }

    /// <summary>The pot is full, and too good to be left standing.</summary>
    public void BG2AutoCollectLiuiedPot() => BaseLevelManager.InventoryObjectManager?.MoveInventoryObjectToSlot(Thing.Light);

    public void BG2PendentHasDropped() => OpenCloseUpAndPlay(View.Socket, Part.Pumps);

    public void BG3NumSolvingHasCompleted()
    {
        TakePaper(Thing.Strip);
        OpenCloseUpAndPlay(View.BlueCupboard, Part.BlueCupboard);
    }

    public void BG3PuzzleHasCompleted()
    {
        SaveFlag("BG3PuzzleHasCompleted");
        OpenCloseUpAndPlay(View.Flap, Part.Flap);
    }

    public void BG3LeverHasDropped()
    {
        BaseLevelManager.ZoomShotManager?.CloseCurrentZoomShot();
        PlayOnce(Part.Sluice);
    }

    public void TaskOneHasCompleted() => Later(PauseBeforePhone, taskonehasCompleted);

    public void TaskTwohasCompleted()
    {
        ProgreseIncreaser();
        Later(PauseBeforePhone, taskTwohasCompleted);
    }

    public void CutscneOneHasEnded()
    {
        LeaveOpening();
        BaseLevelManager.TaskManager?.JustShowTask();
    }

    public void EndCutsceneurnOn() => PlayEnding(Opening, "0", SkipBTN);

    public void SkipCut() => SkipCutscene(CutscneOneHasEnded);

    private void taskonehasCompleted() => EndTask(0, 1);

    private void taskTwohasCompleted() => EndTask(1, -1);

    /// <summary>A sluice that falls may tell twice, when the player has left meanwhile. It counts once.</summary>
    private void ProgreseIncreaser()
    {
        if (SaveManager.LevelData.customSave.Contains("SluiceCounted"))
            return;
        AddProgress(StepsOfSluice);
        SaveFlag("SluiceCounted");
    }

    private void LeaveOpening() => LeaveCutscene(Opening, SkipBTN);

    /// <summary>What it told is done.</summary>
    private void TakePaper(int paper) => BaseLevelManager.InventoryObjectManager?.RemoveInventoryObject(paper, true);
}
