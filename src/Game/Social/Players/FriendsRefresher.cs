using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>
/// Loads the player's friends again every few seconds while its object is shown, because one may have changed their name or avatar, or ended the friendship. The
/// page itself shows them at <see cref="DataManager.FriendsLoaded"/>.
/// </summary>
public sealed class FriendsRefresher : Component
{
    private const float Seconds = 5;

    protected override void Enabled() => Every(Seconds, Seconds, Load);

    protected override void Disabled() => CancelCalls();

    private static void Load()
    {
        if (DataManager.Instance.Harbour.State != HarbourState.Away)
            _ = DataManager.Instance.CheckQuorUserProfile();
    }
}
