using Engine;

namespace Korb_Mirel;

/// <summary>Keeps its object for players who have finished so many levels: newcomers find only what is of use to them. Afterwards, it may go again.</summary>
public sealed class SinceLevel : Component
{
    public int First = 1, Last = int.MaxValue;

    protected override void Created()
    {
        int finished = DataManager.Instance.GetTotalLevelsCompleted();
        if (finished < First || finished > Last)
            Node.Hide();
    }
}
