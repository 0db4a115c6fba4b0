using Engine;

namespace Quor_Common.Quor_Level_728;

/// <summary>
/// The harbour clock has stood at a minute to noon for eighteen years, and so the time ball has never dropped. What the level remembers is in
/// LevelManager_728.Story.cs.
/// </summary>
public sealed partial class LevelManager_728 : LevelScript
{
    private const int Cover = 0; // Both cut-scenes play on it.
    private const float SecondsToGreeting = 0.1f;
    private const int StepsOfSearch = 9;

    /// <summary>The heap of stopped clocks.</summary>
    public HiddenGameManager hiddenGameManager = null!;

    /// <summary>The air of the rooms. Cut-scenes have their own.</summary>
    public Node[] BG_Sounds = [];

    /// <summary>The button that skips the last cut-scene.</summary>
    public Node[] Skips = [];

    /// <summary>Bea has met the keeper, at an earlier visit.</summary>
    public bool justShowedJask { get; private set; }

    protected internal override int OwnProgressSteps => StepsOfSearch;

    public void DelayedCallJustShowTask()
    {
        if (!justShowedJask)
            Cutscenes.PlayDialogueNew(0);
    }

    /// <summary>A look up along the tower. Its clip lies on the cover whose own one is the ending.</summary>
    public void PlayOpening()
    {
        Cutscenes.TurnonCutsceneBlockCanvas(Cover);
        Cutscenes.CutsceneAnimator![Cover].Play("opening");
    }

    public void FirstCutSceneEnded()
    {
        LeaveCutscene(Cover, Skips[0]);
        BG_Sounds_State(true);
        SaveFlag("FirstCutSceneEnded");
    }

    public void OrderSolvingCompleted()
    {
        LetDoorOpen();
        SelectHint(Hint.Chimes);
        OpenCloseUp(View.Chimes);
        SaveFlag("OrderSolvingCompleted");
    }

    /// <summary>A plug that was left hanging when the close-up of the chimes was closed.</summary>
    public void TakeFromDoor(int plug)
    {
        AddProgress();
        BaseLevelManager.InventoryObjectManager?.CollectInventoryObject(Thing.Plug, plug);
    }

    public void MazeSolvingCompleted()
    {
        LetLiftCome();
        SaveFlag("MazsSolvingCompleted");
        OpenCloseUp(View.Lift);
    }

    public void AutoSolvingCompleted()
    {
        LetAnswerCome();
        OpenCloseUp(View.Tape);
        SaveFlag("AutoSolvingCompleted");
    }

    public void NumberSolvingCompleted()
    {
        LetCageOpen();
        SelectHint(Hint.Cage);
        OpenCloseUp(View.Cage);
        SaveFlag("NumberSolvingCompleted");
    }

    public void HiddenGameCompleted()
    {
        EndSearch();
        BaseLevelManager.InventoryObjectManager?.MoveInventoryObjectToSlot(Thing.Turtle);
        SaveFlag("HiddenGameCompleted");
    }

    public void ProgressUp()
    {
        if (SaveManager.LevelData.customSave.Contains("AddProgressPercentage"))
            return;
        AddProgress(StepsOfSearch);
        SaveFlag("AddProgressPercentage");
    }

    /// <summary>The draught has stopped.</summary>
    public void PuzzleCompleted()
    {
        LetTurtleWalk();
        SelectHint(Hint.Wheel);
        OpenCloseUp(View.Wheel);
        SaveFlag("PuzzleCompleted");
    }

    /// <summary>The little gate is open.</summary>
    public void PlayBallRollAnim()
    {
        AllowPlay(Part.Roll);
        OpenCloseUp(View.Spiral);
        SaveFlag("BallPlaced");
    }

    public void Task_1_Completed()
    {
        EndTask(0, 1);
        SaveFlag("Task_1_Completed");
    }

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

    protected override void Begin() => Later(SecondsToGreeting, DelayedCallJustShowTask);
}
