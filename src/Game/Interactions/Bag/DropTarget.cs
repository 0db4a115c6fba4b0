using Engine;

namespace Quor_Common;

/// <summary>A thing in the scene with steps of its own, which begin when the right thing is dropped on it. The level's script remembers them, if anybody.</summary>
/// <typeparam name="T">What can be dropped here.</typeparam>
public abstract class DropTarget<T> : LevelPart, IPointerClick, IPointerDrop where T : Component
{
    public Animations Animations = new();

    /// <summary>Says something about the thing while it waits.</summary>
    public void OnPointerClick(Finger finger)
    {
        if (Animations.FindStep(step => step.CanShowText && !step.IsDone) is { } step)
            BaseLevelManager.ShowAlphaText(step.PickText(App.Random));
    }

    public void OnPointerDrop(Finger finger)
    {
        if (finger.Dragged?.Get<T>() is not { } dropped)
            return;

        // Each step that waits for another thing says so, until one fits.
        if (Animations.FindStep(step => !step.IsDone && step.CanDragDrop && CanPlayAnimationOnDrop(step, dropped)) is { } step)
            Accept(step, dropped);
    }

    /// <summary>Whether the thing is the right one. A wrong one is told to the step.</summary>
    public bool CanPlayAnimationOnDrop(AnimationType step, T dropped)
    {
        if (Fits(step, dropped))
            return true;
        step.OnDroppedWrong.Raise();
        return false;
    }

    /// <summary>Shows the thing as a step has left it.</summary>
    public void SetAnimationEndState(int animationTypeIndex)
    {
        if (Node.IsShown && Animations.AnimationTypes.ElementAtOrDefault(animationTypeIndex) is { } step)
            Animations.JumpToEnd(step);
    }

    protected abstract bool Fits(AnimationType step, T dropped);

    protected abstract void Accept(AnimationType step, T dropped);

    protected override void Created() => Animations.Animator ??= Node.Get<Animator>();
}
