using Engine;

namespace Quor_Common;

/// <summary>Plays steps of objects, and does what follows each one. While a step is played, the room can't be touched, and there are no hints.</summary>
/// <param name="owner">Component for which the steps are played. If it is destroyed during a step, nothing follows the step.</param>
/// <param name="findLevel">Returns the level's manager.</param>
/// <param name="startNext">Plays a step that starts by itself after the one before it.</param>
internal sealed class StepPlayer(Component owner, Func<BaseLevelManager> findLevel, Action<Animations, AnimationType> startNext)
{
    private BaseLevelManager Level => findLevel();

    /// <summary>Plays a step and uses up the thing that was dropped for it.</summary>
    /// <param name="animation">The steps of the object, among them this one.</param>
    /// <param name="slot">Slot of the dropped thing; null if there was none.</param>
    /// <param name="whenNew">Called at the start if the step is played for the first time.</param>
    public void Start(Animations animation, AnimationType step, InventorySlot? slot, Action? whenNew = null)
    {
        Level.StepsPlayed++;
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
            Level.StepsPlayed--;
            step.SetCompletedState();
            if (step.OnAnimationCompleted is { } completed)
                completed(animation, step, slot);
            else
                Complete(animation, step, slot);
        });
    }

    /// <summary>
    /// Ends a step whose animation is over: lets the player act again, unless another step is still being played, and does what follows the step, such as
    /// opening a close-up.
    /// </summary>
    /// <param name="animation">The steps of the object, among them this one.</param>
    /// <param name="slot">Slot of the thing that was dropped for the step; null if there was none. If the thing can be used again, it goes back there.</param>
    public void Complete(Animations animation, AnimationType step, InventorySlot? slot)
    {
        if (Level.StepsPlayed == 0)
        {
            Level.SetAnimationCanvasState(false);
            Level.SetCanShowHint(true);
        }

        slot?.OnAnimationProcessCompleted();
        if (animation.IsPlayedThrough)
            animation.IsDone = true;
        RunFollowUps(animation, step);
    }

    /// <summary>Does what follows a step: opens or closes a close-up or panel, allows or starts the next step, and raises <c>OnCompleted</c>.</summary>
    /// <param name="animation">The steps of the object, among them this one.</param>
    public void RunFollowUps(Animations animation, AnimationType step)
    {
        Level.DoNextOnComplete(step.DoNextOnComplete, step.NextID, step.DelayTime);
        if (animation.AllowNext(step) is { } next)
            startNext(animation, next);
        step.OnCompleted.Raise();
    }
}
