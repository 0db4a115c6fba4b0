using Engine;

namespace Quor_Common;

/// <summary>
/// Put on the layer behind an open view. Reports taps beside the view by <see cref="OnTapped"/>, to which the scene mostly binds a press on the close button.
/// </summary>
public sealed class TapOutside : Component, IPointerClick, IPointerGround, ITouchable
{
    private double _shownAt;

    public SceneEvent OnTapped = new();

    /// <summary>False, so that neither a glow nor the cursor marks the layer as something to touch.</summary>
    public bool IsTouchable => false;

    public void OnPointerClick(Finger finger)
    {
        if (!finger.IsDragging && Time.RealNow >= _shownAt + LateTouches.ReactionSeconds) // An earlier tap was meant for something in the room.
            OnTapped.Raise();
    }

    protected override void Enabled() => _shownAt = Time.RealNow;
}
