using Engine;

namespace Quor_Common.Quor_Level_727;

/// <summary>
/// Nothing is weighed, tied up and paid for, and behind the last door lies what was never declared.
/// What brings the level back is in LevelManager_727.Story.cs.
/// </summary>
public sealed partial class LevelManager_727 : LevelScript
{
    private const float PauseBeforePhone = 0.5f;

    /// <summary>Skips the last cut-scene, and with it the level's end.</summary>
    public Node Skipbtn = null!;

    /// <summary>The great stamp, once it has been let down.</summary>
    public Node paid = null!;

    /// <summary>The first words are over.</summary>
    public bool IsEndCutscne { get; private set; }

    public void ShowTaskOneHasCompleted() => Later(PauseBeforePhone, TaskoneCompleted);

    public void ShowTasktwoHasCompleted2() => Later(PauseBeforePhone, TasktwoCompleted);

    public void BG1numbnersolvingcompleted()
    {
        LetStampFall();
        OpenCloseUp(View.CashDesk);
    }

    public void BG2numbnersolvingcompleted()
    {
        LetStrongDoorOpen();
        OpenCloseUp(View.StrongDoor);
    }

    /// <summary>All trunks are where they belong.</summary>
    public void OnSolvingCompleted()
    {
        LetThirteenthOpen();
        OpenCloseUp(View.Thirteenth);
    }

    /// <summary>The door has eaten the paper, and opens.</summary>
    public void bg1door()
    {
        BaseLevelManager.ZoomShotManager?.CloseCurrentZoomShot();
        PlayOnce(Part.IronDoor);
    }

    /// <summary>The form comes back from its journey.</summary>
    public void onpuzzlecompleted()
    {
        LetFormReturn();
        OpenCloseUp(View.Post);
    }

    public void EndCutscne() => PlayEnding(0, "0", Skipbtn);

    public void firsttaskstat() => BaseLevelManager.TaskManager?.JustShowTask();

    public void FistCutscnehasEnded()
    {
        SaveFlag("CutsnceOneHasEnded");
        LeaveOpening();
        firsttaskstat();
    }

    private void LeaveOpening()
    {
        LeaveCutscene(0, Skipbtn);
        IsEndCutscne = true;
    }

    private void TaskoneCompleted() => EndTask(0, 1);

    private void TasktwoCompleted() => EndTask(1, -1);

    private void LetStampFall()
    {
        paid.Show();
        AllowPlay(Part.Stamp);
        CompleteHints(Hint.CashLock);
    }

    private void LetStrongDoorOpen()
    {
        AllowPlay(Part.StrongDoor, 1);
        CompleteHints(Hint.StrongLock);
    }

    private void LetThirteenthOpen()
    {
        CompleteHints(Hint.Trunks);
        AllowPlay(Part.Thirteenth);
    }

    private void LetFormReturn()
    {
        AllowPlay(Part.Post, 1);
        CompleteHints(Hint.Send);
    }
}
