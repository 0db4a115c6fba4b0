using Engine;

namespace Quor_Common.Quor_Level_726;

/// <summary>
/// A tin sentry stands on the drawbridge's catch until he is relieved, in due form. What the level remembers is in LevelManager_726.Story.cs.
/// </summary>
public sealed partial class LevelManager_726 : LevelScript
{
    private const int Ending = 0;
    private const float SecondsToChallenge = 0.1f;

    /// <summary>The store.</summary>
    public HiddenGameManager hiddenGameManager = null!;

    /// <summary>Skips the last cut-scene.</summary>
    public Node skipBtn = null!;

    /// <summary>He has challenged Bea, at an earlier visit.</summary>
    public bool justShowedJask { get; private set; }

    /// <summary>Without the coat, the lever springs up.</summary>
    public void Bg2_LeverReleased()
    {
        AllowPlay(Part.Lever);
        BaseLevelManager.ZoomShotManager?.OpenNewZoomShot(View.Lever);
    }

    /// <summary>The little door in his back is open.</summary>
    public void SolvingPieceDrag() => OpenCloseUp(View.Back);

    /// <summary>The heart is home.</summary>
    public void Bg2_CustomSolvingCompleted()
    {
        LetHeartOpen();
        SelectHint(Hint.Back);
        BaseLevelManager.InnerPanelManager?.OpenNewInnerPanel(Panel.Heart);
    }

    public void BG3NumberSolvingCompleted()
    {
        LetArmouryOpen(); // Before its panel opens, or the lid would stay shut.
        SelectHint(Hint.Armoury);
        BaseLevelManager.InnerPanelManager?.OpenNewInnerPanel(Panel.Armoury);
    }

    public void Bg3PuzzleCompleted()
    {
        LetStoneRise();
        SelectHint(Hint.Stone);
        OpenCloseUp(View.Stone);
    }

    /// <summary>His orders were in the store.</summary>
    public void HiddenGameCompleted()
    {
        BaseLevelManager.InventoryObjectManager?.MoveInventoryObjectToSlot(Thing.Orders);
        CompleteHints(Hint.Search);
        SaveFlag("hiddengamecompleted");
    }

    public void TaskOneCompleted()
    {
        EndTask(0, 1);
        SaveFlag("TaskOneCompleted");
        BaseLevelManager.TaskManager?.CurrentTaskIndex = 1;
    }

    public void TaskTwoCompleted()
    {
        EndTask(1, -1);
        BaseLevelManager.InventoryObjectManager?.RemoveInventoryObject(Thing.Orders);
        SaveFlag("TaskTwoCompleted");
    }

    public void EndingCutsceneStarted()
    {
        PlayEnding(Ending, skip: skipBtn);
        SaveFlag("EndingCutsceneStarted");
    }

    /// <summary>He calls, a little late.</summary>
    public void DelayedCallJustShowTask()
    {
        if (!justShowedJask)
            Cutscenes.PlayDialogueNew(0);
    }

    protected override void Begin() => Later(SecondsToChallenge, DelayedCallJustShowTask);

    private void LetHeartOpen()
    {
        CompletePuzzleHints(Hint.HeartBoard, Hint.Back, Hint.Card);
        AllowPlay(Part.Heart);
    }

    private void LetArmouryOpen()
    {
        BaseLevelManager.InventoryObjectManager?.RemoveInventoryObject(Thing.Card);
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
