using Engine;

namespace Quor_Common;

public partial class HiddenGameManager : Component
{
    public int HiddenGameUniqueID = -1;
    public ValueCountButton HiddenGameHintText = new(), HiddenGameSkipText = new();
    public Button? SkipButton;
    public BaseHiddenGameHintManager? BaseHiddenGameHintManager;
    public void HiddenGameSkip() { }
}
