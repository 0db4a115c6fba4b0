using Engine;

namespace Quor_Common;

public partial class InventoryObjectManager : Component
{
    public BaseLevelManager? BaseLevelManager;
    public void SetUpInventoryObjectManager() { }
    public void LoadInventoryObjectSaveData() { }
}
