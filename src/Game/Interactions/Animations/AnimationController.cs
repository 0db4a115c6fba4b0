using Engine;

namespace Quor_Common;

/// <summary>Sits on an object that the <see cref="AnimationManager"/> moves, and tells it what the player does there.</summary>
public sealed partial class AnimationController : AnimatedObject, IPointerPress, IPointerRelease
{
    private AnimationType? _pressedRemark;

    /// <summary>Also starts what may start by itself whenever the object is shown, not only when a close-up opens.</summary>
    public bool IsBG;

    /// <summary>Given by the manager.</summary>
    public Animations? Animations { get; set; }

    protected override Animations? Steps => Animations;

    /// <summary>Starts the step that may start by itself.</summary>
    public void PlayAnimation()
    {
        if (Animations?.FindStep(step => step.CanPlay && !step.IsDone) is { } step)
            Start(Animations, step, null);
    }

    public void OnZoomShotFullyOpened()
    {
        if (Animations is { IsDone: false } && Node.IsShown)
            PlayAnimation();
    }

    public void SetAnimationEndState(AnimationType animationType)
    {
        if (Node.IsShown)
            Animations?.JumpToEnd(animationType);
    }

    public void OnPointerPress(Finger finger)
    {
        _pressedRemark = Remark;
        if (_pressedRemark != null)
            ShowAlphaTextHeld(_pressedRemark);
    }

    public void OnPointerRelease(Finger finger)
    {
        // The one that was shown, though its step may be over by now.
        if (_pressedRemark != null)
            HideAlphaText(_pressedRemark);
        _pressedRemark = null;
    }

    public void ShowAlphaTextHeld(AnimationType type) => type.OnShowTextHeld?.Invoke(type.PickText(App.Random));

    public void HideAlphaText(AnimationType type) => type.OnShowTextRelased?.Invoke();

    protected override void Enabled()
    {
        if (Animations == null)
            return;

        // A hidden animator has forgotten where it was.
        foreach (AnimationType step in Animations.AnimationTypes.Where(step => step.IsDone))
            SetAnimationEndState(step);
        if (IsBG)
            Later(0, OnZoomShotFullyOpened); // At a return, all is back by then.
    }

    protected override void Start(Animations record, AnimationType step, InventorySlot? slot) => step.OnAnimationPlayed?.Invoke(record, step, slot);
}
