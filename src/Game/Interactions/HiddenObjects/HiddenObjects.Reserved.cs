using Engine;

namespace Quor_Common;

public sealed partial class BaseHiddenGameHintManager
{
    public Node? HiddenGameCamera;
}
