using Engine;

namespace Quor_Common;

/// <summary>
/// Base of objects that play a step (an animation) when the right thing is dropped on them. It is for things that aren't in the inventory. The steps
/// aren't saved; if the level has to remember them, its script must do that.
/// </summary>
/// <typeparam name="T">Component of the things that can be dropped here.</typeparam>
public abstract class DropTarget<T> : LevelPart, IPointerClick, IPointerDrop where T : Component
{
    public Animations Animations = new();

    /// <summary>Shows the remark of the object's first step that is still to be played and has a remark.</summary>
    public void OnPointerClick(Finger finger)
    {
        if (Animations.FindStep(step => step.CanShowText && !step.IsDone) is not { } step)
            return;
        PlayTouchSound();
        BaseLevelManager.ShowAlphaText(step.PickText(App.Random));
    }

    public void OnPointerDrop(Finger finger)
    {
        if (finger.Dragged?.Get<T>() is not { } dropped)
            return;

        // Steps are tried in their order. Each one that needs another thing raises its OnDroppedWrong, until one fits.
        if (Animations.FindStep(step => !step.IsDone && step.CanDragDrop && CanPlayAnimationOnDrop(step, dropped)) is { } step)
            Accept(step, dropped);
    }

    /// <summary>Whether the dropped thing is the one that the step needs. If it isn't, this call also raises the step's <c>OnDroppedWrong</c>.</summary>
    public bool CanPlayAnimationOnDrop(AnimationType step, T dropped)
    {
        if (Fits(step, dropped))
            return true;
        step.OnDroppedWrong.Raise();
        return false;
    }

    /// <summary>Shows the object as it looks after the animation of one of its steps. Does nothing while the object is hidden.</summary>
    /// <param name="animationTypeIndex">Which step of this object, from 0.</param>
    public void SetAnimationEndState(int animationTypeIndex)
    {
        if (Node.IsShown && Animations.AnimationTypes.ElementAtOrDefault(animationTypeIndex) is { } step)
            Animations.JumpToEnd(step);
    }

    /// <summary>Whether the dropped thing is the one that the step needs.</summary>
    protected abstract bool Fits(AnimationType step, T dropped);

    /// <summary>Uses up the dropped thing and plays the step (an animation). Only called if <see cref="Fits"/> is true.</summary>
    protected abstract void Accept(AnimationType step, T dropped);

    protected override void Created() => Animations.Animator ??= Node.Get<Animator>();
}
