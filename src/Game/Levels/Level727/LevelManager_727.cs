using Engine;

namespace Quor_Common.Quor_Level_727;

/// <summary>
/// The script of the twelfth level. At the customs, the player has nothing to declare, and must show it: so an empty box is weighed, tied up, paid for and
/// stamped flat. With that, they get into a sealed store, and there through a strong door with a stamped form.
/// </summary>
public sealed partial class LevelManager_727 : LevelScript
{
    private const float TaskDelaySeconds = 0.5f;

    /// <summary>The skip button of the last cut-scene. It ends the level.</summary>
    public Node Skipbtn = null!;

    /// <summary>The great stamp over the cash desk. Shown when the desk's lock is solved.</summary>
    public Node paid = null!;

    /// <summary>Whether the opening dialogue is over, contrary to what the name says.</summary>
    public bool IsEndCutscne { get; private set; }

    public void ShowTaskOneHasCompleted() => Later(TaskDelaySeconds, TaskoneCompleted);

    public void ShowTasktwoHasCompleted2() => Later(TaskDelaySeconds, TasktwoCompleted);

    /// <summary>Shows how the great stamp comes down over the cash desk. Called when the desk's lock is solved.</summary>
    public void BG1numbnersolvingcompleted()
    {
        LetStampFall();
        OpenCloseUp(View.CashDesk);
    }

    /// <summary>Shows how the strong door opens. Called when its lock is solved.</summary>
    public void BG2numbnersolvingcompleted()
    {
        LetStrongDoorOpen();
        OpenCloseUp(View.StrongDoor);
    }

    /// <summary>
    /// Shows how the thirteenth trunk, in the middle of the others, opens, with an empty box in it. Called when the puzzle of the other twelve is solved.
    /// </summary>
    public void OnSolvingCompleted()
    {
        LetThirteenthOpen();
        OpenCloseUp(View.Thirteenth);
    }

    /// <summary>Opens the iron door. Called when the player has put the box that was stamped flat into the door's slot.</summary>
    public void bg1door()
    {
        CloseUps.CloseCurrentZoomShot();
        PlayOnce(Part.IronDoor);
    }

    /// <summary>Shows how the form comes back with its stamps. Called when the puzzle with the pneumatic post is solved.</summary>
    public void onpuzzlecompleted()
    {
        LetFormReturn();
        OpenCloseUp(View.Post);
    }

    /// <summary>Starts the cut-scene that ends the level.</summary>
    public void EndCutscne() => PlayEnding(0, "0", Skipbtn);

    /// <summary>Shows the first task on the phone with the level's tasks.</summary>
    public void firsttaskstat() => Tasks.JustShowTask();

    /// <summary>Hides the picture behind the opening dialogue, and shows the first task. Called when that dialogue is over.</summary>
    public void FistCutscnehasEnded()
    {
        DoAndSave("CutsnceOneHasEnded");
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
