using Engine;

namespace Quor_Common.Quor_Level_731;

/// <summary>
/// A lightship, and somebody who is always in the next room. What opens here, opens to whoever does what the keeper does every evening.
/// What brings the level back is in LevelManager_731.Story.cs.
/// </summary>
public sealed partial class LevelManager_731 : LevelScript
{
    private const float PauseBeforePhone = 0.5f;

    public BaseCutsceneManager baseCutsceneManager = null!;

    /// <summary>Skips the last cut-scene, and with it the level's end.</summary>
    public Node Skipbtn = null!;

    /// <summary>Bea has asked whether anybody is there.</summary>
    public bool IsStartingCutscenePlayed { get; private set; }

    public void ShowTaskOneHasCompleted() => Later(PauseBeforePhone, TaskoneCompleted);

    public void TaskoneCompleted() => EndTask(0, 1);

    public void ShowTasktwoHasCompleted2() => Later(PauseBeforePhone, TasktwoCompleted);

    public void TasktwoCompleted() => EndTask(1, -1);

    public void firsttaskstat() => BaseLevelManager.TaskManager?.JustShowTask();

    /// <summary>The tea goes up, and the ladder comes down.</summary>
    public void bg2door()
    {
        BaseLevelManager.ZoomShotManager?.CloseCurrentZoomShot();
        PlayOnce(Part.TeaLift);
    }

    public void BG1numbnersolvingcompleted()
    {
        LetLockerOpen();
        OpenCloseUp(View.Locker);
    }

    public void BG2numbnersolvingcompleted()
    {
        LetCupboardOpen();
        OpenCloseUp(View.Cupboard);
    }

    public void bg3customsolvingcompleted()
    {
        LetDrawerOpen();
        BaseLevelManager.InnerPanelManager?.OpenNewInnerPanel(Panel.Rack, false);
        PlayOnce(Part.Drawer); // The panel is open already, so nothing in it starts by itself.
    }

    /// <summary>The lantern hangs on its hook.</summary>
    public void bg1dooranimation() => OpenCloseUpAndPlay(View.Door, Part.Door);

    public void BG3PuzzleCompleted()
    {
        SaveFlag("BG3puzzleHasCompleted");
        LetLensOpen();
        OpenCloseUp(View.Lens);
    }

    /// <summary>The first page waits for nobody: its line ends with it.</summary>
    public void FistCutscnehasEnded()
    {
        LeaveOpening();
        SaveFlag("CutsnceOneHasEnded");
        firsttaskstat();
    }

    public void EndCutscne() => PlayEnding(0, "0", Skipbtn);
}
