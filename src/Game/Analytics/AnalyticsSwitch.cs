using Engine;

namespace Korb_Mirel;

/// <summary>The one question about privacy: may the game write down what the player does? Off until the player says otherwise, on any page that asks.</summary>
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
