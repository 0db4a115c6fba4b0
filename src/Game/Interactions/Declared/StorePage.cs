using Engine;

namespace Korb_Mirel;

public partial class StorePage : Component
{
    public Action? OnStoreClosed;

    public void OpenStorePage() => Node.Show();
}
