using Engine;

namespace Quor_Common;

/// <summary>
/// The story of one level: which step leads to which. Scenes call its handlers; each applies one step and remembers it by a flag.
/// When the level is entered again, the flags bring the steps back, in the order of <see cref="Story"/>.
/// The steps themselves are in LevelScript.Steps.cs.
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

    /// <summary>All that this level remembers. Each flag is looked at once, whatever the ones before it did.</summary>
    protected internal abstract IEnumerable<StoryStep> Story { get; }

    /// <summary>How many steps of the level's progress it counts itself, besides those in the scene.</summary>
    protected internal virtual int OwnSteps => 0;

    /// <summary>Begins the level, or goes on with it. Comes when the story is back.</summary>
    protected virtual void Begin() { }

    /// <summary>Whether a flag was there when the level was entered. What the way back writes isn't.</summary>
    protected bool WasSaved([Flag(FlagUse.Tested)] string flag) => _saved.Contains(flag);

    protected override void Enabled() => SaveManager.LoadLevelData(BaseLevelManager.GetFolderName(), BaseLevelManager.CurrentLevelName);

    /// <summary>By now the building blocks have brought back what they remember themselves.</summary>
    protected override void Started()
    {
        _saved = new HashSet<string>(SaveManager.LevelData.customSave, StringComparer.Ordinal);
        foreach (SolvingManager frame in Node.Scene!.FindAll<SolvingManager>())
            frame.Return(_saved);
        foreach (CyclingPieces pieces in Node.Scene!.FindAll<CyclingPieces>())
            pieces.Return();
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

/// <summary>A flag and what it brings back.</summary>
/// <param name="IsFromScene">The scene has to write it: in a dialogue, a lock, a puzzle, or by an event.</param>
public sealed record StoryStep(string Flag, Action Restore, bool IsFromScene = false);
