using Engine;

namespace Korb_Mirel;

/// <summary>
/// The switch with which the player allows the game to keep statistics about what they do. It is off at first. Several pages have it, and all show the same
/// state.
/// </summary>
public sealed class AnalyticsSwitch : Component
{
    public Toggle? Switch;

    private static DataManager Hub => DataManager.Instance;

    public void SetAllowed(bool isAllowed)
    {
        Hub.gameData.MayCount = isAllowed;
        Hub.SaveGameData();
    }

    protected override void Enabled() => Switch?.SetQuietly(Hub.gameData.MayCount);
}
