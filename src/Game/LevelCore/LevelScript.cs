using Engine;

namespace Quor_Common;

/// <summary>
/// The story of one level. The scene's events call its methods; each carries out a step and saves a flag for it. When the player returns, the steps of
/// <see cref="Story"/> whose flags are saved are restored.
/// </summary>
public abstract partial class LevelScript : LevelPart
{
    private BaseHintManager? _hints;
    private HashSet<string> _saved = [];

    public BaseHintManager BaseHintManager
    {
        get => _hints ??= BaseLevelManager.BaseHintManager!;
        set => _hints = value;
    }

    // The parts of the scene that a story changes. All come with the template LevelFrame, so only an unfinished scene lacks one. The script then stops with a
    // message for its author. If it went on without that part, the level would stop later, and nobody would see why.

    /// <summary>Opens and closes the close-ups.</summary>
    protected ZoomShotManager CloseUps => BaseLevelManager.ZoomShotManager ?? throw Missing("CloseUps");

    /// <summary>Opens and closes the panels: pages to read, and things that can be opened in the inventory.</summary>
    protected InnerPanelManager Panels => BaseLevelManager.InnerPanelManager ?? throw Missing("Panels");

    /// <summary>All things that the player can pick up or get in the level. Moves them into the inventory and out of it.</summary>
    protected InventoryObjectManager Things => BaseLevelManager.InventoryObjectManager ?? throw Missing("LevelFrame");

    /// <summary>Plays the steps of the level's objects, and tells which were played.</summary>
    protected AnimationManager Steps => BaseLevelManager.AnimationManager ?? throw Missing("LevelFrame");

    /// <summary>The level's tasks, and the phone that shows them.</summary>
    protected TaskManager Tasks => BaseLevelManager.TaskManager ?? throw Missing("TaskPhone");

    /// <summary>Shows and hides remarks.</summary>
    protected AlphaTextManager Remarks => BaseLevelManager.AlphaTextManager ?? throw Missing("RemarkLine");

    /// <summary>The progress bar.</summary>
    private ProgressManager Progress => BaseLevelManager.ProgressManager ?? throw Missing("LevelInterface");

    /// <summary>All steps that the level saves, in the order in which they are restored.</summary>
    protected internal abstract IEnumerable<StoryStep> Story { get; }

    /// <summary>
    /// How many steps the script adds to the level's progress itself, by <see cref="AddProgress"/>, besides those that are counted in the scene.
    /// </summary>
    protected internal virtual int OwnProgressSteps => 0;

    /// <summary>Called when all saved steps are restored. Levels override this to begin or go on; by default, it does nothing.</summary>
    protected virtual void Begin() { }

    /// <summary>Whether a flag was saved when the player entered the level. Flags that are saved later don't count.</summary>
    protected bool WasSaved([Flag(FlagUse.Tested)] string flag) => _saved.Contains(flag);

    protected override void Enabled() => SaveManager.LoadLevelData(BaseLevelManager.GetFolderName(), BaseLevelManager.CurrentLevelName);

    /// <summary>Restores the saved steps. The scene's managers have restored their own state before.</summary>
    protected override void Started()
    {
        _saved = new HashSet<string>(SaveManager.LevelData.customSave, StringComparer.Ordinal);
        foreach (SolvingManager frame in Node.Scene!.FindAll<SolvingManager>())
            frame.Restore(_saved);
        foreach (CyclingPieces pieces in Node.Scene!.FindAll<CyclingPieces>())
            pieces.RestoreSolved();
        StoryStep[] story = [.. Story];
        foreach (StoryStep step in story)
        {
            if (WasSaved(step.Flag))
                step.Restore();
        }

        foreach (PuzzleHost frame in Node.Scene!.FindAll<PuzzleHost>())
            frame.FinishPending(_saved, story);

        Begin();
    }

    private InvalidOperationException Missing(string template) => new($"{GetType().Name} needs the template {template}, which this scene doesn't have");
}

/// <summary>A saved step of a level's story.</summary>
/// <param name="Flag">Name of the flag that is saved when the step is done.</param>
/// <param name="Restore">Does again what the step has changed in the scene.</param>
/// <param name="IsFromScene">True if a dialogue, lock, puzzle or event of the scene saves the flag, not the script.</param>
public sealed record StoryStep(string Flag, Action Restore, bool IsFromScene = false);
