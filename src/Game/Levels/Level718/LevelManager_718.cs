using Engine;

namespace Quor_Common.Quor_Level_718;

/// <summary>
/// Moonlight comes in three coats: into the dyehouse, then the robe's lost blue. What brings it back is in LevelManager_718.Story.cs.
/// </summary>
public sealed partial class LevelManager_718 : LevelScript
{
    private const float PhoneSeconds = 1;

    /// <summary>Skips the last cut-scene.</summary>
    public Node Skip = null!;

    public void bg1numsolvbingcompleted()
    {
        SelectHint(Hint.DoorUnlocked);
        SaveFlag("bg1numsolvbingcompleted");
        CompleteHints(Hint.DoorLock, Hint.BoltsBack, Hint.Door);
        OpenCloseUpAndPlay(View.Door, Part.Bolts);
    }

    /// <summary>The door gives way, and all the steam of the house comes out.</summary>
    public void Bg1DoorOpen()
    {
        BaseLevelManager.ZoomShotManager?.CloseAllZoomShots();
        PlayOnce(Part.Door);
    }

    public void potFall()
    {
        SelectHint(Hint.Pipe);
        OpenCloseUpAndPlay(View.Pipe, Part.Steam);
    }

    /// <summary>The press box has a knob again.</summary>
    public void buttonfix()
    {
        SelectHint(Hint.PressBox);
        CompleteHints(Hint.Knob);
        OpenCloseUp(View.PressBox);
    }

    public void Bg2numsolvingCompleted()
    {
        SaveFlag("Bg2numsolvingCompleted");
        CompleteHints(Hint.PressSolved, Hint.PressLock, Hint.PressBox);
        BaseLevelManager.ZoomShotManager?.CloseAllZoomShots();
        PlayOnce(Part.Hood);
    }

    public void puzzleHasCompleted()
    {
        SaveFlag("puzzleHasCompleted");
        CompleteHints(Hint.Beads);
        OpenCloseUpAndPlay(View.Tray, Part.Clasp);
    }

    public void BG2CustomsolvingCompleted()
    {
        SaveFlag("Bg2CustomsolvingCompleted");
        OpenCloseUpAndPlay(View.Stove, Part.Kettle);
    }

    /// <summary>The third coat is on.</summary>
    public void pendantFixedBg2() => OpenCloseUpAndPlay(View.Tray, Part.Clasp);

    public void bg3SolvingCompleted()
    {
        SaveFlag("bg3SolvingCompleted");
        ReturnToSewingBox();
    }

    /// <summary>Forty cloths come down.</summary>
    public void Bg3leverpulled()
    {
        SelectHint(Hint.Rack);
        OpenCloseUpAndPlay(View.Rack, Part.Rollers);
    }

    public void ShowTask1Completed() => Later(PhoneSeconds, () => EndTask(0, 1));

    public void ShowTask2Completed() => Later(PhoneSeconds, () => EndTask(1, -1));

    public void EndingCutscneHaStart()
    {
        if (!PlayEnding(0, skip: Skip))
            return;
        SaveFlag("EndingCutscneHaStart");
    }

    public void LevelCompleted() => EndLevel();

    private void ReturnToSewingBox()
    {
        CompleteHints(Hint.SewingLock, Hint.SewingBox);
        AllowPlay(Part.LeadMoon);
        if (!IsPlayed(Part.LeadMoon))
            BaseLevelManager.InnerPanelManager?.OpenNewInnerPanel(Panel.SewingTray, false);
    }
}
