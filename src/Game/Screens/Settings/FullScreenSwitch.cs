using Engine;

namespace Korb_Mirel;

/// <summary>Whether the game fills the screen. Keys and the desktop change that too, while this can be seen.</summary>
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
