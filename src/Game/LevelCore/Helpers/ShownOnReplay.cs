using Engine;
using Korb_Mirel;
using Zeph;

namespace Quor_Common;

/// <summary>
/// Shows its object only if the player has completed this level before, and not in a friend's challenge. For limits such as a clock, which new players don't
/// need.
/// </summary>
public sealed class ShownOnReplay : Component
{
    protected override void Created() =>
        Node.IsOn = !CurrentActiveChallenge.IsInChallenge && UtilityClass.GetBestTimeCompletion(DataManager.Instance.gameData.CurrentLevel) > 0;
}
