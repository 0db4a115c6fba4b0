namespace Quor_Common;

/// <summary>Waits for a thing from the bag.</summary>
public sealed class HiddenObjectItemPlayAnimation : DropTarget<HiddenObjectItem>
{
    private readonly StepPlayer _player;

    public HiddenObjectItemPlayAnimation() =>
        _player = new StepPlayer(this, () => BaseLevelManager, (animation, next) => PlayAnimation(animation, next, null));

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
