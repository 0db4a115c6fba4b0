using Engine;

namespace Quor_Common.Quor_Level_735;

/// <summary>
/// The script of the last level, the night of the performance. The player gets all actors onto the stage, opens the curtains, and plays the last act, in which
/// a palace rises. Then the player says the last line of the play, and the sea comes in.
/// </summary>
public sealed partial class LevelManager_735 : LevelScript
{
    private const int Opening = 0, Ending = 1; // Indices in BaseCutsceneManager.CutsceneBlockCanvas.

    private const int Left = 0, Right = 1, Front = 2; // Steps of the curtains. The first two are also steps of the cue arrows beside them.
    private const int DoorOpens = 0, PalaceRises = 1; // Steps of the palace.

    /// <summary>The skip button, which the first and the last cut-scene share.</summary>
    public Node cutsceneSkip = null!;

    public BaseCutsceneManager cutsceneManager = null!;

    // Whether the left and the right side curtain are open.
    public bool isLeftCurtain { get; private set; }
    public bool IsRightCurtain { get; private set; }

    protected override BaseCutsceneManager Cutscenes => cutsceneManager;

    /// <summary>Ends the first cut-scene, and shows the first task. Called by its animation and by the skip button.</summary>
    public void StartingcutsceneHasEnd()
    {
        DoAndSave("StartingcutsceneHasEnd");
        Tasks.JustShowTask();
    }

    /// <summary>Skips the cut-scene that is shown: the first or the last one.</summary>
    public void skipCustscene() => SkipCutscene(StartingcutsceneHasEnd);

    /// <summary>Opens the stage door. Called when all tallies hang on the actors' board.</summary>
    public void PlayBg1Anim()
    {
        CloseUps.CloseAllZoomShots();
        PlayOnce(Part.StageDoor);
    }

    /// <summary>Unfolds the cue arrow at the left curtain. The curtain's rope can be pulled from then on.</summary>
    public void Bg2ArrowLeft() => DoAndSave("Bg2Arrowleft");

    /// <summary>Unfolds the cue arrow at the right curtain. The curtain's rope can be pulled from then on.</summary>
    public void Bg2ArrowRight() => DoAndSave("Bg2ArrowRight");

    /// <summary>Saves that the left curtain is open. Called when the player pulls its rope, which opens it.</summary>
    public void Bg2curtainleft()
    {
        if (!IsPlayed(Part.Curtains, Left))
            AllowPlay(Part.Curtains, Left);
        isLeftCurtain = true;
        SaveFlag("Bg2curtainLetf");
    }

    /// <summary>Saves that the right curtain is open. Called when the player pulls its rope, which opens it.</summary>
    public void Bg2curtainRight()
    {
        PlayOnce(Part.Curtains, Right);
        IsRightCurtain = true;
        SaveFlag("Bg2curtainRight");
    }

    /// <summary>
    /// Opens the front curtain, if both side curtains are open. If an arrow beside one of these is still folded, unfolds it, so that the player can open that
    /// side curtain; the right one first. Called when the player pulls the front curtain's rope.
    /// </summary>
    public void Bg2curtainFront()
    {
        if (!IsPlayed(Part.Cues, Right))
            Bg2ArrowRight();
        else if (!IsPlayed(Part.Cues, Left))
            Bg2ArrowLeft();

        if (!isLeftCurtain || !IsRightCurtain)
            return;
        AllowFootlightRemark();
        if (!IsPlayed(Part.Curtains, Front))
            CloseUps.CloseAllZoomShots();
        PlayOnce(Part.Curtains, Front);
        SaveFlag("Bg2curtainFront");
    }

    /// <summary>Completes the hint for the rope of the front curtain. Called when that curtain opens.</summary>
    public void Hintcompletd() => CompleteHints(Hint.FrontRope);

    /// <summary>Allows the player to put the candle into the footlight. Called when the front curtain opens.</summary>
    public void CandledropTrue() => DoAndSave("CandledropTrue");

    /// <summary>Opens the trap door in the shape of a star. Called when the puzzle of the marks on the stage is solved.</summary>
    public void Bg2SolvingCompleted() => OpenCloseUpAndPlay(View.Marks, Part.Star);

    /// <summary>Opens the palace's door. Called when the player has put the handle onto it.</summary>
    public void BG3PlaceAnimation()
    {
        CloseUps.CloseCurrentZoomShot();
        PlayOnce(Part.Palace, DoorOpens);
    }

    /// <summary>Lets the soap flow off the floor. Called when the puzzle of the last act is solved.</summary>
    public void puzzleCompleted() => OpenCloseUpAndPlay(View.Laundry, Part.Floor);

    public void showtask1Completed() => Later(1, () => EndTask(0, 1));

    public void showtask2Completed() => Later(1, EndLastAct);

    public void EndingCutsceneStart()
    {
        PlayEnding(Ending, "", cutsceneSkip);
        SaveFlag("EndingCutsceneStart");
    }

    /// <summary>Shows the second task, the last act, as done, and then the third one: the play's last line.</summary>
    private void EndLastAct()
    {
        EndTask(1, 2);
        Tasks.CurrentTaskIndex = 2; // In games saved by an older version, the second task is still the current one.
    }

    /// <summary>Allows the remark that is shown when the player taps the footlight without the candle. Called when the front curtain before it opens.</summary>
    private void AllowFootlightRemark() => Steps.SetCanShowText(Part.Candle);
}
