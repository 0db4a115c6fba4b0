using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>For everything in a small game that can be touched: it grows a little under the pointer. Call <see cref="ShowLanded"/> when it comes to rest somewhere.</summary>
public sealed class TouchFeedback : Component, IPointerHover
{
    private const float HoverScale = 1.06f;

    private Vector2? _ownScale; // Its own, before it was hovered.

    public void OnPointerEnter(Finger finger) => Grow(HoverScale, 0.12f, Ease.OutBack);

    public void OnPointerLeave(Finger finger) => Grow(1, 0.12f, Ease.OutQuad);

    /// <summary>Squashes, and throws a little sand.</summary>
    public void ShowLanded()
    {
        Vector2 size = _ownScale ??= Node.Scale;
        Node.Scale = size * new Vector2(1.12f, 0.86f);
        Grow(1, 0.25f, Ease.OutBack);
        Scenes.Find<SmallGameFrame>(Node)?.ThrowSand(Node.ToScreen(Node.WorldPosition));
    }

    /// <summary>The touch was felt, but nothing comes of it now.</summary>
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

    private void Grow(float times, float seconds, Ease ease) => Node.ScaleTo((_ownScale ??= Node.Scale) * times, seconds, ease);
}
