using Engine;

namespace Quor_Common;

/// <summary>An object with steps, on which things from the bar can be dropped.</summary>
public abstract class AnimatedObject : LevelPart, ITouchable, IPointerDrop
{
    protected abstract Animations? Record { get; }

    /// <summary>The step that has something to say when the object is touched.</summary>
    protected AnimationType? Remark => Record?.Select(static step => step is { CanShowText: true, IsDone: false });

    public bool IsTouchable => Remark != null;

    public void OnPointerDrop(Finger finger)
    {
        if (Record is not { IsDone: false } record || finger.Dragged?.Get<InventorySlot>() is not { IsLifted: true } slot)
            return;

        // Each step that waits for another thing says so, until one fits.
        if (record.Select(step => !step.IsDone && step.CanDragDrop && CanPlayAnimationOnDrop(step, slot)) is { } step)
            Start(record, step, slot);
    }

    /// <summary>Whether the thing is the right one. A wrong one is told to the step.</summary>
    public bool CanPlayAnimationOnDrop(AnimationType animationType, InventorySlot droppedSlot)
    {
        if (animationType.InventoryUniqueID == droppedSlot.InventoryObject?.UniqueID)
            return true;
        animationType.OnDroppedWrong.Raise();
        return false;
    }

    protected abstract void Start(Animations record, AnimationType step, InventorySlot? slot);
}
