using Engine;

namespace Korb_Mirel;

/// <summary>Shows something of the player's records for as long as it can be seen, and again whenever they change.</summary>
public abstract class HubView : Component
{
    protected static DataManager Hub => DataManager.Instance;

    protected abstract void Draw();

    protected override void Enabled()
    {
        if (!Hub.Exists())
            return;
        Hub.OnUIUpdate += Draw;
        Draw();
    }

    protected override void Disabled()
    {
        if (Hub.Exists())
            Hub.OnUIUpdate -= Draw;
    }
}
