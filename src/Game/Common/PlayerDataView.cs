using Engine;

namespace Korb_Mirel;

/// <summary>
/// Base of components that show something of the player's records. <see cref="Draw"/> is called when the object is shown, and whenever the records change.
/// </summary>
public abstract class PlayerDataView : Component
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
