using Engine;

namespace Quor_Common;

/// <summary>
/// Put on the layer behind an open view. Reports taps beside the view by <see cref="OnTapped"/>, to which the scene mostly binds a press on the close button.
/// </summary>
public sealed class TapOutside : Component, IPointerClick, IPointerGround, ITouchable
{
    private const float OpeningSeconds = 0.4f; // A tap that comes so soon after the view has begun to open was meant for something in the room.

    private double _shownAt;

    public SceneEvent OnTapped = new();

    /// <summary>False, so that neither a glow nor the cursor marks the layer as something to touch.</summary>
    public bool IsTouchable => false;

    public void OnPointerClick(Finger finger)
    {
        if (!finger.IsDragging && Time.RealNow >= _shownAt + OpeningSeconds)
            OnTapped.Raise();
    }

    protected override void Enabled() => _shownAt = Time.RealNow;
}
