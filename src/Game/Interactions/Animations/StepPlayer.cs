using Engine;

namespace Quor_Common;

/// <summary>Plays a step from its start to what follows it. Meanwhile the scene takes no touches and gives no hints.</summary>
/// <param name="startNext">Starts a step that the one before it has let loose.</param>
internal sealed class StepPlayer(Component owner, Func<BaseLevelManager> findLevel, Action<Animations, AnimationType> startNext)
{
    private BaseLevelManager Level => findLevel();

    /// <param name="whenNew">Called if the step was never played before.</param>
    public void Start(Animations animation, AnimationType step, InventorySlot? slot, Action? whenNew = null)
    {
        Level.SetAnimationCanvasState(true);
        Level.SetCanShowHint(false);
        if (animation.MarkPlayed(step))
            whenNew?.Invoke();
        if (step.HintUniqueID != -1)
            Level.BaseHintManager?.OnHintObjectAnimation(step.HintUniqueID);

        animation.Play(step);
        step.OnStarted.Raise();
        slot?.OnInventorySlotDropped(step.Piece);
        owner.Later(step.Seconds, () =>
        {
            step.SetCompletedState();
            if (step.OnAnimationCompleted is { } completed)
                completed(animation, step, slot);
            else
                Complete(animation, step, slot);
        });
    }

    public void Complete(Animations animation, AnimationType step, InventorySlot? slot)
    {
        Level.SetAnimationCanvasState(false);
        Level.SetCanShowHint(true);
        slot?.OnAnimationProcessCompleted();
        if (animation.IsPlayedThrough)
            animation.IsDone = true;
        RunFollowUps(animation, step);
    }

    /// <summary>All that a finished step brings about.</summary>
    public void RunFollowUps(Animations animation, AnimationType step)
    {
        Level.DoNextOnComplete(step.DoNextOnComplete, step.NextID, step.DelayTime);
        if (step.DoNextOnComplete == DoNextOnComplete.CanDoNextAnim && !animation.IsDone && animation.StepAfter(step) is { } next)
        {
            next.AllowStart();
            if (next.AnimationTriggerType == AnimationTriggerType.Automatic)
                startNext(animation, next);
        }

        step.OnCompleted.Raise();
    }
}
