namespace Quor_Common;

// Saves and restores which things were collected, and how often they can still be used.
public partial class InventoryObjectManager
{
    private bool _isRestored;

    public void LoadInventoryObjectSaveData()
    {
        if (_isRestored)
            return; // The level was only hidden and shown again, so nothing was lost.
        _isRestored = true;

        foreach (JSONIntKeyJSONListValue entry in SaveManager.LevelData.JSONCollectableObjectLifeTime)
        {
            foreach (JSONIntKeyIntValue uses in entry.listValues)
                FindInventoryObjectCollectable(entry.key, uses.key)?.ObjectLifeTime = uses.value;
        }

        foreach (JSONIntKeyListValue entry in SaveManager.LevelData.JSONCollectedInventoryID)
        {
            if (FindInventoryObject(entry.key) is { } kind)
                Restore(kind, entry.values);
        }
    }

    private void Restore(InventoryObjects kind, List<int> collected)
    {
        foreach (int id in collected)
        {
            if (kind.Find(id) is not { } piece)
                continue;
            piece.MarkCollected();
            CountInView(piece, false);
            kind.CountPiece();
            if (piece.ObjectLifeTime >= 1)
                kind.InventorySlot!.AddInventoryItemToQueue(piece.InventoryItem!);
        }

        if (kind.InventorySlot!.CurrentCount > 0)
            InventoryManager.LoadInventoryManagerSavedData(kind.InventorySlot);
    }

    private void SaveCollected(InventoryObjectCollectable piece)
    {
        if (SaveManager.LevelData.JSONCollectedInventoryID.AddOnce(piece.InventoryObjectUniqueID, piece.UniqueID))
            BaseLevelManager.Save();
    }
}
