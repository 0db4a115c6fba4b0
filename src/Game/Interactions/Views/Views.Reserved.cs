namespace Quor_Common;

public abstract partial class PinchZoomView
{
    public void OnPinchZoomInProcess() => OnPinchZoom?.Invoke();
}

public sealed partial class QuorScrollRect
{
    public void HideHintGameObject() => BaseHintManager?.HideHintGameObject();
}
