using Engine;

namespace Quor_Common.Quor_Level_730;

/// <summary>
/// The script of the fifteenth level. The sea presses against the door of a pump house, and everybody else holds it shut, while the player starts the engine
/// and the pumps, joins the main pipe, and lets the sluice fall.
/// </summary>
public sealed partial class LevelManager_730 : LevelScript
{
    private const int CutScene = 0; // Index in BaseCutsceneManager.CutsceneBlockCanvas. The first and the last cut-scene are two animations of this object.
    private const int FlaskProgressSteps = 2; // By how many steps the solved flasks move the progress bar.
    private const int SluiceProgressSteps = 2; // The same for the falling sluice.
    private const float TaskDelaySeconds = 1;

    public BaseCutsceneManager baseCutsceneManager = null!;

    /// <summary>The skip button, which the first and the last cut-scene share.</summary>
    public Node SkipBTN = null!;

    /// <summary>Keys of the texts that Captain Stint can say to the sea. Each time the player taps him, one is chosen at random.</summary>
    [TextKey]
    public List<string> Orders = [];

    /// <summary>Shows one of the <see cref="Orders"/> that Captain Stint gives to the sea. Called when the player taps him.</summary>
    public void GiveOrder() => BaseLevelManager.ShowAlphaText(Orders[App.Random.Next(Orders.Count)]);

    /// <summary>Opens the red cupboard, in which the petrol is. Called when its lock is solved.</summary>
    public void BG1SolvingHasCompleted() => OpenCloseUpAndPlay(View.RedCupboard, Part.RedCupboard, 1);

    /// <summary>Starts the engine. Called when the player has poured in the petrol.</summary>
    public void BG1PetrolCanHasDropped()
    {
        CloseUps.CloseCurrentZoomShot();
        PlayOnce(Part.Start);
    }

    /// <summary>Opens the drawer below the fuses, and takes their plan away. Called when their puzzle is solved.</summary>
    public void BG2SolvingHasCompleted()
    {
        TakePaper(Thing.Plan);
        OpenCloseUpAndPlay(View.Fuses, Part.Drawer);
    }

    /// <summary>Gives the player the full pot of glowing liquid, and moves the progress bar on. Called when the puzzle of the flasks is solved.</summary>
    public void BG2AutoCollectLiuiedPot()
    {
        Things.MoveInventoryObjectToSlot(Thing.Light);
        CountFlasks();
    }

    /// <summary>Starts the pumps. Called when the player has put the pendant into the boiler's socket.</summary>
    public void BG2PendentHasDropped() => OpenCloseUpAndPlay(View.Socket, Part.Pumps);

    /// <summary>
    /// Opens the blue cupboard, in which the lever is, and takes the paper strip with the clue away. Called when the cupboard's lock is solved.
    /// </summary>
    public void BG3NumSolvingHasCompleted()
    {
        TakePaper(Thing.Strip);
        OpenCloseUpAndPlay(View.BlueCupboard, Part.BlueCupboard);
    }

    /// <summary>Opens the flap behind which the lever belongs. Called when the puzzle of the main pipe is solved.</summary>
    public void BG3PuzzleHasCompleted()
    {
        SaveFlag("BG3PuzzleHasCompleted");
        OpenCloseUpAndPlay(View.Flap, Part.Flap);
    }

    /// <summary>Lets the sluice fall. Called when the player has used the lever.</summary>
    public void BG3LeverHasDropped()
    {
        CloseUps.CloseCurrentZoomShot();
        PlayOnce(Part.Sluice);
    }

    /// <summary>Shows the first task as done. Called when the engine runs.</summary>
    public void TaskOneHasCompleted() => Later(TaskDelaySeconds, taskonehasCompleted);

    /// <summary>Shows the second task as done, after which the last cut-scene begins. Called when the sluice has fallen.</summary>
    public void TaskTwohasCompleted()
    {
        App.Pointer.ForgetEarlyTouch(); // A touch while the sluice fell would bring a remark, which the task's end then covers.
        ProgreseIncreaser();
        Later(TaskDelaySeconds, taskTwohasCompleted);
    }

    /// <summary>Ends the first cut-scene, and shows the first task. Called by its animation and by the skip button.</summary>
    public void CutscneOneHasEnded()
    {
        LeaveOpening();
        Tasks.JustShowTask();
    }

    public void EndCutsceneurnOn() => PlayEnding(CutScene, "0", SkipBTN);

    public void SkipCut() => SkipCutscene(CutscneOneHasEnded);

    private void taskonehasCompleted() => EndTask(0, 1);

    private void taskTwohasCompleted() => EndTask(1, -1);

    /// <summary>Moves the progress bar on when the sluice has fallen. Further calls do nothing.</summary>
    private void ProgreseIncreaser()
    {
        if (SaveManager.LevelData.customSave.Contains("SluiceCounted"))
            return;
        CountFlasks(); // Only if that wasn't done: the player left right after solving the flasks, or solved them in an older version of the game.
        AddProgress(SluiceProgressSteps);
        SaveFlag("SluiceCounted");
    }

    private void CountFlasks()
    {
        if (SaveManager.LevelData.customSave.Contains("FlasksCounted"))
            return;
        AddProgress(FlaskProgressSteps);
        SaveFlag("FlasksCounted");
    }

    private void LeaveOpening() => LeaveCutscene(CutScene, SkipBTN);

    /// <summary>Removes a paper with a clue from the player's inventory. The clue isn't needed any more.</summary>
    /// <param name="paperId">Id of the paper, from <see cref="Thing"/>.</param>
    private void TakePaper(int paperId) => Things.RemoveInventoryObject(paperId, true);
}
