using Engine;

namespace Quor_Common;

/// <summary>
/// One thing that the player can collect in a level. It belongs to a kind of thing (<see cref="InventoryObjects"/>); a level can have several things of a kind.
/// </summary>
public sealed class InventoryObjectCollectable
{
    /// <summary>Picture of the thing. If the scene doesn't set it, it is that of the kind.</summary>
    public Art? Sprite;
    public string Name = "";
    [Id]
    public int UniqueID = -1;

    /// <summary>Id of the thing's kind. Set when the level starts.</summary>
    public int InventoryObjectUniqueID = -1;

    /// <summary>Text key of the name that is shown when the thing is collected. If the scene doesn't set it, it is that of the thing's kind.</summary>
    [TextKey]
    public string LocalizationText = "";

    /// <summary>Whether the remark <see cref="OnendLocalizationText"/> is shown when the thing has arrived in the inventory.</summary>
    public bool HasEndText;
    [TextKey]
    public string OnendLocalizationText = "";

    /// <summary>The object in the scene that the player taps to collect the thing; null if only code hands it out.</summary>
    public Button? TriggerButton;

    /// <summary>How often the thing can still be used. Scenes must set it; at 0, it is used up.</summary>
    public int ObjectLifeTime = -1;

    /// <summary>Id of the close-up in which the player finds the thing; -1 if it lies elsewhere.</summary>
    [IdOf(typeof(ZoomShots))]
    public int ZoomShotIndex = -1;

    /// <summary>Id of the panel in which the player finds the thing; -1 if it lies elsewhere.</summary>
    [IdOf(typeof(InnerPanels))]
    public int InnerPanelIndex = -1;

    public bool CanClick;

    /// <summary>
    /// Whether the thing flies from its place in the scene to the middle of the screen when it is collected. False: it appears there at once, as it
    /// also does if its place can't be seen.
    /// </summary>
    public bool FromBG = true;

    /// <summary>
    /// Whether the player has collected the thing, even if it is used up by now. Set by the game; scenes only set it for things that the player has from the
    /// start.
    /// </summary>
    public bool IsCollected;

    /// <summary>Whether <see cref="InteractionState"/> is applied when the thing is collected.</summary>
    public bool IsChangeVisual;

    /// <summary>Objects that are hidden and shown when the thing is collected, if <see cref="IsChangeVisual"/> is set.</summary>
    public InteractionState InteractionState = new();
    public SceneEvent OnCollected = new();

    /// <summary>The picture of the thing on its way to the inventory and under the finger. Set when the level starts.</summary>
    public InventoryItem? InventoryItem { get; set; }

    // Called when the thing was used, and when it comes back into the inventory because it can be used again.
    public Action<InventoryObjectCollectable>? OnCollectableDropped;
    public Action<InventoryObjectCollectable>? OnCollectableUsed;

    /// <summary>Whether the thing is coming back, or came back, into the inventory after a use. It then isn't presented like a new one.</summary>
    internal bool IsReturning { get; set; }

    public void SetInventoryObjectState(bool value) => TriggerButton?.Node.IsOn = value;

    /// <summary>
    /// Marks the thing as collected, hides it in the scene, and applies <see cref="InteractionState"/> if <see cref="IsChangeVisual"/> is set. Doesn't put it
    /// into the inventory.
    /// </summary>
    internal void MarkCollected()
    {
        IsCollected = true;
        SetInventoryObjectState(false);
        if (IsChangeVisual)
            InteractionState.SetInteractionState();
    }
}
