using Engine;

namespace Quor_Common.Quor_Level_718;

/// <summary>
/// The script of the third level. The player gets into a dyehouse on stilts, finds a yellow robe there, and dyes it with blue, which makes it silver like the
/// moon.
/// </summary>
public sealed partial class LevelManager_718 : LevelScript
{
    private const float PhoneDelaySeconds = 1;
    private const float RobePhoneDelaySeconds = 3; // A sleeve is sewn to the robe first.

    /// <summary>The button that skips the last cut-scene.</summary>
    public Node Skip = null!;

    /// <summary>The clasp on the lid of the press tray, with places for four beads.</summary>
    public Picture Clasp = null!;

    /// <summary>The beads on the clasp, which lie there as in their puzzle.</summary>
    public Node ClaspBeads = null!;

    /// <summary>Picture of the clasp with the beads of the solved puzzle, dyed and cut. Shown in place of both from then until the tray opens.</summary>
    public Art SolvedClasp = null!;

    /// <summary>Shows how the bolts of the house's door slide back. Called when the door's lock is solved.</summary>
    public void bg1numsolvbingcompleted()
    {
        SelectHint(Hint.DoorUnlocked);
        DoAndSave("bg1numsolvbingcompleted");
        OpenCloseUp(View.Door);
    }

    /// <summary>Shows how the door of the house bursts open. Called when the player has pried at it.</summary>
    public void Bg1DoorOpen()
    {
        CloseUps.CloseAllZoomShots();
        PlayOnce(Part.Door);
    }

    /// <summary>Shows how steam comes out of the pipe. Called when the player has pushed the pot off it.</summary>
    public void potFall()
    {
        SelectHint(Hint.Pipe);
        OpenCloseUpAndPlay(View.Pipe, Part.Steam);
    }

    /// <summary>Opens the close-up of the box beside the press, where the lock is. Called when the player has given the box a new knob.</summary>
    public void buttonfix()
    {
        SelectHint(Hint.PressBox);
        CompleteHints(Hint.Knob);
        OpenCloseUp(View.PressBox);
    }

    /// <summary>Shows how the press's hood rises from the tray. Called when the press's lock is solved.</summary>
    public void Bg2numsolvingCompleted()
    {
        CloseUps.CloseAllZoomShots();
        DoAndSave("Bg2numsolvingCompleted");
    }

    /// <summary>Shows how the press tray opens. Called when the puzzle of the glass beads is solved.</summary>
    public void puzzleHasCompleted()
    {
        CompleteHints(Hint.Beads);
        DoAndSave("puzzleHasCompleted");
        OpenCloseUp(View.Tray);
    }

    /// <summary>Shows how the kettle on the stove opens. Called when the stove's puzzle is solved.</summary>
    public void BG2CustomsolvingCompleted()
    {
        DoAndSave("Bg2CustomsolvingCompleted");
        OpenCloseUp(View.Stove);
    }

    /// <summary>Makes sure that the press tray is open, so that the player can take the robe. Called when the robe in it has turned silver.</summary>
    public void pendantFixedBg2() => OpenCloseUpAndPlay(View.Tray, Part.Clasp);

    /// <summary>Shows what is in the sewing box. Called when the box's lock is solved.</summary>
    public void bg3SolvingCompleted() => DoAndSave("bg3SolvingCompleted");

    /// <summary>
    /// Shows how the robe comes down on its rack. Called when the lever has let down the cloths from under the roof. If the player has tapped something else
    /// meanwhile, they get that, and see the robe's arrival when they open the rack's close-up.
    /// </summary>
    public void Bg3leverpulled()
    {
        SelectHint(Hint.Rack);
        AllowPlay(Part.Rollers);
        if (!App.Pointer.HasEarlyTouch)
            OpenCloseUp(View.Rack);
    }

    public void ShowTask1Completed() => Later(PhoneDelaySeconds, () => EndTask(0, 1));

    public void ShowTask2Completed() => Later(RobePhoneDelaySeconds, () => EndTask(1, -1));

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
            Panels.OpenNewInnerPanel(Panel.SewingTray, false);
    }
}
