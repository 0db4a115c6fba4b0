namespace Quor_Common.Quor_Level_718;

// The saved steps of the level, and how each is restored when the player returns.
public sealed partial class LevelManager_718
{
    private bool _isTaskShown;

    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("bg1numsolvbingcompleted", UnlockBolts),
        new("Bg1doorOpen", () => PlayOnce(Part.Door), IsFromScene: true),
        new("Potfall", () => AllowPlay(Part.Steam), IsFromScene: true),
        new("Bg2numsolvingCompleted", RaiseHood),
        new("puzzleHasCompleted", UnlockClasp),
        new("BG2SolvingHasCompleted", () => AllowPlay(Part.Kettle)), // Saved by the puzzle, a moment before the script saves the next flag.
        new("Bg2CustomsolvingCompleted", () => AllowPlay(Part.Kettle)),
        new("PendantFixed", () => AllowPlay(Part.Clasp), IsFromScene: true),
        new("bg3SolvingCompleted", OpenSewingBox),
        new("LEVER_PULLED", () => AllowPlay(Part.Rollers), IsFromScene: true),
        new("Istask_1", () => _isTaskShown = true),
        new("Task1", () => EndTask(0, 1), IsFromScene: true),
        new("Task2", () => ReturnToEnding(1, EndingCutscneHaStart), IsFromScene: true),
        new("levelCompleted", LevelCompleted),
        new("EndingCutscneHaStart", EndingCutscneHaStart),
    ];

    /// <summary>Shows the first task. Called when the dyer has spoken from her window, which can happen again at a later visit: then this does nothing.</summary>
    public void ShowFirstTask()
    {
        if (_isTaskShown)
            return;
        _isTaskShown = true;
        Tasks.JustShowTask();
        SaveFlag("Istask_1");
    }

    private void UnlockBolts()
    {
        CompleteHints(Hint.DoorLock, Hint.BoltsBack, Hint.Door);
        AllowPlay(Part.Bolts);
    }

    private void UnlockClasp()
    {
        Clasp.Art = SolvedClasp;
        ClaspBeads.Hide();
        AllowPlay(Part.Clasp);
    }

    private void RaiseHood()
    {
        PlayOnce(Part.Hood);
        CompleteHints(Hint.PressSolved, Hint.PressLock, Hint.PressBox);
    }
}
