using Engine;

namespace Korb_Mirel;

/// <summary>
/// Base class of components that show something of the player's records, such as their coins. <see cref="Draw"/> is called when the object appears, and at each
/// <see cref="DataManager.InvokeUIUpdate"/> while it is shown.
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
