using Engine;

namespace Quor_Common;

/// <summary>
/// One step of an object in a level: an animation, such as a drawer that slides out, with what starts it and what follows it. An object's steps are
/// listed in <see cref="Animations"/>.
/// </summary>
public sealed class AnimationType
{
    public delegate void onAnimationPlayed(Animations animation, AnimationType animationType, InventorySlot? inventorySlot);

    public delegate void onAnimationCompleted(Animations animation, AnimationType animationType, InventorySlot? inventorySlot);

    public delegate void onShowText(string localizationText);

    public string Name = "";
    [Id]
    public int UniqueID = -1;
    public AnimationTriggerType AnimationTriggerType;

    /// <summary>Trigger by which the object's animator starts the animation. If it is empty, the clip is played by its name.</summary>
    public string TriggerName = "";

    /// <summary>The animation. The step takes as long as the clip, and the object stays as the clip leaves it. Without a clip, the step ends at once.</summary>
    public AnimationClip? AnimationClip;

    /// <summary>For steps that start by a tap: the button that is tapped.</summary>
    public Button? TriggerButton;

    /// <summary>
    /// For steps that start by a drop: id of the kind of thing needed; with a <see cref="HiddenObjectItemPlayAnimation"/>, of the thing in the bag.
    /// </summary>
    [IdOf(typeof(InventoryObjects), typeof(HiddenObjects))]
    public int InventoryUniqueID = -1;

    /// <summary>
    /// For kinds of things that don't all look the same, such as a red and a white plug: <see cref="InventoryObjectCollectable.UniqueID"/> of the one that the
    /// animation shows. If the player has that one, it is used up for the step, even if the other was dropped. -1: the dropped one is used up.
    /// </summary>
    public int Piece = -1;

    /// <summary>Part of the object on which the thing must be dropped; null: anywhere on the object. While that part is hidden, the step can't start.</summary>
    public Node? Place;

    /// <summary>
    /// For steps that start by a drop: where the hand of the step's hint shows the thing being dropped. It must lie where the object takes drops. Null:
    /// <see cref="Place"/> or, without one, the middle of the object.
    /// </summary>
    public Node? HintPlace;

    /// <summary>Key of the remark that is shown while the object is pressed, if <see cref="CanShowText"/> is set and the step wasn't played yet.</summary>
    [TextKey]
    public string LocalizationText = "";

    // Whether the step may start by itself, show its remark, start by a tap, and start by a drop. All are cleared when it has been played.
    public bool CanPlay;
    public bool CanShowText;
    public bool CanClick;
    public bool CanDragDrop;

    /// <summary>Whether the step was played at least once. The game sets this when the step starts, not when it ends.</summary>
    public bool IsDone;

    /// <summary>
    /// Whether the step counts as not played if the player leaves the level before its end. At the next visit, it can then start again from its beginning.
    /// For animations that nobody should miss. False: the next visit begins with its end.
    /// </summary>
    public bool ReplaysIfInterrupted;

    /// <summary>
    /// Whether the progress bar has counted the step at an earlier visit, at which it was interrupted. It is played again, but not counted again.
    /// </summary>
    internal bool IsProgressCounted;

    /// <summary>Whether the remark is picked at random from <see cref="MultipleLocalizationText"/>, instead of being <see cref="LocalizationText"/>.</summary>
    public bool ShowMultipleText;
    [TextKey]
    public List<string> MultipleLocalizationText = [];

    /// <summary>Objects that are hidden and shown when the step ends.</summary>
    public InteractionState InteractionState = new();

    public SceneEvent OnStarted = new();

    /// <summary>Raised when the step has ended. If the player leaves the level before, it is raised at the next visit, unless the step isn't saved.</summary>
    public SceneEvent OnCompleted = new();

    /// <summary>Raised when a thing is dropped on the object that this step doesn't need, even if a later step then takes it. Usually shows a remark.</summary>
    public SceneEvent OnDroppedWrong = new();

    /// <summary>Id of the hint that leads the player to this step, and counts as followed when it starts; -1 if there is none.</summary>
    [IdOf(typeof(HintClueObjects))]
    public int HintUniqueID = -1;

    public DoNextOnComplete DoNextOnComplete;

    /// <summary>
    /// Id of the close-up or panel to open, if <see cref="DoNextOnComplete"/> is <c>OpenZS</c> (close-up) or <c>OpenIP</c> (panel); otherwise -1.
    /// </summary>
    [IdOf(typeof(ZoomShots), typeof(InnerPanels))]
    public int NextID = -1;

    /// <summary>Seconds from the end of the step until a close-up or panel opens or closes as <see cref="DoNextOnComplete"/> says.</summary>
    public float DelayTime;

    // Set by the AnimationManager for the steps that it lists. They play the step, do what follows it, and show or hide its remark.
    public onAnimationPlayed? OnAnimationPlayed;
    public onAnimationCompleted? OnAnimationCompleted;
    public onShowText? OnShowText;
    public onShowText? OnShowTexts;
    public onShowText? OnShowTextHeld;
    public Action? OnShowTextRelased;

    internal float Seconds => AnimationClip?.Length ?? 0;

    /// <summary>Hides and shows the objects that the step's end changes, and stops the step from reacting to the player.</summary>
    public void SetCompletedState()
    {
        InteractionState.SetInteractionState();
        CanPlay = CanShowText = CanClick = CanDragDrop = false;
    }

    /// <summary>Lets the step start later, in the way that <see cref="AnimationTriggerType"/> says: by itself, by a tap, or by a drop.</summary>
    internal void AllowStart()
    {
        switch (AnimationTriggerType)
        {
            case AnimationTriggerType.Automatic:
                CanPlay = true;
                break;
            case AnimationTriggerType.Clicking:
                CanClick = true;
                break;
            case AnimationTriggerType.DragDrop:
                CanDragDrop = true;
                break;
        }
    }

    /// <summary>Returns the key of the remark to show; empty if there is none. If there are several, each call picks one at random.</summary>
    internal string PickText(Random random) =>
        ShowMultipleText && MultipleLocalizationText.Count > 0 ? MultipleLocalizationText[random.Next(MultipleLocalizationText.Count)] : LocalizationText;
}
