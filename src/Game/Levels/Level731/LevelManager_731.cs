using Engine;

namespace Quor_Common.Quor_Level_731;

/// <summary>
/// The script of the sixteenth level. The player explores a lightship, where somebody always seems to be in the next room. The ways on open when the player
/// does what the ship's keeper does every evening: hang a lantern on its hook, send tea up in a small lift. At the top, the player opens the lamp's lens.
/// </summary>
public sealed partial class LevelManager_731 : LevelScript
{
    private const float TaskDelaySeconds = 0.5f;

    public BaseCutsceneManager baseCutsceneManager = null!;

    /// <summary>The button that skips the cut-scene that is shown: the first or the last one.</summary>
    public Node Skipbtn = null!;

    /// <summary>Whether the opening dialogue has begun in this visit, or ended at an earlier one.</summary>
    public bool IsStartingCutscenePlayed { get; private set; }

    public void ShowTaskOneHasCompleted() => Later(TaskDelaySeconds, TaskoneCompleted);

    public void TaskoneCompleted() => EndTask(0, 1);

    public void ShowTasktwoHasCompleted2() => Later(TaskDelaySeconds, TasktwoCompleted);

    public void TasktwoCompleted() => EndTask(1, -1);

    /// <summary>Shows the first task on the phone with the level's tasks.</summary>
    public void firsttaskstat() => Tasks.JustShowTask();

    /// <summary>Sends the small lift in the cabin up, after which a ladder comes down. Called when the player has put the tea into the lift.</summary>
    public void bg2door()
    {
        CloseUps.CloseCurrentZoomShot();
        PlayOnce(Part.TeaLift);
    }

    /// <summary>Opens the locker on deck, in which the lantern is. Called when its lock is solved.</summary>
    public void BG1numbnersolvingcompleted()
    {
        LetLockerOpen();
        OpenCloseUp(View.Locker);
    }

    /// <summary>Opens the cabin's cupboard, in which a cup is. Called when its lock is solved.</summary>
    public void BG2numbnersolvingcompleted()
    {
        LetCupboardOpen();
        OpenCloseUp(View.Cupboard);
    }

    /// <summary>Opens the small drawer below the prisms. Called when their puzzle is solved.</summary>
    public void bg3customsolvingcompleted()
    {
        LetDrawerOpen();
        Panels.OpenNewInnerPanel(Panel.Rack, false);
        PlayOnce(Part.Drawer); // The panel is open already, so nothing in it starts by itself.
    }

    /// <summary>Opens the door to the cabin. Called when the player has hung the lantern on its hook.</summary>
    public void bg1dooranimation() => OpenCloseUpAndPlay(View.Door, Part.Door);

    /// <summary>Opens the large lens of the lamp. Called when the puzzle of the double lenses is solved.</summary>
    public void BG3PuzzleCompleted()
    {
        DoAndSave("BG3puzzleHasCompleted");
        OpenCloseUp(View.Lens);
    }

    /// <summary>Ends the first cut-scene and its dialogue, even if the player hasn't read that to the end. Shows the first task.</summary>
    public void FistCutscnehasEnded()
    {
        DoAndSave("CutsnceOneHasEnded");
        firsttaskstat();
    }

    public void EndCutscne() => PlayEnding(0, "0", Skipbtn);

    /// <summary>Skips the cut-scene that is shown: the first or the last one.</summary>
    public void CutscneSkip() => SkipCutscene(FistCutscnehasEnded);
}
