using Engine;

namespace Korb_Mirel;

/// <summary>
/// Hides its object unless the player has finished between <see cref="First"/> and <see cref="Last"/> levels. Decided once, when the scene begins.
/// </summary>
public sealed class ShownByProgress : Component
{
    public int First = 1, Last = int.MaxValue;

    protected override void Created()
    {
        int finished = DataManager.Instance.GetTotalLevelsCompleted();
        if (finished < First || finished > Last)
            Node.Hide();
    }
}
