using Engine;

namespace Quor_Common;

// Counts how often things are used, and takes them out of the inventory.
public partial class InventoryObjectManager
{
    /// <summary>
    /// Whether slots glide when one before them has become empty and they move up. If not, they move at once. Set by each call that removes a thing.
    /// </summary>
    public bool CanMoveSlot { get; set; } = true;

    // The thing that is being taken out of the inventory, and its kind; null while there is none.
    public bool IsRemoving { get; set; }
    public InventoryObjectCollectable? RemovedInventoryObjectCollectable { get; set; }
    public InventoryObjects? RemovedInventoryObject { get; set; }

    /// <summary>
    /// Things that <c>RemoveInventoryObject</c> takes out of the inventory, one after the other. One that is still flying there must arrive first.
    /// </summary>
    public Queue<InventoryObjectCollectable> RemoveObjectQueue { get; } = [];

    /// <summary>
    /// Takes away one thing of a kind: the first that lies in the inventory, or else one that is on its way there. Does nothing if there is none.
    /// </summary>
    public void RemoveInventoryObject([IdOf(typeof(InventoryObjects))] int inventoryID) => RemoveInventoryObject(inventoryID, false);

    public void RemoveInventoryObject(int inventoryID, bool CanMove)
    {
        List<InventoryObjectCollectable> pieces = FindInventoryObject(inventoryID)?.Collectables ?? [];
        RemoveInventoryObject(pieces.Find(piece => piece.InventoryItem?.IsInSlot == true) ?? pieces.Find(IsOnItsWay), CanMove);
    }

    /// <summary>Takes away a thing that is in the inventory or on its way there.</summary>
    /// <param name="inventoryID">Id of the kind of thing.</param>
    /// <param name="collectableID">Id of the single thing within its kind, counted from 0.</param>
    /// <param name="CanMove">Whether the slots behind an emptied one move up with an animation, not at once.</param>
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

    /// <summary>
    /// Called by the inventory when a thing has been taken out of it. Allows hints again, unless another thing is on its way there, and takes out the next
    /// thing in <see cref="RemoveObjectQueue"/>.
    /// </summary>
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
            return; // RemoveNext is called again when the thing has arrived.
        RemoveObjectQueue.Dequeue();
        IsRemoving = true;
        BaseLevelManager.SetInventoryCanvasState(true);
        BaseLevelManager.SetCanShowHint(false);
        RemovedInventoryObjectCollectable = piece;
        RemovedInventoryObject = FindInventoryObject(piece.InventoryObjectUniqueID)!;
        InventoryManager.OnInventoryItemRemoved(RemovedInventoryObject.InventorySlot!, piece.InventoryItem!, CanMoveSlot);
    }

    private bool IsOnItsWay(InventoryObjectCollectable piece) => piece == SelectedInventoryObjectCollectable || CollectableObjectQueue.Contains(piece);

    /// <summary>Saves that a thing can be used one time less. Called when an object has accepted it, or the level's script takes it away.</summary>
    private void OnCollectableDropped(InventoryObjectCollectable piece)
    {
        piece.ObjectLifeTime--;
        SaveManager.LevelData.JSONCollectableObjectLifeTime.Set(piece.InventoryObjectUniqueID, piece.UniqueID, piece.ObjectLifeTime);
        BaseLevelManager.Save();
    }

    /// <summary>
    /// Brings a thing back into the inventory when the step for which it was used has ended. Only called if the thing can be used again. Things that are on
    /// their way there arrive first.
    /// </summary>
    private void OnCollectableUsed(InventoryObjectCollectable piece)
    {
        piece.IsReturning = true;
        CollectableObjectQueue.Enqueue(piece);
        AddNextToTray();
    }
}
