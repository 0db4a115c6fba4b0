using Engine;

namespace Quor_Common;

/// <summary>A kind of thing that can be picked up. Each kind has one slot in the bar.</summary>
public sealed class InventoryObjects
{
    public Art? Sprite;
    [IdName] public string Name = "";
    [Id] public int UniqueID = -1;

    /// <summary>Its name, shown while the slot is pressed.</summary>
    [TextKey] public string LocalizationText = "";

    /// <summary>Pieces found so far, used ones included.</summary>
    public int CurrentCount;

    /// <summary>Pieces in the whole level.</summary>
    public int TotalCount;

    public bool IsAllCollected;
    public List<InventoryObjectCollectable> Collectables = [];

    /// <summary>A tap on the slot opens a panel. Such a thing stays in the bar.</summary>
    public bool HasInnerPanel;
    [IdOf(typeof(InnerPanels))] public int InnerPanelIDToOpen = -1;
    public bool ShowInnerPanelIcon;

    public SceneEvent OnAllCollected = new();

    // Made by the bar, and told by it.
    public InventorySlot? InventorySlot { get; set; }
    public Action<InventoryObjects>? OnItemClicked;
    public Action? OnInventoryItemAddedToSlot;
    public Action<InventoryObjects>? OnInventoryItemHeld;
    public Action? OnInventoryItemReleased;

    /// <summary>At least one piece lies in the bar.</summary>
    internal bool IsInTray => InventorySlot is { CurrentSlotIndex: not -1 };

    internal InventoryObjectCollectable? Find(int uniqueID) => Collectables.Find(piece => piece.UniqueID == uniqueID);

    /// <returns>Whether it was the last piece.</returns>
    internal bool CountPiece()
    {
        CurrentCount++;
        return IsAllCollected = CurrentCount == TotalCount;
    }
}
