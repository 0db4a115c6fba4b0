namespace Quor_Common;

/// <summary>What a step of a story may do. Those that would repeat what is there already do nothing, so handlers and the way back can share them.</summary>
public abstract partial class LevelScript
{
    protected void Remember(string flag) => BaseLevelManager.AddCustomStringToSaveData(flag);

    protected bool IsPlayed(int animation, int step) => BaseLevelManager.AnimationManager?.FindAnimationTypes(animation, step) is { IsDone: true };

    /// <summary>Plays a step unless it was played.</summary>
    protected void PlayOnce(int animation, int step)
    {
        if (!IsPlayed(animation, step))
            BaseLevelManager.AnimationManager?.PlayAnimation(animation, step, true);
    }

    /// <summary>Lets a step start by itself.</summary>
    protected void LetPlay(int animation, int step) => BaseLevelManager.AnimationManager?.SetCanPlay(animation, step, true);

    /// <summary>Lets something be dropped there.</summary>
    protected void LetDrop(int animation, int step) => BaseLevelManager.AnimationManager?.SetCanDragDrop(animation, step, true);

    protected void CompleteHints(params ReadOnlySpan<int> hints)
    {
        foreach (int hint in hints)
            BaseHintManager.CompleteGivenHints(hint);
    }

    /// <summary>Which hint comes after another one.</summary>
    protected void SetNextHint(int hint, int next) => BaseHintManager.GetHintClueObject(hint)?.NextHintID = next;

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
