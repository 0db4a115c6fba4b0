using Engine;

namespace Quor_Common.Quor_Level_735;

/// <summary>
/// The last act. Everybody signs in, the curtains open, the palace rises, and then somebody has to say the last line.
/// What brings the level back is in LevelManager_735.Story.cs.
/// </summary>
public sealed partial class LevelManager_735 : LevelScript
{
    private const int Opening = 0, Ending = 1;

    private const int Left = 0, Right = 1, Front = 2; // Steps of the cues and of the curtains.
    private const int DoorOpens = 0, PalaceRises = 1;

    /// <summary>Skips either of the two cut-scenes.</summary>
    public Node cutsceneSkip = null!;

    public BaseCutsceneManager cutsceneManager = null!;

    // The side curtains are open.
    public bool isLeftCurtain { get; private set; }
    public bool IsRightCurtain { get; private set; }

    protected override BaseCutsceneManager Cutscenes => cutsceneManager;

    /// <summary>The opening ran to its end, or was skipped.</summary>
    public void StartingcutsceneHasEnd()
    {
        SaveFlag("StartingcutsceneHasEnd");
        LeaveCutscene(Opening, cutsceneSkip);
        BaseLevelManager.TaskManager?.JustShowTask();
    }

    /// <summary>Ends whichever of the two is shown.</summary>
    public void skipCustscene() => SkipCutscene(StartingcutsceneHasEnd);

    /// <summary>Everybody has signed in.</summary>
    public void PlayBg1Anim()
    {
        BaseLevelManager.ZoomShotManager?.CloseAllZoomShots();
        PlayOnce(Part.StageDoor);
    }

    public void Bg2ArrowLeft()
    {
        SaveFlag("Bg2Arrowleft");
        PlayOnce(Part.Cues, Left);
    }

    public void Bg2ArrowRight()
    {
        SaveFlag("Bg2ArrowRight");
        PlayOnce(Part.Cues, Right);
    }

    public void Bg2curtainleft()
    {
        if (!IsPlayed(Part.Curtains, Left))
            AllowPlay(Part.Curtains, Left);
        isLeftCurtain = true;
        SaveFlag("Bg2curtainLetf");
    }

    public void Bg2curtainRight()
    {
        PlayOnce(Part.Curtains, Right);
        IsRightCurtain = true;
        SaveFlag("Bg2curtainRight");
    }

    /// <summary>Who pulls the front rope too early is shown the cue that is missing.</summary>
    public void Bg2curtainFront()
    {
        if (!IsPlayed(Part.Cues, Right))
            Bg2ArrowRight();
        else if (!IsPlayed(Part.Cues, Left))
            Bg2ArrowLeft();

        if (!isLeftCurtain || !IsRightCurtain)
            return;
        LetShellSpeak();
        if (!IsPlayed(Part.Curtains, Front))
            BaseLevelManager.ZoomShotManager?.CloseAllZoomShots();
        PlayOnce(Part.Curtains, Front);
        SaveFlag("Bg2curtainFront");
    }

    public void Hintcompletd() => CompleteHints(Hint.FrontRope);

    public void CandledropTrue()
    {
        AllowDrop(Part.Candle);
        SaveFlag("CandledropTrue");
    }

    /// <summary>All stand on their marks.</summary>
    public void Bg2SolvingCompleted() => OpenCloseUpAndPlay(View.Marks, Part.Star);

    /// <summary>The palace has a handle.</summary>
    public void BG3PlaceAnimation()
    {
        BaseLevelManager.ZoomShotManager?.CloseCurrentZoomShot();
        PlayOnce(Part.Palace, DoorOpens);
    }

    /// <summary>Everything has found its other half.</summary>
    public void puzzleCompleted() => OpenCloseUpAndPlay(View.Laundry, Part.Floor);

    public void showtask1Completed() => Later(1, () => EndTask(0, 1));

    public void showtask2Completed() => Later(1, EndLastAct);

    public void EndingCutsceneStart()
    {
        PlayEnding(Ending, "", cutsceneSkip);
        SaveFlag("EndingCutsceneStart");
    }

    /// <summary>Nobody tells the player what is still missing. Only who asks the phone hears it.</summary>
    private void EndLastAct()
    {
        EndTask(1, -1);
        BaseLevelManager.TaskManager?.CurrentTaskIndex = 2;
    }

    private void LetShellSpeak() => BaseLevelManager.AnimationManager?.SetCanShowText(Part.Candle);
}
