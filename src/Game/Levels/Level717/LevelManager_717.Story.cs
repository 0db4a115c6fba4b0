namespace Quor_Common.Quor_Level_717;

// The saved steps of the level, and how each is restored when the player returns.
public sealed partial class LevelManager_717
{
    private const float CrossingDelaySeconds = 0.2f;

    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("Task1completed", Task_1, IsFromScene: true),
        new("Task2completed", ReturnToTask2, IsFromScene: true),
        new("Numsol_1_completed", () => RestoreSolved(OpenCabin, Part.Cabin), IsFromScene: true),
        new("Numsol_2_completed", () => RestoreSolved(OpenBrake, Part.BrakeLock, 1), IsFromScene: true),
        new("customsol_1_completed", () => RestoreSolved(OpenHatch, Part.Lid)),
        new("customsol_2_completed", () => RestoreSolved(() => CompleteHints(Hint.Flags), Part.Mast)),
        new("puzzlecomplete", ReturnToCrates),
        new("Puzzle_completed", ReturnToCrates, IsFromScene: true),
        new("leftpiecefixed", () => FixEnd(), IsFromScene: true),
        new("rightpiecefixed", () => FixEnd(), IsFromScene: true),
        new("piecesfixied", () => chaincolBtn.Show()),
        new("startTextPlayed", () => startTextPlayed = true, IsFromScene: true),
        new("starting_cutscene_Played", ReturnToDeck),
        new("startTextPlay", StartingText),
        new("ending_cutscene_Played", ReturnToCrossing),
    ];

    /// <summary>
    /// Finishes what was interrupted if the player left before the snake had drunk all the water in the engine room, or while the mended chain flew into their
    /// inventory: the loose chain, from which it was made, is still there then.
    /// </summary>
    protected override void Begin()
    {
        if (IsPlayed(Part.Snake) && !IsPlayed(Part.Bilge))
            SnakeTaken();
        if (Things.FindInventoryObject(Thing.WholeChain) is { IsAllCollected: true })
            Things.RemoveInventoryObject(Thing.LooseChain);
    }

    /// <summary>Restores a solved lock or puzzle, and plays the step that opens it if the player left the level before that.</summary>
    /// <param name="updateHints">Marks the hints of the lock or puzzle as done.</param>
    /// <param name="animation">Id of the object that opens, in <see cref="AnimationManager.Animations"/>.</param>
    /// <param name="step">Id of the step in which that object opens.</param>
    private void RestoreSolved(Action updateHints, int animation, int step = 0)
    {
        updateHints();
        PlayOnce(animation, step);
    }

    private void ReturnToCrates() => RestoreSolved(OpenCrates, Part.Crates, 1);

    /// <summary>
    /// Shows the deck, because the player has seen the first cut-scene. The captain gives the first task now if the player left before he did.
    /// </summary>
    private void ReturnToDeck()
    {
        LeaveCutscene(Arrival, skip1);
        StartingText();
    }

    /// <summary>
    /// Shows the last task as done, and then the last cut-scene. Does nothing if that had begun before: it then has a step of its own in <see cref="Story"/>.
    /// </summary>
    private void ReturnToTask2()
    {
        if (!WasSaved("ending_cutscene_Played"))
            ReturnToEnding(1, ReturnToCrossing);
    }

    private void ReturnToCrossing() => Later(CrossingDelaySeconds, EndingCutsceneTurnON);
}
