using Engine;

namespace Korb_Mirel;

/// <summary>
/// Hides its object if the player has completed fewer than <see cref="First"/> or more than <see cref="Last"/> levels in the whole game. Checked only once,
/// when the scene is loaded.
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
