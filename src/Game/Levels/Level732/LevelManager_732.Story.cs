namespace Quor_Common.Quor_Level_732;

// The saved steps of the level, and how each is restored when the player returns.
public sealed partial class LevelManager_732
{
    private const int OpeningDialogue = 0;

    /// <summary>Whether the opening dialogue has begun in this visit, or ended at an earlier one.</summary>
    public bool StartTextPlayed { get; private set; }

    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("Pendant1Dragged", PendantAreFixed, IsFromScene: true),
        new("Pendant2Dragged", PendantAreFixed, IsFromScene: true),
        new("LeverDragged", PendantAreFixed, IsFromScene: true),
        new("RedSnakeFixed", SnakePendantFixed, IsFromScene: true),
        new("GreenSnakeFixed", SnakePendantFixed, IsFromScene: true),
        new("SankePendantAreFixed", () => PlayOnce(Part.Joints, 2)),
        new("BG_1_cusSolvingcom", () => RestorePuzzle(Hint.Tickets, Hint.Hatch, Hint.OtherOtter, Part.Board, 2)),
        new("BG_2_cusSolvingcom", () => RestorePuzzle(Hint.Parts, Hint.Dummies, Hint.Snake, Part.Trio)),
        new("Bg_3_nusolCompleted", () => RestorePuzzle(Hint.CabinetLock, Hint.Cabinet, Hint.Mouthpiece, Part.Cabinet), IsFromScene: true),
        new("Puzzlecompleted", () => RestorePuzzle(Hint.Trunk, Hint.TrunkWay, Hint.UseMouthpiece, Part.Pack)),
        new("redPendantCollect", () => hiddenGameManager.LoadOnSplitObjectCollected(0, 0), IsFromScene: true),
        new("bowlcollect", () => hiddenGameManager.LoadOnSplitObjectCollected(1, 0), IsFromScene: true),
        new("Bookcollect", () => hiddenGameManager.LoadOnSplitObjectCollected(2, 0), IsFromScene: true),
        new("sheldcollect", () => hiddenGameManager.LoadOnSplitObjectCollected(3, 0), IsFromScene: true),
        new("latternCollect", () => hiddenGameManager.LoadOnSplitObjectCollected(0, 1), IsFromScene: true),
        new("Vasecollect", () => hiddenGameManager.LoadOnSplitObjectCollected(1, 1), IsFromScene: true),
        new("wandcollect", () => hiddenGameManager.LoadOnSplitObjectCollected(2, 1), IsFromScene: true),
        new("Jugcollect", () => hiddenGameManager.LoadOnSplitObjectCollected(3, 1), IsFromScene: true),
        new("HiddenGameCompleted", ReturnSnake, IsFromScene: true),
        new("Task_1_complete", Task_1_complete, IsFromScene: true),
        new("Task_2_complete", () => ReturnToEnding(1, cutscene_turnON), IsFromScene: true),
        new("StartingTextPlayed", () => StartTextPlayed = true, IsFromScene: true),
    ];

    protected override void Begin()
    {
        if (StartTextPlayed)
            return;
        StartTextPlayed = true;
        Cutscenes.PlayDialogueNew(OpeningDialogue);
    }

    private void ReturnSnake()
    {
        EndHiddenGame();
        Give(Thing.SnakeRed);
    }
}
