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

    /// <summary>Whether there is a clue in the view that the player hasn't seen yet.</summary>
    public bool IsHaveClue;

    /// <summary>Ids of the close-ups that can be opened once the clue was seen.</summary>
    [IdOf(typeof(ZoomShots))]
    public List<int> TurnOnNewZooms = [];

    /// <summary>Objects that are hidden and shown once the clue was seen.</summary>
    public InteractionState ClueViewedZS = new();

    /// <summary>Objects that are hidden and shown when the view is completed.</summary>
    public InteractionState InteractionState = new();

    /// <summary>What happens by itself when the view is completed, such as another close-up that opens.</summary>
    public DoNextOnComplete DoNextOnComplete;

    /// <summary>Id of the close-up or panel that <see cref="DoNextOnComplete"/> opens.</summary>
    [IdOf(typeof(ZoomShots), typeof(InnerPanels))]
    public int NextID = -1;

    /// <summary>Seconds from the view's completion until a close-up or panel opens or closes as <see cref="DoNextOnComplete"/> says.</summary>
    public float DelayTime;

    /// <summary>The object that is shown while the view is open.</summary>
    internal abstract Node? View { get; }

    /// <summary>Sets whether the button that opens the view can be used.</summary>
    public virtual void SetTriggerButtonState(bool value) => TriggerButton?.Interactable = value;
}
