using Engine;

namespace Quor_Common;

/// <summary>Using things up, and taking them away.</summary>
public partial class InventoryObjectManager
{
    /// <summary>The slots close up with a movement.</summary>
    public bool CanMoveSlot { get; set; } = true;
    public bool IsRemoving { get; set; }
    public InventoryObjectCollectable? RemovedInventoryObjectCollectable { get; set; }
    public InventoryObjects? RemovedInventoryObject { get; set; }
    public Queue<InventoryObjectCollectable> RemoveObjectQueue { get; } = [];

    /// <summary>Takes away the first piece of a kind that lies in the bar, or else one on its way there.</summary>
    public void RemoveInventoryObject([IdOf(typeof(InventoryObjects))] int inventoryID) => RemoveInventoryObject(inventoryID, false);

    public void RemoveInventoryObject(int inventoryID, bool CanMove)
    {
        List<InventoryObjectCollectable> pieces = FindInventoryObject(inventoryID)?.Collectables ?? [];
        RemoveInventoryObject(pieces.Find(piece => piece.InventoryItem?.IsInSlot == true) ?? pieces.Find(IsOnItsWay), CanMove);
    }

    public void RemoveInventoryObject(int inventoryID, int collectableID, bool CanMove) =>
        RemoveInventoryObject(FindInventoryObjectCollectable(inventoryID, collectableID), CanMove);

    public void RemoveInventoryObject(InventoryObjectCollectable? piece, bool CanMove)
    {
        if (piece == null || (!IsOnItsWay(piece) && FindInventoryObject(piece.InventoryObjectUniqueID) is not { IsInTray: true }))
            return;
        CanMoveSlot = CanMove;
        RemoveObjectQueue.Enqueue(piece);
        RemoveNext();
    }

    /// <summary>Told by the bar when a thing is gone from it.</summary>
    public void OnInventoryItemRemovedFromSlot()
    {
        RemovedInventoryObjectCollectable = null;
        RemovedInventoryObject = null;
        IsRemoving = false;
        if (!IsCollecting)
        {
            BaseLevelManager.SetInventoryCanvasState(false);
            BaseLevelManager.SetCanShowHint(true);
        }

        RemoveNext();
    }

    private void RemoveNext()
    {
        if (IsRemoving)
            return;
        if (!RemoveObjectQueue.TryPeek(out InventoryObjectCollectable? piece))
        {
            CanMoveSlot = true;
            return;
        }

        if (IsOnItsWay(piece))
            return; // This is asked again when it has arrived.
        RemoveObjectQueue.Dequeue();
        IsRemoving = true;
        BaseLevelManager.SetInventoryCanvasState(true);
        BaseLevelManager.SetCanShowHint(false);
        RemovedInventoryObjectCollectable = piece;
        RemovedInventoryObject = FindInventoryObject(piece.InventoryObjectUniqueID)!;
        InventoryManager.OnInventoryItemRemoved(RemovedInventoryObject.InventorySlot!, piece.InventoryItem!, CanMoveSlot);
    }

    private bool IsOnItsWay(InventoryObjectCollectable piece) => piece == SelectedInventoryObjectCollectable || CollectableObjectQueue.Contains(piece);

    private void OnCollectableDropped(InventoryObjectCollectable piece)
    {
        piece.ObjectLifeTime--;
        SaveManager.LevelData.JSONCollectableObjectLifeTime.Set(piece.InventoryObjectUniqueID, piece.UniqueID, piece.ObjectLifeTime);
        BaseLevelManager.Save();
    }

    /// <summary>It can be used again, so it comes back; behind whatever is on its way already.</summary>
    private void OnCollectableUsed(InventoryObjectCollectable piece)
    {
        piece.IsReturning = true;
        CollectableObjectQueue.Enqueue(piece);
        AddNextToTray();
    }
}
