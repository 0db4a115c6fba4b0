using Engine;

namespace Quor_Common;

public partial class InventoryManager : Component
{

}
