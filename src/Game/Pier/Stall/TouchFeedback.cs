using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>
/// Lets a thing in a small game grow a little under the pointer, to show that it can be touched. Games call its other effects, such as
/// <see cref="ShowLanded"/>.
/// </summary>
public sealed class TouchFeedback : Component, IPointerHover
{
    private const float HoverScale = 1.06f;

    private Vector2? _ownScale; // Scale of the thing without effects. Null until the first one.

    public void OnPointerEnter(Finger finger) => Grow(HoverScale, 0.12f, Ease.OutBack);

    public void OnPointerLeave(Finger finger) => Grow(1, 0.12f, Ease.OutQuad);

    /// <summary>Squashes the thing for a moment, with a little sand. For things that have come to rest.</summary>
    public void ShowLanded()
    {
        Vector2 size = _ownScale ??= Node.Scale;
        Node.Scale = size * new Vector2(1.12f, 0.86f);
        Grow(1, 0.25f, Ease.OutBack);
        Scenes.Find<SmallGameFrame>(Node)?.ThrowSand(Node.ToScreen(Node.WorldPosition));
    }

    /// <summary>Lets the thing shrink for a moment, to show that a touch was noticed but does nothing now.</summary>
    public void ShowRefused()
    {
        Node.Scale = (_ownScale ??= Node.Scale) * 0.93f;
        Grow(1, 0.2f, Ease.OutBack);
    }

    protected override void Disabled()
    {
        if (_ownScale is { } size)
            Node.Scale = size;
    }

    /// <param name="times">Factor of the thing's own scale.</param>
    private void Grow(float times, float seconds, Ease ease) => Node.ScaleTo((_ownScale ??= Node.Scale) * times, seconds, ease);
}
