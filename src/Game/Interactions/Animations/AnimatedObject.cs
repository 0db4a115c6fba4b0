using Engine;

namespace Quor_Common;

/// <summary>
/// Base of objects in a level that have steps: animations such as a lid that opens. Some steps start when the player drops the right thing from the
/// inventory on the object. While a step waits to be played, a touch can show its remark.
/// </summary>
public abstract class AnimatedObject : LevelPart, IThingUser, ITouchable, IPointerDrop, IChangeable
{
    protected abstract Animations? Steps { get; }

    /// <summary>The step whose remark is shown when the object is touched; null if there is none now.</summary>
    protected AnimationType? RemarkStep
    {
        get
        {
            AnimationType? first = Steps?.FindStep(static step => step is { CanShowText: true, IsDone: false });
            // An object's places can be filled in any order, so its remarks go by the number of filled ones: the second step's remark after one, and so on.
            return first?.Place != null && Steps!.AnimationTypes[Steps.CurrentIndex] is { Place: not null, LocalizationText: not "" } next ? next : first;
        }
    }

    public bool IsTouchable => RemarkStep != null;

    public void OnPointerDrop(Finger finger)
    {
        if (Steps is not { IsDone: false } steps || finger.Dragged?.Get<InventorySlot>() is not { IsLifted: true, IsDroppedOnDropArea: false } slot)
            return;

        // Steps are tried in their order. Each one that needs another thing raises its OnDroppedWrong, until one fits.
        Node? part = App.Pointer.At(finger.Position, finger.Dragged);
        AnimationType? fitting = StepForPiece(steps, slot)
            ?? steps.FindStep(step => CanTakeDrop(step) && CanPlayAnimationOnDrop(step, slot) && (step.Place == null || IsDroppedOn(step.Place)));
        // A thing that was dropped beside its place still finds it, unless the place is a riddle, or another thing belongs where this one was dropped.
        if (fitting == null && !PlayerChoosesPlace(slot) && !steps.AnimationTypes.Exists(other => !other.IsDone && IsDroppedOn(other.Place)))
            fitting = steps.FindStep(step => CanTakeDrop(step) && Fits(step, slot));
        if (fitting == null)
            return;
        BaseLevelManager.AlphaTextManager?.HideNow(); // The remark shows the thing's name, or that another step needs something else.
        Start(steps, fitting, slot);

        bool IsDroppedOn(Node? place) => place != null && part?.IsWithin(place) == true;
    }

    public bool AcceptsNow(InventorySlot slot) => Steps?.FindStep(step => CanTakeDrop(step) && Fits(step, slot)) != null;

    /// <summary>
    /// Whether the slot's thing belongs on a certain part of the object, and the player has to drop it there. False if it can be dropped anywhere on the
    /// object, or flies to its part by itself: because of <see cref="Animations.AutoPlace"/>, or since all other parts have their things.
    /// </summary>
    public bool PlayerChoosesPlace(InventorySlot slot)
    {
        if (Steps is not { AutoPlace: false } steps || PlaceFor(slot) == Node)
            return false;
        List<AnimationType> placed = steps.AnimationTypes.FindAll(static step => step.Place != null);
        return placed.Count == 1 || placed.FindAll(static step => !step.IsDone).Count > 1; // An object with a single place has wrong parts beside it.
    }

    public Node PlaceFor(InventorySlot slot) => Steps == null ? Node
        : (StepForPiece(Steps, slot) ?? Steps.FindStep(step => CanTakeDrop(step) && Fits(step, slot)))?.Place ?? Node;

    /// <summary>Shows the remark that a touch on the object would bring now, if there is one.</summary>
    internal void ShowRemark() => BaseLevelManager.ShowAlphaText(RemarkStep?.PickText(App.Random) ?? "");

    /// <summary>Whether a step that wasn't played yet needs the slot's thing, even if it can't be dropped for it now.</summary>
    public bool AcceptsNowOrLater(InventorySlot slot) => slot.InventoryObject is { } kind && NeedsNowOrLater(kind);

    /// <summary>Whether a step that wasn't played yet needs a thing of this kind, even if it can't be dropped for it now.</summary>
    internal bool NeedsNowOrLater(InventoryObjects kind) => Steps is { IsDone: false } steps
        && steps.AnimationTypes.Exists(step => step is { IsDone: false, AnimationTriggerType: AnimationTriggerType.DragDrop }
            && step.InventoryUniqueID == kind.UniqueID);

    /// <summary>Raises <c>OnDroppedWrong</c> of all steps that wait for another thing than the slot's.</summary>
    internal void RaiseDroppedWrong(InventorySlot slot) => Steps?.FindStep(step => CanTakeDrop(step) && CanPlayAnimationOnDrop(step, slot));

    /// <summary>
    /// Whether the scene lacks a remark for the slot's thing: the object still needs other things, but if this one is dropped, no step uses it or raises an
    /// <c>OnDroppedWrong</c> that shows something. For <c>workbench drops</c>.
    /// </summary>
    public bool HasNoAnswerFor(InventorySlot slot) => Steps is { IsDone: false } steps
        && steps.AnimationTypes.Exists(static step => step is { IsDone: false, AnimationTriggerType: AnimationTriggerType.DragDrop })
        && steps.FindStep(step => CanTakeDrop(step) && (Fits(step, slot) || step.OnDroppedWrong.HasListeners)) == null;

    /// <summary>Whether the dropped thing is the one that the step needs. If it isn't, this call also raises the step's <c>OnDroppedWrong</c>.</summary>
    public bool CanPlayAnimationOnDrop(AnimationType step, InventorySlot droppedSlot)
    {
        if (Fits(step, droppedSlot))
            return true;
        droppedSlot.IsAnswered |= step.OnDroppedWrong.HasListeners;
        step.OnDroppedWrong.Raise();
        return false;
    }

    private static bool CanTakeDrop(AnimationType step) => step is { IsDone: false, CanDragDrop: true } && step.Place?.IsShown != false;

    /// <summary>
    /// Things of one kind can look different, and each have a step that shows them (<see cref="AnimationType.Piece"/>). If only one thing is left in the slot,
    /// or if things find their places by themselves (<see cref="Animations.AutoPlace"/>), returns the step of the slot's first thing. Null if it has none that
    /// can start now, or if the player has to choose the place.
    /// </summary>
    private static AnimationType? StepForPiece(Animations steps, InventorySlot slot) =>
        slot is { First.InventoryObjectCollectable.UniqueID: var piece } && (steps.AutoPlace || slot.CurrentCount == 1)
        ? steps.FindStep(step => CanTakeDrop(step) && Fits(step, slot) && step.Piece == piece)
        : null;

    private static bool Fits(AnimationType step, InventorySlot slot) => step.InventoryUniqueID == slot.InventoryObject?.UniqueID;

    /// <summary>Plays a step. Implementations leave that to a <see cref="StepPlayer"/>, which also notices its end and does what follows it.</summary>
    /// <param name="animation">The steps of the object, among them this one.</param>
    /// <param name="slot">Slot of the thing that was dropped for the step; null if there was none.</param>
    protected abstract void Start(Animations animation, AnimationType step, InventorySlot? slot);
}
