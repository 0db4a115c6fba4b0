namespace Quor_Common;

/// <summary>An object that plays a step (an animation) when the right thing from the bag of <see cref="BaseHiddenObjectManager"/> is dropped on it.</summary>
public sealed class HiddenObjectItemPlayAnimation : DropTarget<HiddenObjectItem>
{
    private readonly StepPlayer _player;

    public HiddenObjectItemPlayAnimation() =>
        _player = new StepPlayer(this, () => BaseLevelManager, (animation, next) => PlayAnimation(animation, next, null));

    /// <summary>Plays a step, also if it was played before.</summary>
    /// <param name="animation">The steps of the object, among them this one.</param>
    /// <param name="item">The thing that was dropped for it, which is used up; null if there was none.</param>
    public void PlayAnimation(Animations animation, AnimationType animationType, HiddenObjectItem? item)
    {
        animationType.AllowStart();
        _player.Start(animation, animationType, null);
        if (animationType.AnimationTriggerType == AnimationTriggerType.DragDrop)
            item?.OnHiddenObjectItemDropped();
    }

    protected override bool Fits(AnimationType step, HiddenObjectItem dropped) => step.InventoryUniqueID == dropped.HiddenObject.UniqueID;

    protected override void Accept(AnimationType step, HiddenObjectItem dropped) => PlayAnimation(Animations, step, dropped);
}
