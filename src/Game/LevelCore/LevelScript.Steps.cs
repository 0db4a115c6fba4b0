using Engine;

namespace Quor_Common;

// What the steps of a story do. PlayOnce and Give do nothing the second time, so handlers and restored steps can share them.
public abstract partial class LevelScript
{
    /// <summary>
    /// Saves a step of <see cref="Story"/>, and does at once what the step restores when the player returns. Called by the script or by events of the scene.
    /// </summary>
    /// <param name="flag">The step's flag. What the step restores mustn't call this method for the same flag, or it would never end.</param>
    public void DoAndSave([Flag(FlagUse.Written)] string flag)
    {
        SaveFlag(flag);
        StoryStep step = Story.FirstOrDefault(step => step.Flag == flag) ?? throw new ArgumentException($"The story of {GetType().Name} has no step {flag}");
        step.Restore();
    }

    /// <summary>
    /// Saves a flag, and does nothing else. Only for a step that restores something else than happens the first time; others use <see cref="DoAndSave"/>.
    /// </summary>
    protected void SaveFlag(string flag) => BaseLevelManager.AddCustomStringToSaveData(flag);

    /// <summary>Whether a step of an object was played, such as a drawer that slides out.</summary>
    /// <param name="objectId">Id of the object in <see cref="AnimationManager.Animations"/>.</param>
    /// <param name="step">Id of the step, among those of this object.</param>
    protected bool IsPlayed(int objectId, int step = 0) => Steps.FindAnimationTypes(objectId, step) is { IsDone: true };

    /// <summary>Plays a step of an object, such as a drawer that slides out, unless it was played before, on this visit or an earlier one.</summary>
    /// <param name="objectId">Id of the object in <see cref="AnimationManager.Animations"/>.</param>
    /// <param name="step">Id of the step, among those of this object.</param>
    protected void PlayOnce(int objectId, int step = 0)
    {
        if (!IsPlayed(objectId, step))
            Steps.PlayAnimation(objectId, step, true);
    }

    /// <summary>
    /// Allows a step of an object to start by itself. It does so when a close-up has opened in which the player can see the object. This isn't saved:
    /// <see cref="Story"/> must allow it again at each visit.
    /// </summary>
    /// <param name="objectId">Id of the object in <see cref="AnimationManager.Animations"/>.</param>
    /// <param name="step">Id of the step, among those of this object.</param>
    protected void AllowPlay(int objectId, int step = 0) => Steps.SetCanPlay(objectId, step, true);

    /// <summary>
    /// Allows a step that needs a thing, such as a key in a lock: from now on, the player can drop the thing on the object. This isn't saved:
    /// <see cref="Story"/> must allow it again at each visit.
    /// </summary>
    /// <param name="objectId">Id of the object in <see cref="AnimationManager.Animations"/>.</param>
    /// <param name="step">Id of the step, among those of this object.</param>
    protected void AllowDrop(int objectId, int step = 0) => Steps.SetCanDragDrop(objectId, step, true);

    /// <summary>Opens a close-up without the animation.</summary>
    /// <param name="closeUp">Id of the close-up in <see cref="ZoomShotManager.ZoomShots"/>.</param>
    protected void OpenCloseUp(int closeUp) => CloseUps.OpenNewZoomShot(closeUp, false);

    /// <summary>Opens a close-up, in which a step of an object then plays by itself, such as a lid or door that opens.</summary>
    /// <param name="closeUp">Id of the close-up in <see cref="ZoomShotManager.ZoomShots"/>.</param>
    /// <param name="objectId">Id of the object in <see cref="AnimationManager.Animations"/>.</param>
    /// <param name="step">Id of the step, among those of this object.</param>
    protected void OpenCloseUpAndPlay(int closeUp, int objectId, int step = 0)
    {
        AllowPlay(objectId, step);
        OpenCloseUp(closeUp);
    }

    /// <summary>Moves the progress bar on by some steps. <see cref="OwnProgressSteps"/> must say how many the script adds in the whole level.</summary>
    protected void AddProgress(int steps = 1)
    {
        for (int i = 0; i < steps; i++)
            Progress.SetProgressPercent();
    }

    protected void CompleteHints(params ReadOnlySpan<int> hints)
    {
        foreach (int hint in hints)
            BaseHintManager.CompleteGivenHints(hint);
    }

    /// <summary>Sets which hint is given after another one in the same close-up or panel.</summary>
    /// <param name="hint">Id of the hint that comes first.</param>
    /// <param name="next">Id of the hint that is given after it.</param>
    protected void SetNextHint(int hint, int next) => BaseHintManager.GetHintClueObject(hint)?.NextHintID = next;

    /// <summary>
    /// Updates the hints after a lock or puzzle is solved: its own hint is done, and the hint that led there now leads to what the solution has opened.
    /// </summary>
    /// <param name="solved">Id of the hint for the lock or puzzle.</param>
    /// <param name="way">Id of the hint that leads to the lock or puzzle.</param>
    /// <param name="next">Id of the hint for what can be done there now.</param>
    protected void CompletePuzzleHints(int solved, int way, int next)
    {
        CompleteHints(solved);
        SetNextHint(way, next);
    }

    /// <summary>
    /// Called when the player returns to a level in which they have solved a lock or puzzle: updates the hints as <see cref="CompletePuzzleHints"/> does, and
    /// plays the step that opens it.
    /// </summary>
    /// <param name="solved">Id of the hint for the lock or puzzle.</param>
    /// <param name="way">Id of the hint that leads to the lock or puzzle.</param>
    /// <param name="next">Id of the hint for what can be done there now.</param>
    /// <param name="objectId">Id of the object that the solution opens, in <see cref="AnimationManager.Animations"/>.</param>
    /// <param name="step">Id of the step, among those of this object.</param>
    protected void RestorePuzzle(int solved, int way, int next, int objectId, int step = 0)
    {
        CompletePuzzleHints(solved, way, next);
        PlayOnce(objectId, step);
    }

    /// <summary>
    /// Makes a hint count as the one that the player has followed last. In the open close-up or panel, the hint button then gives the one that comes after it
    /// (<see cref="HintClueObjects.NextHintID"/>).
    /// </summary>
    /// <param name="hint">Id of the hint.</param>
    protected void SelectHint(int hint) => BaseHintManager.SelectedHint = BaseHintManager.GetHintClueObject(hint);

    /// <summary>Puts a thing into the inventory, unless the player has it or has used it up.</summary>
    /// <param name="thing">Id of the kind of thing in <see cref="InventoryObjectManager.InventoryObject"/>.</param>
    /// <param name="piece">Id of the thing among those of its kind.</param>
    protected void Give(int thing, int piece = 0)
    {
        if (Things.FindInventoryObjectCollectable(thing, piece) is { IsCollected: false, ObjectLifeTime: not 0 })
            Things.AddInventoryObjectToSlot(thing, piece);
    }

    /// <summary>Shows on the phone with the level's tasks that one is done, and then the next one.</summary>
    /// <param name="task">Index of the task in <see cref="TaskManager.TaskTexts"/>.</param>
    /// <param name="next">Index of the task that follows; -1 if there is none.</param>
    protected void EndTask(int task, int next) => Tasks.ShowTaskCompleted(task, next);
}
