using Engine;

namespace Korb_Mirel;

/// <summary>
/// Switch in the settings that lets the game fill the screen. If the player does that in another way, such as with a key, the switch changes, too.
/// </summary>
public sealed class FullScreenSwitch : Component
{
    public Toggle? Switch;

    public void Choose(bool isOn) => App.IsFullScreen = isOn;

    protected override void Enabled() => Follow();

    protected override void EachFrame() => Follow();

    private void Follow()
    {
        if (Switch != null && Switch.On != App.IsFullScreen)
            Switch.SetQuietly(App.IsFullScreen);
    }
}
