using Engine;

namespace Quor_Common;

/// <summary>An object that can be moved by the player, and its steps in their order.</summary>
public sealed class Animations
{
    [IdName] public string Name = "";
    [Id] public int UniqueID = -1;

    /// <summary>How many steps have been played; with <see cref="FollowOrder"/> also which one is next.</summary>
    public int CurrentIndex;

    /// <summary>The one on the object itself if none is given.</summary>
    public Animator? Animator;

    /// <summary>Only the next step reacts to the player.</summary>
    public bool FollowOrder;

    /// <summary>Which thing goes to which place is no riddle: what is dropped from the room finds its own.</summary>
    public bool AutoPlace;

    /// <summary>All steps are over.</summary>
    public bool IsDone;

    public List<AnimationType> AnimationTypes = [];
    public AnimationController? AnimationsControllerScript;

    internal bool IsPlayedThrough => CurrentIndex >= AnimationTypes.Count;

    /// <summary>Steps count once, however often they are played.</summary>
    /// <returns>Whether this was the first time.</returns>
    internal bool MarkPlayed(AnimationType step)
    {
        if (step.IsDone)
            return false;
        step.IsDone = true;
        CurrentIndex++;
        return true;
    }

    /// <summary>The step that reacts when several could.</summary>
    internal AnimationType? FindStep(Predicate<AnimationType> canReact)
    {
        if (IsDone)
            return null;
        if (!FollowOrder)
            return AnimationTypes.Find(canReact);
        AnimationType? next = AnimationTypes.ElementAtOrDefault(CurrentIndex);
        return next != null && canReact(next) ? next : null;
    }

    /// <summary>The step behind another one.</summary>
    internal AnimationType? StepAfter(AnimationType step) =>
        AnimationTypes.ElementAtOrDefault(AnimationTypes.FindIndex(other => other.UniqueID == step.UniqueID) + 1);

    internal void Play(AnimationType step)
    {
        if (Animator.Alive() is not { } animator)
            return;
        if (step.TriggerName != "")
            animator.Trigger(step.TriggerName);
        else if (step.AnimationClip != null)
            animator.Play(step.AnimationClip.Name);
    }

    /// <summary>Shows the object as the step has left it.</summary>
    internal void JumpToEnd(AnimationType step)
    {
        if (step.AnimationClip != null)
            Animator.Alive()?.JumpToEnd(step.AnimationClip);
    }
}
