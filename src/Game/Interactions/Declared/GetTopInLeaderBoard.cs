using Engine;

namespace Korb_Mirel;

public partial class GetTopInLeaderBoard : Component
{
    public void Loadtop3Player() { }
}
