using Engine;

namespace Quor_Common;

/// <summary>An object with steps, on which things from the bar can be dropped.</summary>
public abstract class AnimatedObject : LevelPart, ITouchable, IPointerDrop
{
    protected abstract Animations? Steps { get; }

    /// <summary>The step that has something to say when the object is touched.</summary>
    protected AnimationType? Remark
    {
        get
        {
            AnimationType? first = Steps?.FindStep(static step => step is { CanShowText: true, IsDone: false });
            // Places are filled in any order. What is said goes by how many are.
            return first?.Place != null && Steps!.AnimationTypes[Steps.CurrentIndex] is { Place: not null, LocalizationText: not "" } next ? next : first;
        }
    }

    public bool IsTouchable => Remark != null;

    public void OnPointerDrop(Finger finger)
    {
        if (Steps is not { IsDone: false } record || finger.Dragged?.Get<InventorySlot>() is not { IsLifted: true } slot)
            return;

        // Each step that waits for another thing says so, until one fits.
        Node? part = App.Pointer.At(finger.Position, finger.Dragged);
        AnimationType? fitting = StepForPiece(record, slot)
            ?? record.FindStep(step => CanTakeDrop(step) && CanPlayAnimationOnDrop(step, slot) && (step.Place == null || part?.IsWithin(step.Place) == true));
        if (fitting == null)
            return;
        BaseLevelManager.AlphaTextManager?.HideNow(); // The thing's name has been read, and what another step would have liked is no answer.
        Start(record, fitting, slot);
    }

    /// <summary>A thing that is dropped here now is used, if it lands in its place.</summary>
    public bool AcceptsNow(InventorySlot slot) => Steps?.FindStep(step => CanTakeDrop(step) && Fits(step, slot)) != null;

    /// <summary>There are several places for the thing, and the right one is the player's to choose.</summary>
    public bool PlayerChoosesPlace(InventorySlot slot) => Steps is { AutoPlace: false } && PlaceFor(slot) != Node;

    /// <summary>Where a thing lands that finds its place by itself.</summary>
    public Node PlaceFor(InventorySlot slot) => Steps == null ? Node
        : (StepForPiece(Steps, slot) ?? Steps.FindStep(step => CanTakeDrop(step) && Fits(step, slot)))?.Place ?? Node;

    /// <summary>A thing will be of use here, now or later.</summary>
    public bool AcceptsNowOrLater(InventorySlot slot) => Steps is { IsDone: false } record
        && record.AnimationTypes.Exists(step => !step.IsDone && step.AnimationTriggerType == AnimationTriggerType.DragDrop && Fits(step, slot));

    /// <summary>It takes things, but has no words for this one.</summary>
    public bool HasNoAnswerFor(InventorySlot slot) => Steps is { IsDone: false } record
        && record.AnimationTypes.Exists(static step => step is { IsDone: false, AnimationTriggerType: AnimationTriggerType.DragDrop })
        && record.FindStep(step => CanTakeDrop(step) && (Fits(step, slot) || step.OnDroppedWrong.HasListeners)) == null;

    /// <summary>Whether the thing is the right one. A wrong one is told to the step.</summary>
    public bool CanPlayAnimationOnDrop(AnimationType animationType, InventorySlot droppedSlot)
    {
        if (Fits(animationType, droppedSlot))
            return true;
        droppedSlot.IsAnswered |= animationType.OnDroppedWrong.HasListeners;
        animationType.OnDroppedWrong.Raise();
        return false;
    }

    private static bool CanTakeDrop(AnimationType step) => step is { IsDone: false, CanDragDrop: true } && step.Place?.IsShown != false;

    /// <summary>The only piece in a slot goes where that very one is seen afterwards.</summary>
    private static AnimationType? StepForPiece(Animations record, InventorySlot slot) => slot is { CurrentCount: 1, First.InventoryObjectCollectable.UniqueID: var piece }
        ? record.FindStep(step => CanTakeDrop(step) && Fits(step, slot) && step.Piece == piece)
        : null;

    private static bool Fits(AnimationType step, InventorySlot slot) => step.InventoryUniqueID == slot.InventoryObject?.UniqueID;

    protected abstract void Start(Animations record, AnimationType step, InventorySlot? slot);
}
