using Engine;

namespace Quor_Common.Quor_Level_728;

/// <summary>
/// The script of the thirteenth level. The clock on a harbour's tower has stopped a minute before noon. The player makes it noon, with a turtle that drives
/// the clock, and then lets the large ball drop that tells the time to all ships.
/// </summary>
public sealed partial class LevelManager_728 : LevelScript
{
    private const int Cover = 0; // Index in BaseCutsceneManager.CutsceneBlockCanvas. The first and the last cut-scene are two animations of this object.
    private const float GreetingDelaySeconds = 0.1f;
    private const int HeapProgressSteps = 9; // By how many steps the hidden-object game moves the progress bar.

    /// <summary>The hidden-object game in the clock loft: a heap of old clocks, in which the player finds the turtle.</summary>
    public HiddenGameManager hiddenGameManager = null!;

    /// <summary>The background noises of the rooms. They are turned off during the cut-scenes.</summary>
    public Node[] BG_Sounds = [];

    /// <summary>Holds one button, which skips the cut-scene that is shown: the first or the last one.</summary>
    public Node[] Skips = [];

    /// <summary>Whether the player has seen the first cut-scene at an earlier visit.</summary>
    public bool justShowedJask { get; private set; }

    protected internal override int OwnProgressSteps => HeapProgressSteps;

    /// <summary>Plays the first dialogue, after which the first cut-scene begins. Does nothing if the player has seen both at an earlier visit.</summary>
    public void DelayedCallJustShowTask()
    {
        if (!justShowedJask)
            Cutscenes.PlayDialogueNew(0);
    }

    /// <summary>
    /// Starts the first cut-scene, which shows the tower from its foot to its top. Its animation is started by name, because the one that starts by itself is
    /// that of the last cut-scene.
    /// </summary>
    public void PlayOpening()
    {
        Cutscenes.TurnonCutsceneBlockCanvas(Cover);
        Cutscenes.CutsceneAnimator![Cover].Play("opening");
        Skips[0].Show();
    }

    /// <summary>Skips the cut-scene that is shown: the first or the last one.</summary>
    public void SkipCutscene() => SkipCutscene(FirstCutSceneEnded);

    /// <summary>
    /// Ends the first cut-scene, turns the background noises on again, and shows the first task. Called by the cut-scene's animation and by the skip button.
    /// </summary>
    public void FirstCutSceneEnded()
    {
        LeaveCutscene(Cover, Skips[0]);
        BG_Sounds_State(true);
        SaveFlag("FirstDialougeSaved");
        SaveFlag("FirstCutSceneEnded");
        Tasks.JustShowTask();
    }

    /// <summary>Opens the tower's door. Called when the puzzle of the chimes is solved.</summary>
    public void OrderSolvingCompleted()
    {
        DoAndSave("OrderSolvingCompleted");
        SelectHint(Hint.Chimes);
        OpenCloseUp(View.Chimes);
    }

    /// <summary>
    /// Gives the player a plug for the switchboard, which hangs in the open door, moves the progress bar on, and completes the hint for the plug. Only called
    /// in the room: if the player takes the plugs in the close-up, all this happens without the script.
    /// </summary>
    /// <param name="plug">0: the red one; 1: the white one.</param>
    public void TakeFromDoor(int plug)
    {
        AddProgress();
        Things.CollectInventoryObject(Thing.Plug, plug);
        BaseHintManager.OnHintObjectClicked(BaseHintManager.GetHintClueObject(plug == 0 ? Hint.Plug : Hint.OtherPlug));
    }

    /// <summary>Lets the lift to the clock loft come. Called when the puzzle of the switchboard is solved.</summary>
    public void MazeSolvingCompleted()
    {
        DoAndSave("MazsSolvingCompleted");
        OpenCloseUp(View.Lift);
    }

    /// <summary>
    /// Lets the answer to a telegram come, which is the clue for the cage's lock. Called when the puzzle of the telegraph is solved.
    /// </summary>
    public void AutoSolvingCompleted()
    {
        DoAndSave("AutoSolvingCompleted");
        OpenCloseUp(View.Tape);
    }

    /// <summary>Opens the cage in the clock loft. Called when its lock is solved.</summary>
    public void NumberSolvingCompleted()
    {
        DoAndSave("NumberSolvingCompleted");
        SelectHint(Hint.Cage);
        OpenCloseUp(View.Cage);
    }

    /// <summary>Gives the player the turtle. Called when everything in the heap of clocks is found.</summary>
    public void HiddenGameCompleted()
    {
        EndHiddenGame();
        Things.MoveInventoryObjectToSlot(Thing.Turtle);
        SaveFlag("HiddenGameCompleted");
    }

    /// <summary>Moves the progress bar on when the hidden-object game is won. Further calls do nothing.</summary>
    public void ProgressUp()
    {
        if (SaveManager.LevelData.customSave.Contains("AddProgressPercentage"))
            return;
        AddProgress(HeapProgressSteps);
        SaveFlag("AddProgressPercentage");
    }

    /// <summary>
    /// Lets the turtle turn its wheel until the clock shows noon. Called when the broken pane is mended, because the turtle doesn't walk in a draught.
    /// </summary>
    public void PuzzleCompleted()
    {
        DoAndSave("PuzzleCompleted");
        SelectHint(Hint.Wheel);
        OpenCloseUp(View.Wheel);
    }

    /// <summary>Lets the small ball roll down its slide, which frees the large one. Called when the player has opened the gate in front of the ball.</summary>
    public void PlayBallRollAnim()
    {
        DoAndSave("BallPlaced");
        OpenCloseUp(View.Spiral);
    }

    /// <summary>Shows the first task as done. Called when the clock shows noon.</summary>
    public void Task_1_Completed() => DoAndSave("Task_1_Completed");

    /// <summary>Shows the second task as done, after which the last cut-scene begins. Called when the small ball has rolled down.</summary>
    public void Task_2_Completed()
    {
        EndTask(1, -1);
        SaveFlag("Task_2_Completed");
    }

    public void FinalCutSceneStarted()
    {
        PlayEnding(Cover, skip: Skips[0]);
        SaveFlag("FinalCutSceneStarted");
    }

    public void BG_Sounds_State(bool state)
    {
        foreach (Node sound in BG_Sounds)
            sound.IsOn = state;
    }

    protected override void Begin() => Later(GreetingDelaySeconds, DelayedCallJustShowTask);
}
