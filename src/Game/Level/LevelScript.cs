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
}

/// <summary>A saved step of a level's story.</summary>
/// <param name="Flag">Name of the flag that is saved when the step is done.</param>
/// <param name="Restore">Does again what the step has changed in the scene.</param>
/// <param name="IsFromScene">True if a dialogue, lock, puzzle or event of the scene saves the flag, not the script.</param>
public sealed record StoryStep(string Flag, Action Restore, bool IsFromScene = false);
