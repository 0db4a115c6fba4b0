namespace Quor_Common;

/// <summary>
/// An object that plays a step (an animation) when one certain thing from the same scene is dropped on it. Unlike other steps, this doesn't block touches.
/// </summary>
public sealed class HiddenObjectItemDropArea : DropTarget<HiddenObjectItemDrag>
{
    /// <summary>The only thing that can be dropped here. If it is null, nothing can.</summary>
    public HiddenObjectItemDrag? HiddenObjectItemDrag;

    public void PlayAnimation(Animations animation, AnimationType animationType)
    {
        animation.MarkPlayed(animationType);
        animation.Play(animationType);
        animationType.OnStarted.Raise();
        Later(animationType.Seconds, () => OnAnimationCompleted(animation, animationType));
    }

    protected override bool Fits(AnimationType step, HiddenObjectItemDrag dropped) => dropped == HiddenObjectItemDrag;

    protected override void Accept(AnimationType step, HiddenObjectItemDrag dropped)
    {
        dropped.OnDropped();
        PlayAnimation(Animations, step);
    }

    private void OnAnimationCompleted(Animations animation, AnimationType step)
    {
        step.SetCompletedState();
        animation.IsDone |= animation.IsPlayedThrough;
        if (animation.AllowNext(step) is { } next)
            PlayAnimation(animation, next);
        step.OnCompleted.Raise();
    }
}
