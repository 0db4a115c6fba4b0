using Engine;

namespace Quor_Common;

/// <summary>A kind of thing that the player can collect in a level, such as a key or a candle. Each kind has one slot in the inventory.</summary>
public sealed class InventoryObjects
{
    public Art? Sprite;
    [IdName]
    public string Name = "";
    [Id]
    public int UniqueID = -1;

    /// <summary>Text key of the name of this kind of thing, which is shown while its slot in the inventory is pressed.</summary>
    [TextKey]
    public string LocalizationText = "";

    /// <summary>How many things of this kind the player has collected, including those that are used up. Counted by the game.</summary>
    public int CurrentCount;

    /// <summary>How many things of this kind there are in the whole level. The scene must set it to the length of <see cref="Collectables"/>.</summary>
    public int TotalCount;

    public bool IsAllCollected;

    /// <summary>The single things of this kind.</summary>
    public List<InventoryObjectCollectable> Collectables = [];

    /// <summary>Whether a tap on the slot opens a panel, to read or look into the thing. Such a thing can't be dragged out of the inventory.</summary>
    public bool HasInnerPanel;

    /// <summary>Id of the panel that opens when the player taps on the slot with this kind of thing; -1 if there is none.</summary>
    [IdOf(typeof(InnerPanels))]
    public int InnerPanelIDToOpen = -1;

    /// <summary>Whether a sign on the slot tells the player that a tap opens a panel.</summary>
    public bool ShowInnerPanelIcon;

    public SceneEvent OnAllCollected = new();

    /// <summary>The kind's slot in the inventory. Set when the level starts.</summary>
    public InventorySlot? InventorySlot { get; set; }

    // Called by the slot: when it is tapped, when a thing has arrived in it, when it is pressed, and when it is released.
    public Action<InventoryObjects>? OnItemClicked;
    public Action? OnInventoryItemAddedToSlot;
    public Action<InventoryObjects>? OnInventoryItemHeld;
    public Action? OnInventoryItemReleased;

    /// <summary>Whether the kind's slot is in the inventory, because the player has such a thing or it is just flying there.</summary>
    internal bool IsInTray => InventorySlot is { CurrentSlotIndex: not -1 };

    internal InventoryObjectCollectable? Find(int uniqueID) => Collectables.Find(piece => piece.UniqueID == uniqueID);

    /// <summary>Counts one more thing as collected.</summary>
    /// <returns>Whether it was the last one of this kind.</returns>
    internal bool CountPiece()
    {
        CurrentCount++;
        return IsAllCollected = CurrentCount == TotalCount;
    }
}
