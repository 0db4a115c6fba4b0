namespace Quor_Common.Quor_Level_728;

// The saved steps of the level, and how each is restored when the player returns.
public sealed partial class LevelManager_728
{
    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("OrderSolvingCompleted", LetDoorOpen),
        new("MazsSolvingCompleted", LetLiftCome),
        new("FirstDialougeSaved", () => justShowedJask = true),
        new("FinalCutSceneStarted", FinalCutSceneStarted),
        new("AutoSolvingCompleted", LetAnswerCome),
        new("HiddenGameCompleted", ReturnTurtle),
        new("Bowl", () => hiddenGameManager.LoadOnSplitObjectCollected(0, 0), IsFromScene: true),
        new("Book", () => hiddenGameManager.LoadOnSplitObjectCollected(1, 0), IsFromScene: true),
        new("Hammer", () => hiddenGameManager.LoadOnSplitObjectCollected(2, 0), IsFromScene: true),
        new("Box", () => hiddenGameManager.LoadOnSplitObjectCollected(3, 0), IsFromScene: true),
        new("Shovel", () => hiddenGameManager.LoadOnSplitObjectCollected(0, 1), IsFromScene: true),
        new("Cloth", () => hiddenGameManager.LoadOnSplitObjectCollected(1, 1), IsFromScene: true),
        new("Scroll", () => hiddenGameManager.LoadOnSplitObjectCollected(2, 1), IsFromScene: true),
        new("Turtle", () => hiddenGameManager.LoadOnSplitObjectCollected(3, 1), IsFromScene: true),
        new("NumberSolvingCompleted", LetCageOpen),
        new("PuzzleCompleted", LetTurtleWalk),
        new("BallPlaced", () => AllowPlay(Part.Roll)),
        new("BG3puzzleHasCompleted", () => PlayOnce(Part.Stars)), // The small golden ball falls out of the star dial now, if the player left before it did.
        new("Task_1_Completed", () => EndTask(0, 1)),
        new("Task_2_Completed", () => ReturnToEnding(1, FinalCutSceneStarted)),
        new("AddProgressPercentage", static () => { }), // Nothing to restore: the progress bar saves its own state.
    ];

    private void LetDoorOpen()
    {
        CompletePuzzleHints(Hint.ChimesTune, Hint.Chimes, Hint.Plug);
        AllowPlay(Part.Door);
    }

    private void LetLiftCome()
    {
        CompleteHints(Hint.Call);
        AllowPlay(Part.Lift);
    }

    private void LetAnswerCome()
    {
        CompleteHints(Hint.CallSign);
        AllowPlay(Part.Tape);
    }

    private void LetCageOpen()
    {
        CompletePuzzleHints(Hint.CageLock, Hint.Cage, Hint.LayBall);
        AllowPlay(Part.Cage);
    }

    private void LetTurtleWalk()
    {
        CompletePuzzleHints(Hint.Pane, Hint.Pane, Hint.Noon);
        AllowPlay(Part.Wheel, 1);
    }

    private void EndHiddenGame()
    {
        BaseHintManager.GetHintClueObject(Hint.Search)?.IsClose = true;
        CompleteHints(Hint.Search);
    }

    private void ReturnTurtle()
    {
        EndHiddenGame();
        Give(Thing.Turtle);
    }
}
