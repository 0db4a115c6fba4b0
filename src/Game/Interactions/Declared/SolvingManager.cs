using Engine;

namespace Quor_Common;

public partial class SolvingManager : Component
{
    public int SolvingUniqueID = -1;
    public ValueCountButton SolvingHintText = new(), SolvingSkipText = new();
    public Button? SkipButton;
    public void SolvingSkip() { }
}
