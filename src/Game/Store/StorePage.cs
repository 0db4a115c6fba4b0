using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The store, over a level or the menu. It opens on the page that <see cref="UtilityData.StorePageID"/> names.</summary>
public sealed partial class StorePage : Component
{
    /// <summary>What held still behind it goes on.</summary>
    public Action? OnStoreClosed;

    public void OpenStorePage() => Node.Show();

    public void CloseStorePage()
    {
        Node.Hide();
        OnStoreClosed?.Invoke();
    }

    protected override void Enabled() => UtilityData.storePageOpen = true;

    protected override void Disabled() => UtilityData.storePageOpen = false;
}
