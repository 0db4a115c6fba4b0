using Engine;

namespace Quor_Common.Quor_Level_726;

/// <summary>
/// The script of the eleventh level. A drawbridge can't come down, because a tin sentry stands on its catch, and he only leaves when he is relieved. For that,
/// the player makes a new sentry out of a mop, and gets a drum, the old sentry's heart and his orders.
/// </summary>
public sealed partial class LevelManager_726 : LevelScript
{
    private const int Ending = 0;
    private const float OpeningDelaySeconds = 0.1f;

    /// <summary>The page on which the player searches the store for eight things.</summary>
    public HiddenGameManager hiddenGameManager = null!;

    /// <summary>The skip button of the last cut-scene.</summary>
    public Node skipBtn = null!;

    /// <summary>Whether the player has seen the opening dialogue to its end at an earlier visit.</summary>
    public bool justShowedJask { get; private set; }

    /// <summary>
    /// Shows how the lever springs up, which opens the gate to the parade ground. Called when the coat and the hat have fallen off the lever.
    /// </summary>
    public void Bg2_LeverReleased()
    {
        AllowPlay(Part.Lever);
        CloseUps.OpenNewZoomShot(View.Lever);
    }

    /// <summary>Opens the close-up of the puzzle in the sentry's back. Called when the player has opened the little door there.</summary>
    public void SolvingPieceDrag() => OpenCloseUp(View.Back);

    /// <summary>Shows how the lid over the sentry's heart opens, with a card behind it. Called when the puzzle in his back is solved.</summary>
    public void Bg2_CustomSolvingCompleted()
    {
        LetHeartOpen();
        SelectHint(Hint.Back);
        Panels.OpenNewInnerPanel(Panel.Heart);
    }

    /// <summary>
    /// Shows how the armoury, a large tin, opens, with drumsticks in it. Takes the card with the clue away. Called when the armoury's lock is solved.
    /// </summary>
    public void BG3NumberSolvingCompleted()
    {
        LetArmouryOpen(); // Must come before its panel opens, because the lid is opened by that.
        SelectHint(Hint.Armoury);
        Panels.OpenNewInnerPanel(Panel.Armoury);
    }

    /// <summary>Shows how the middle one of the painted stones rises, with a winding key on it. Called when their puzzle is solved.</summary>
    public void Bg3PuzzleCompleted()
    {
        LetStoneRise();
        SelectHint(Hint.Stone);
        OpenCloseUp(View.Stone);
    }

    /// <summary>Gives the player the sentry's orders. Called when everything in the store is found.</summary>
    public void HiddenGameCompleted()
    {
        Things.MoveInventoryObjectToSlot(Thing.Orders);
        CompleteHints(Hint.Search);
        SaveFlag("hiddengamecompleted");
    }

    /// <summary>Shows the first task as done. Called when the lever is up.</summary>
    public void TaskOneCompleted()
    {
        DoAndSave("TaskOneCompleted");
        Tasks.CurrentTaskIndex = 1;
    }

    /// <summary>
    /// Takes the sentry's orders out of the player's inventory, and shows the second task as done, after which the last cut-scene starts. Called when the
    /// sentry is relieved.
    /// </summary>
    public void TaskTwoCompleted()
    {
        EndTask(1, -1);
        Things.RemoveInventoryObject(Thing.Orders);
        SaveFlag("TaskTwoCompleted");
    }

    /// <summary>Starts the cut-scene that ends the level.</summary>
    public void EndingCutsceneStarted()
    {
        PlayEnding(Ending, skip: skipBtn);
        SaveFlag("EndingCutsceneStarted");
    }

    /// <summary>Starts the opening dialogue, unless the player has seen it to its end at an earlier visit.</summary>
    public void DelayedCallJustShowTask()
    {
        if (!justShowedJask)
            Cutscenes.PlayDialogueNew(0);
    }

    protected override void Begin() => Later(OpeningDelaySeconds, DelayedCallJustShowTask);

    private void LetHeartOpen()
    {
        CompletePuzzleHints(Hint.HeartBoard, Hint.Back, Hint.Card);
        AllowPlay(Part.Heart);
    }

    private void LetArmouryOpen()
    {
        Things.RemoveInventoryObject(Thing.Card);
        CompleteHints(Hint.ReadCard, Hint.ArmouryLock);
        SetNextHint(Hint.Armoury, Hint.Sticks);
        AllowPlay(Part.Armoury);
    }

    private void LetStoneRise()
    {
        CompletePuzzleHints(Hint.Drill, Hint.Drill, Hint.WindingKey);
        AllowPlay(Part.Stone);
    }
}
