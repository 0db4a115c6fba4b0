using Engine;

namespace Quor_Common;

public partial class BaseHiddenGameHintManager : Component
{
    public void OnHint() { }
}
