namespace Quor_Common;

// What the steps of a story do. PlayOnce and Give do nothing the second time, so handlers and restored steps can share them.
public abstract partial class LevelScript
{
    protected void SaveFlag(string flag) => BaseLevelManager.AddCustomStringToSaveData(flag);

    protected bool IsPlayed(int animation, int step = 0) => BaseLevelManager.AnimationManager?.FindAnimationTypes(animation, step) is { IsDone: true };

    /// <summary>Plays a step of an object, unless it was played before.</summary>
    protected void PlayOnce(int animation, int step = 0)
    {
        if (!IsPlayed(animation, step))
            BaseLevelManager.AnimationManager?.PlayAnimation(animation, step, true);
    }

    /// <summary>Allows a step of an object to start by itself.</summary>
    protected void AllowPlay(int animation, int step = 0) => BaseLevelManager.AnimationManager?.SetCanPlay(animation, step, true);

    /// <summary>Allows the player to drop the step's thing on its object.</summary>
    protected void AllowDrop(int animation, int step = 0) => BaseLevelManager.AnimationManager?.SetCanDragDrop(animation, step, true);

    /// <summary>Opens a close-up without the animation.</summary>
    protected void OpenCloseUp(int closeUp) => BaseLevelManager.ZoomShotManager?.OpenNewZoomShot(closeUp, false);

    /// <summary>Opens the close-up in which a step then plays by itself, such as a lid or door that opens.</summary>
    protected void OpenCloseUpAndPlay(int closeUp, int animation, int step = 0)
    {
        AllowPlay(animation, step);
        OpenCloseUp(closeUp);
    }

    /// <summary>Adds steps to the progress bar. In the whole level, these are <see cref="OwnProgressSteps"/>.</summary>
    protected void AddProgress(int steps = 1)
    {
        for (int i = 0; i < steps; i++)
            BaseLevelManager.ProgressManager?.SetProgressPercent();
    }

    protected void CompleteHints(params ReadOnlySpan<int> hints)
    {
        foreach (int hint in hints)
            BaseHintManager.CompleteGivenHints(hint);
    }

    /// <summary>Sets which hint follows another one in the same view.</summary>
    protected void SetNextHint(int hint, int next) => BaseHintManager.GetHintClueObject(hint)?.NextHintID = next;

    /// <summary>Updates the hints after a lock or puzzle is solved: its own is done, and the hint that led there leads on to what it has opened.</summary>
    /// <param name="solved">Hint of the lock or puzzle.</param>
    /// <param name="way">Hint that leads there.</param>
    /// <param name="next">Hint for what can be done there now.</param>
    protected void CompletePuzzleHints(int solved, int way, int next)
    {
        CompleteHints(solved);
        SetNextHint(way, next);
    }

    /// <summary>
    /// Restores a lock or puzzle that was solved before: updates the hints as <see cref="CompletePuzzleHints"/> does, and plays the step that opens it.
    /// </summary>
    protected void RestorePuzzle(int solved, int way, int next, int animation, int step = 0)
    {
        CompletePuzzleHints(solved, way, next);
        PlayOnce(animation, step);
    }

    /// <summary>Sets the hint with which the player's next request for a hint begins.</summary>
    protected void SelectHint(int hint) => BaseHintManager.SelectedHint = BaseHintManager.GetHintClueObject(hint);

    /// <summary>Puts a thing into the tray, unless the player has it or has used it up.</summary>
    protected void Give(int thing, int piece = 0)
    {
        if (BaseLevelManager.InventoryObjectManager is { } things
            && things.FindInventoryObjectCollectable(thing, piece) is { IsCollected: false, ObjectLifeTime: not 0 })
            things.AddInventoryObjectToSlot(thing, piece);
    }

    /// <summary>Shows on the phone with the level's tasks that one is done, and then the next one.</summary>
    /// <param name="next">Task that follows; -1 if there is none.</param>
    protected void EndTask(int task, int next) => BaseLevelManager.TaskManager?.ShowTaskCompleted(task, next);
}
