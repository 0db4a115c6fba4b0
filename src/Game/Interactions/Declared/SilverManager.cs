using Engine;

namespace Quor_Common;

public partial class SilverManager : Component
{
    public void OnLevelRewarded() { }
}
