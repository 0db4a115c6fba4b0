using Engine;

namespace Quor_Common;

/// <summary>The steps of one object in a level, in their order. Each is an animation that the player or the story starts, such as a lid that opens.</summary>
public sealed class Animations
{
    [IdName]
    public string Name = "";
    [Id]
    public int UniqueID = -1;

    /// <summary>How many steps were played; counted by the game. With <see cref="FollowOrder"/>, this is also the index of the next step.</summary>
    public int CurrentIndex;

    /// <summary>Plays the animations of the steps. If the scene doesn't set it, it is the animator on the object itself.</summary>
    public Animator? Animator;

    /// <summary>Whether steps can only be played in their order. Otherwise, each one can start as soon as it is allowed to.</summary>
    public bool FollowOrder;

    /// <summary>
    /// For objects that take several things, each on a part of its own (<see cref="AnimationType.Place"/>). If a thing is dropped beside the free parts, or on the
    /// button that opens the object's close-up, true brings it to its part; false leaves the choice to the player, unless only one of several parts is still free.
    /// </summary>
    public bool AutoPlace;

    /// <summary>Whether all steps were played and the last one has ended; set by the game. The object doesn't react any more then.</summary>
    public bool IsDone;

    /// <summary>The object's steps, in their order.</summary>
    public List<AnimationType> AnimationTypes = [];

    /// <summary>Component of the object that has these steps.</summary>
    public AnimationController? AnimationsControllerScript;

    /// <summary>Whether all steps were started. <see cref="IsDone"/> follows when the last one has ended.</summary>
    internal bool IsPlayedThrough => CurrentIndex >= AnimationTypes.Count;

    /// <summary>Marks a step as played and counts it. A step counts once, however often it is played.</summary>
    /// <returns>Whether it was played for the first time.</returns>
    internal bool MarkPlayed(AnimationType step)
    {
        if (step.IsDone)
            return false;
        step.IsDone = true;
        CurrentIndex++;
        return true;
    }

    /// <summary>
    /// Returns the first step that fulfils a condition; null if there is none, or all steps are done. With <see cref="FollowOrder"/>, only the next step
    /// to be played is considered.
    /// </summary>
    internal AnimationType? FindStep(Predicate<AnimationType> canReact)
    {
        if (IsDone)
            return null;
        if (!FollowOrder)
            return AnimationTypes.Find(canReact);
        AnimationType? next = AnimationTypes.ElementAtOrDefault(CurrentIndex);
        return next != null && canReact(next) ? next : null;
    }

    /// <summary>Returns the step that is listed after another one; null after the last.</summary>
    internal AnimationType? StepAfter(AnimationType step) =>
        AnimationTypes.ElementAtOrDefault(AnimationTypes.FindIndex(other => other.UniqueID == step.UniqueID) + 1);

    /// <summary>Allows the step after an ended one to start, if the ended one says so by <see cref="DoNextOnComplete.CanDoNextAnim"/>.</summary>
    /// <returns>The next step if it starts by itself, which the caller must see to; otherwise null.</returns>
    internal AnimationType? AllowNext(AnimationType ended)
    {
        if (ended.DoNextOnComplete != DoNextOnComplete.CanDoNextAnim || IsDone || StepAfter(ended) is not { } next)
            return null;
        next.AllowStart();
        return next.AnimationTriggerType == AnimationTriggerType.Automatic ? next : null;
    }

    internal void Play(AnimationType step)
    {
        if (Animator.Alive() is not { } animator)
            return;
        if (step.TriggerName != "")
            animator.Trigger(step.TriggerName);
        else if (step.AnimationClip != null)
            animator.Play(step.AnimationClip.Name);
    }

    /// <summary>Shows the object as the step's animation leaves it, without playing the animation.</summary>
    internal void JumpToEnd(AnimationType step)
    {
        if (step.AnimationClip != null)
            Animator.Alive()?.JumpToEnd(step.AnimationClip);
    }
}
