using Engine;

namespace Quor_Common.Quor_Level_718;

/// <summary>
/// The script of the third level. The player gets into a dyehouse on stilts, finds a yellow robe there, and dyes it with blue, which makes it silver like the
/// moon.
/// </summary>
public sealed partial class LevelManager_718 : LevelScript
{
    private const float PhoneDelaySeconds = 1;

    /// <summary>The button that skips the last cut-scene.</summary>
    public Node Skip = null!;

    /// <summary>Called when the lock of the house's door is solved. Shows how the bolts slide back.</summary>
    public void bg1numsolvbingcompleted()
    {
        SelectHint(Hint.DoorUnlocked);
        SaveFlag("bg1numsolvbingcompleted");
        CompleteHints(Hint.DoorLock, Hint.BoltsBack, Hint.Door);
        OpenCloseUpAndPlay(View.Door, Part.Bolts);
    }

    /// <summary>Called when the player has pried the door of the house open. Shows how it bursts open.</summary>
    public void Bg1DoorOpen()
    {
        BaseLevelManager.ZoomShotManager?.CloseAllZoomShots();
        PlayOnce(Part.Door);
    }

    /// <summary>Called when the player has pushed a pot off a steam pipe. Shows the steam that comes out.</summary>
    public void potFall()
    {
        SelectHint(Hint.Pipe);
        OpenCloseUpAndPlay(View.Pipe, Part.Steam);
    }

    /// <summary>Called when the box beside the press has got a new knob. Opens the close-up of that box, where the lock is.</summary>
    public void buttonfix()
    {
        SelectHint(Hint.PressBox);
        CompleteHints(Hint.Knob);
        OpenCloseUp(View.PressBox);
    }

    /// <summary>Called when the lock of the press is solved. Shows how its hood rises from the tray.</summary>
    public void Bg2numsolvingCompleted()
    {
        SaveFlag("Bg2numsolvingCompleted");
        CompleteHints(Hint.PressSolved, Hint.PressLock, Hint.PressBox);
        BaseLevelManager.ZoomShotManager?.CloseAllZoomShots();
        PlayOnce(Part.Hood);
    }

    /// <summary>Called when the puzzle of the glass beads is solved. Shows how the press tray opens.</summary>
    public void puzzleHasCompleted()
    {
        SaveFlag("puzzleHasCompleted");
        CompleteHints(Hint.Beads);
        OpenCloseUpAndPlay(View.Tray, Part.Clasp);
    }

    /// <summary>Called when the puzzle of the stove is solved. Shows the kettle on it, which opens.</summary>
    public void BG2CustomsolvingCompleted()
    {
        SaveFlag("Bg2CustomsolvingCompleted");
        OpenCloseUpAndPlay(View.Stove, Part.Kettle);
    }

    /// <summary>Called when the robe in the press tray has turned silver. Makes sure that the tray is open, so that the player can take the robe.</summary>
    public void pendantFixedBg2() => OpenCloseUpAndPlay(View.Tray, Part.Clasp);

    /// <summary>Called when the lock of the sewing box is solved. Shows what is in the box.</summary>
    public void bg3SolvingCompleted()
    {
        SaveFlag("bg3SolvingCompleted");
        OpenSewingBox();
    }

    /// <summary>Called when the lever has let down the cloths from under the roof. Shows the rack on which the robe hangs.</summary>
    public void Bg3leverpulled()
    {
        SelectHint(Hint.Rack);
        OpenCloseUpAndPlay(View.Rack, Part.Rollers);
    }

    public void ShowTask1Completed() => Later(PhoneDelaySeconds, () => EndTask(0, 1));

    public void ShowTask2Completed() => Later(PhoneDelaySeconds, () => EndTask(1, -1));

    /// <summary>Starts the last cut-scene. Further calls do nothing.</summary>
    public void EndingCutscneHaStart()
    {
        if (!PlayEnding(0, skip: Skip))
            return;
        SaveFlag("EndingCutscneHaStart");
    }

    public void LevelCompleted() => EndLevel();

    private void OpenSewingBox()
    {
        CompleteHints(Hint.SewingLock, Hint.SewingBox);
        AllowPlay(Part.LeadMoon);
        if (!IsPlayed(Part.LeadMoon))
            BaseLevelManager.InnerPanelManager?.OpenNewInnerPanel(Panel.SewingTray, false);
    }
}
