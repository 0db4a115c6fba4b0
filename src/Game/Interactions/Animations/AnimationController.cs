using Engine;

namespace Quor_Common;

/// <summary>
/// Component of an object whose steps are listed in the <see cref="AnimationManager"/>. It starts a step when the object comes into view or a thing is
/// dropped on it, and shows a remark while the object is pressed.
/// </summary>
public sealed partial class AnimationController : AnimatedObject, IPointerPress, IPointerRelease
{
    private AnimationType? _pressedRemark;

    /// <summary>
    /// Whether the object lies in a room. A step that may start by itself (<see cref="AnimationType.CanPlay"/>) then also starts when the object is shown;
    /// otherwise only when a close-up or panel has opened.
    /// </summary>
    public bool IsBG;

    /// <summary>
    /// All steps of this object, such as a drawer that slides out. Set by the <see cref="AnimationManager"/>; null if it has no steps for the object.
    /// </summary>
    public Animations? Animations { get; set; }

    protected override Animations? Steps => Animations;

    /// <summary>Starts the object's step that may start by itself now (<see cref="AnimationType.CanPlay"/>), if there is one.</summary>
    public void PlayAnimation()
    {
        if (Animations?.FindStep(step => step.CanPlay && !step.IsDone) is { } step)
            Start(Animations, step, null);
    }

    /// <summary>
    /// Does the same as <see cref="PlayAnimation"/>, if the object is shown. Called when any close-up or panel has opened, and when an object in a room
    /// appears.
    /// </summary>
    public void OnZoomShotFullyOpened()
    {
        if (Animations is { IsDone: false } && Node.IsShown)
            PlayAnimation();
    }

    /// <summary>
    /// Shows the object as it looks after this step, without playing the animation. If the object is hidden, that happens when it is shown, if the step was
    /// played.
    /// </summary>
    public void SetAnimationEndState(AnimationType animationType)
    {
        if (Node.IsShown)
            Animations?.JumpToEnd(animationType);
    }

    public void OnPointerPress(Finger finger)
    {
        _pressedRemark = RemarkStep;
        if (_pressedRemark == null)
            return;
        PlayTouchSound();
        ShowAlphaTextHeld(_pressedRemark);
    }

    public void OnPointerRelease(Finger finger) => EndPress();

    public void ShowAlphaTextHeld(AnimationType type) => type.OnShowTextHeld?.Invoke(type.PickText(App.Random));

    public void HideAlphaText(AnimationType type) => type.OnShowTextRelased?.Invoke();

    protected override void Enabled()
    {
        if (Animations == null)
            return;

        // Animators lose their state while they are hidden.
        foreach (AnimationType step in Animations.AnimationTypes.Where(step => step.IsDone))
            SetAnimationEndState(step);
        if (IsBG)
            Later(0, OnZoomShotFullyOpened); // Not at once: when the player comes back to a level, its progress is still being restored.
    }

    protected override void Disabled() => EndPress(); // A hidden object isn't told when the finger is lifted.

    protected override void Start(Animations animation, AnimationType step, InventorySlot? slot) => step.OnAnimationPlayed?.Invoke(animation, step, slot);

    private void EndPress()
    {
        // RemarkStep may have changed since the press, because the step was played meanwhile.
        if (_pressedRemark != null)
            HideAlphaText(_pressedRemark);
        _pressedRemark = null;
    }
}
