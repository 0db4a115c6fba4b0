namespace Quor_Common;

/// <summary>Waits for one thing that lies in the scene. Its steps hold up nothing else.</summary>
public sealed class HiddenObjectItemDropArea : DropTarget<HiddenObjectItemDrag>
{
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
        if (step.DoNextOnComplete == DoNextOnComplete.CanDoNextAnim && !animation.IsDone && animation.StepAfter(step) is { } next)
        {
            next.AllowStart();
            if (next.AnimationTriggerType == AnimationTriggerType.Automatic)
                PlayAnimation(animation, next);
        }

        step.OnCompleted.Raise();
    }
}
