namespace Quor_Common;

/// <summary>What a step of a story may do. Those that would repeat what is there already do nothing, so handlers and the way back can share them.</summary>
public abstract partial class LevelScript
{
    protected void Remember(string flag) => BaseLevelManager.AddCustomStringToSaveData(flag);

    protected bool IsPlayed(int animation, int step = 0) => BaseLevelManager.AnimationManager?.FindAnimationTypes(animation, step) is { IsDone: true };

    /// <summary>Plays a step unless it was played.</summary>
    protected void PlayOnce(int animation, int step = 0)
    {
        if (!IsPlayed(animation, step))
            BaseLevelManager.AnimationManager?.PlayAnimation(animation, step, true);
    }

    /// <summary>Lets a step start by itself.</summary>
    protected void LetPlay(int animation, int step = 0) => BaseLevelManager.AnimationManager?.SetCanPlay(animation, step, true);

    /// <summary>Lets something be dropped there.</summary>
    protected void LetDrop(int animation, int step = 0) => BaseLevelManager.AnimationManager?.SetCanDragDrop(animation, step, true);

    /// <summary>Shows a close-up at once.</summary>
    protected void OpenCloseUp(int closeUp) => BaseLevelManager.ZoomShotManager?.OpenNewZoomShot(closeUp, false);

    /// <summary>Lets a lid or door open by itself, and brings the player to it.</summary>
    protected void LetPlayIn(int closeUp, int animation, int step = 0)
    {
        LetPlay(animation, step);
        OpenCloseUp(closeUp);
    }

    /// <summary>Moves the progress bar by so many steps of <see cref="OwnSteps"/>.</summary>
    protected void Advance(int steps = 1)
    {
        for (int i = 0; i < steps; i++)
            BaseLevelManager.ProgressManager?.SetProgressPercent();
    }

    protected void CompleteHints(params ReadOnlySpan<int> hints)
    {
        foreach (int hint in hints)
            BaseHintManager.CompleteGivenHints(hint);
    }

    /// <summary>Which hint comes after another one.</summary>
    protected void SetNextHint(int hint, int next) => BaseHintManager.GetHintClueObject(hint)?.NextHintID = next;

    /// <summary>A lock or puzzle is solved.</summary>
    /// <param name="solved">Its hint.</param>
    /// <param name="way">The one that leads to it.</param>
    /// <param name="next">What to do now in the same view.</param>
    protected void LeadBehind(int solved, int way, int next)
    {
        CompleteHints(solved);
        SetNextHint(way, next);
    }

    /// <summary>What was solved at an earlier visit stands open.</summary>
    protected void PlayBehind(int solved, int way, int next, int animation, int step = 0)
    {
        LeadBehind(solved, way, next);
        PlayOnce(animation, step);
    }

    /// <summary>The hint from which the next request goes on.</summary>
    protected void SelectHint(int hint) => BaseHintManager.SelectedHint = BaseHintManager.GetHintClueObject(hint);

    /// <summary>Puts a thing into the tray, unless the player has it or has used it up.</summary>
    protected void Give(int thing, int piece = 0)
    {
        if (BaseLevelManager.InventoryObjectManager is { } things
            && things.FindInventoryObjectCollectable(thing, piece) is { IsCollected: false, ObjectLifeTime: not 0 })
            things.AddInventoryObjectToSlot(thing, piece);
    }

    /// <param name="next">-1 if it was the last.</param>
    protected void EndTask(int task, int next) => BaseLevelManager.TaskManager?.ShowTaskCompleted(task, next);
}
