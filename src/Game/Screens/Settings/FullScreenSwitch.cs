using Engine;

namespace Korb_Mirel;

/// <summary>The switch for full screen. It also follows changes that keys and the desktop make.</summary>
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
