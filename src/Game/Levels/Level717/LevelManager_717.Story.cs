namespace Quor_Common.Quor_Level_717;

/// <summary>What the level remembers, in the order in which it comes back.</summary>
public sealed partial class LevelManager_717
{
    private const float ReturnSeconds = 0.2f;

    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("Task1completed", Task_1, IsFromScene: true),
        new("Task2completed", ReturnToTask2, IsFromScene: true),
        new("Numsol_1_completed", () => Return(OpenCabin, Part.Cabin), IsFromScene: true),
        new("Numsol_2_completed", () => Return(OpenBrake, Part.BrakeLock, 1), IsFromScene: true),
        new("customsol_1_completed", () => Return(OpenHatch, Part.Lid)),
        new("customsol_2_completed", () => Return(() => CompleteHints(Hint.Flags), Part.Mast)),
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
    /// The player may have left on the way down to the snake, or before she had drunk all, or while the mended chain flew into the tray: the loose
    /// one is there as well then.
    /// </summary>
    protected override void Begin()
    {
        if (IsPlayed(Part.Snake) && !IsPlayed(Part.Bilge))
            SnakeTaken();
        if (BaseLevelManager.InventoryObjectManager is { } things && things.FindInventoryObject(Thing.WholeChain) is { IsAllCollected: true })
            things.RemoveInventoryObject(Thing.LooseChain);
    }

    /// <summary>Something was solved; perhaps the player left before it opened.</summary>
    private void Return(Action solved, int animation, int step = 0)
    {
        solved();
        PlayOnce(animation, step);
    }

    private void ReturnToCrates() => Return(OpenCrates, Part.Crates, 1);

    /// <summary>The captain may have been left before he could open his mouth.</summary>
    private void ReturnToDeck()
    {
        LeaveCutscene(Arrival, skip1);
        StartingText();
    }

    /// <summary>The crossing itself tells that the task is done. Only who left before it began is told first.</summary>
    private void ReturnToTask2()
    {
        if (!WasSaved("ending_cutscene_Played"))
            ReturnToEnding(1, ReturnToCrossing);
    }

    private void ReturnToCrossing() => Later(ReturnSeconds, EndingCutsceneTurnON);
}
