using Engine;

namespace Quor_Common;

public partial class BaseHiddenObjectManager : Component
{
    public BaseLevelManager? BaseLevelManager;
}
