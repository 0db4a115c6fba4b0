namespace Quor_Common.Quor_Level_728;

/// <summary>What the level remembers, in the order in which it comes back, and the steps that handlers and the way back share.</summary>
public sealed partial class LevelManager_728
{
    private const int ThingsInGroup = 4;

    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("OrderSolvingCompleted", LetDoorOpen),
        new("MazsSolvingCompleted", LetLiftCome),
        new("FirstDialougeSaved", () => justShowedJask = true, IsFromScene: true),
        new("FinalCutSceneStarted", FinalCutSceneStarted),
        new("AutoSolvingCompleted", LetAnswerCome),
        new("HiddenGameCompleted", ReturnTurtle),
        new("Bowl", () => ReturnFound(0, 0), IsFromScene: true),
        new("Book", () => ReturnFound(1, 0), IsFromScene: true),
        new("Hammer", () => ReturnFound(2, 0), IsFromScene: true),
        new("Box", () => ReturnFound(3, 0), IsFromScene: true),
        new("Shovel", () => ReturnFound(0, 1), IsFromScene: true),
        new("Cloth", () => ReturnFound(1, 1), IsFromScene: true),
        new("Scroll", () => ReturnFound(2, 1), IsFromScene: true),
        new("Turtle", () => ReturnFound(3, 1), IsFromScene: true),
        new("NumberSolvingCompleted", LetCageOpen),
        new("PuzzleCompleted", LetTurtleWalk),
        new("BallPlaced", () => LetPlay(Part.Roll)),
        new("BG3puzzleHasCompleted", () => PlayOnce(Part.Stars)), // Left in the applause, the sun falls now.
        new("Task_1_Completed", () => EndTask(0, 1)),
        new("Task_2_Completed", () => ReturnToEnding(1, FinalCutSceneStarted)),
        new("AddProgressPercentage", static () => { }), // The bar remembers it itself.
    ];

    private void LetDoorOpen()
    {
        CompleteHints(Hint.ChimesTune);
        SetNextHint(Hint.Chimes, Hint.Plug);
        LetPlay(Part.Door);
    }

    private void LetLiftCome()
    {
        CompleteHints(Hint.Call);
        LetPlay(Part.Lift);
    }

    private void LetAnswerCome()
    {
        CompleteHints(Hint.CallSign);
        LetPlay(Part.Tape);
    }

    private void LetCageOpen()
    {
        CompleteHints(Hint.CageLock);
        SetNextHint(Hint.Cage, Hint.LayBall);
        LetPlay(Part.Cage);
    }

    private void LetTurtleWalk()
    {
        CompleteHints(Hint.Pane);
        SetNextHint(Hint.Pane, Hint.Noon);
        LetPlay(Part.Wheel, 1);
    }

    private void EndSearch()
    {
        BaseHintManager.GetHintClueObject(Hint.Search)?.IsClose = true;
        CompleteHints(Hint.Search);
    }

    private void ReturnTurtle()
    {
        EndSearch();
        Give(Thing.Turtle);
    }

    private void ReturnFound(int thing, int group)
    {
        hiddenGameManager.LoadOnSplitObjectCollected(thing, group);
        hiddenGameHints.GetHintClueObject((group * ThingsInGroup) + thing)?.IsCompleted = true;
    }
}
