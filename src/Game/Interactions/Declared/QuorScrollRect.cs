using Engine;

namespace Quor_Common;

public partial class QuorScrollRect : Component
{
    public event Action? OnPinchZoom;
    public void RevertPinchZoom() { }
}
