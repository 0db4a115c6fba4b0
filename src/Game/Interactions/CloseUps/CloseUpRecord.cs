using Engine;

namespace Quor_Common;

/// <summary>
/// A view that opens over the room: a close-up (<see cref="ZoomShots"/>) or a panel (<see cref="InnerPanels"/>). There can be things to collect in it, and
/// a clue that lets the player open further close-ups.
/// </summary>
public abstract class CloseUpRecord
{
    [IdName]
    public string Name = "";
    [Id]
    public int UniqueID = -1;

    /// <summary>Button that opens the view; null if only code opens it.</summary>
    public Button? TriggerButton;

    /// <summary>Whether the view can be opened, be it by its button or by code.</summary>
    public bool CanClick;

    /// <summary>
    /// How many things are still to be collected in the view. The scene sets the first number, and the game counts down. When the last thing is collected, the
    /// view is completed; with 0 in the scene, collecting never completes it.
    /// </summary>
    public int NumberOfCollectableObjects;

    /// <summary>Whether there is a clue in the view that the player hasn't seen yet. Set by the scene, and cleared by the game.</summary>
    public bool IsHaveClue;

    /// <summary>Ids of the close-ups that the player can open after seeing the clue in this view.</summary>
    [IdOf(typeof(ZoomShots))]
    public List<int> TurnOnNewZooms = [];

    /// <summary>Objects that are hidden and shown when the player has seen the clue in this view.</summary>
    public InteractionState ClueViewedZS = new();

    /// <summary>Objects that are hidden and shown when the last thing in the view was collected.</summary>
    public InteractionState InteractionState = new();

    /// <summary>What happens by itself when the last thing in the view was collected: for example, another close-up opens.</summary>
    public DoNextOnComplete DoNextOnComplete;

    /// <summary>
    /// Id of the close-up or panel to open, if <see cref="DoNextOnComplete"/> is <c>OpenZS</c> (close-up) or <c>OpenIP</c> (panel); otherwise -1.
    /// </summary>
    [IdOf(typeof(ZoomShots), typeof(InnerPanels))]
    public int NextID = -1;

    /// <summary>Seconds between the collection of the last thing and what <see cref="DoNextOnComplete"/> says.</summary>
    public float DelayTime;

    /// <summary>The object that is shown while the view is open; null if the scene doesn't set it.</summary>
    internal abstract Node? View { get; }

    /// <summary>Sets whether the button that opens the view can be used.</summary>
    public virtual void SetTriggerButtonState(bool value) => TriggerButton?.Interactable = value;
}
