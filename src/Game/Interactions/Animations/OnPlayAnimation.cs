using Engine;

namespace Quor_Common;

/// <summary>
/// An object with steps (animations) that start when a thing from the inventory is dropped on it, or the level's script plays them. They aren't listed in the
/// <see cref="AnimationManager"/>, and aren't saved: if the level has to remember them, its script must do that.
/// </summary>
public sealed partial class OnPlayAnimation : AnimatedObject, IPointerClick
{
    private readonly StepPlayer _player;

    public OnPlayAnimation() => _player = new StepPlayer(this, () => BaseLevelManager, (animation, next) => PlayAnimation(animation, next, null));

    public Animations Animations = new();

    protected override Animations Steps => Animations;

    /// <summary>Plays a step, also if it was played before.</summary>
    /// <param name="animationTypeIndex">Which step of this object, from 0.</param>
    public void PlayAnimation(int animationTypeIndex)
    {
        if (Animations.AnimationTypes.ElementAtOrDefault(animationTypeIndex) is { } step)
            PlayAnimation(Animations, step, null);
    }

    /// <summary>Plays a step, also if it was played before.</summary>
    /// <param name="animation">The steps of the object.</param>
    /// <param name="animationType">The one to play.</param>
    /// <param name="inventorySlot">Slot of the thing that was dropped for the step, which is used up; null if there was none.</param>
    public void PlayAnimation(Animations animation, AnimationType animationType, InventorySlot? inventorySlot)
    {
        animationType.AllowStart();
        _player.Start(animation, animationType, animationType.AnimationTriggerType == AnimationTriggerType.DragDrop ? inventorySlot : null);
    }

    /// <summary>Raises <see cref="AnimationType.OnShowText"/> for the remark that is due. It is only shown if the level's script has set that.</summary>
    public void OnPointerClick(Finger finger)
    {
        if (RemarkStep is not { OnShowText: { } show } step)
            return;
        PlayTouchSound();
        show(step.LocalizationText);
    }

    protected override void Created() => Animations.Animator ??= Node.Get<Animator>();

    protected override void Start(Animations animation, AnimationType step, InventorySlot? slot) => PlayAnimation(animation, step, slot);
}
