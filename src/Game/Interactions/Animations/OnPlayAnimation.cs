using Engine;

namespace Quor_Common;

/// <summary>An object that plays its own steps. Nothing of them is kept: the level's script remembers what it needs.</summary>
public sealed partial class OnPlayAnimation : AnimatedObject, IPointerClick
{
    private readonly StepPlayer _player;

    public OnPlayAnimation() => _player = new StepPlayer(this, () => BaseLevelManager, (animation, next) => PlayAnimation(animation, next, null));

    public Animations Animations = new();

    protected override Animations Steps => Animations;

    public void PlayAnimation(int animationTypeIndex)
    {
        if (Animations.AnimationTypes.ElementAtOrDefault(animationTypeIndex) is { } step)
            PlayAnimation(Animations, step, null);
    }

    /// <summary>Plays it as often as it is asked to.</summary>
    public void PlayAnimation(Animations animation, AnimationType animationType, InventorySlot? inventorySlot)
    {
        animationType.AllowStart();
        _player.Start(animation, animationType, animationType.AnimationTriggerType == AnimationTriggerType.DragDrop ? inventorySlot : null);
    }

    public void OnPointerClick(Finger finger)
    {
        if (Remark is { } step)
            step.OnShowText?.Invoke(step.LocalizationText);
    }

    protected override void Created() => Animations.Animator ??= Node.Get<Animator>();

    protected override void Start(Animations record, AnimationType step, InventorySlot? slot) => PlayAnimation(record, step, slot);
}
