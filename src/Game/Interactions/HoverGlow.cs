using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// Shows a glow on the object under the pointer if the player can do something with it. It is for objects that are drawn as parts of a room's
/// or close-up's picture; buttons that light up by themselves are left out.
/// </summary>
public sealed class HoverGlow : Component
{
    private const float FadeSeconds = 0.2f;
    private const float GlowScale = 1.4f; // Size of the glow, relative to the object. It is larger because its edge is soft.
    private const float MaxGlowSize = 4; // In units. On objects larger than that, the glow follows the pointer.
    private const float PartInside = 0.3f; // Sets how near its middle can come to a large object's edge.
    private const float MaxObjectArea = 120; // In square units. Larger objects, such as the sky, get no glow.

    private Node? _glowing;

    /// <summary>The glow. It is shown as long as the pointer stays on the object.</summary>
    public Node Light = null!;

    /// <summary>A short flash when the glow appears. Its own animator hides it again.</summary>
    public Node Glint = null!;

    protected override void EachFrameLate()
    {
        Node? over = App.Pointer.Hovered is { } hovered && NeedsGlow(hovered) ? hovered : null;
        if (over != null)
            PlaceGlow(over); // In every frame, because the object and the room can move.
        if (over == _glowing)
            return;
        _glowing = over;
        Light.StopTweens();
        Glint.Hide();
        if (over == null)
        {
            Light.FadeTo(0, FadeSeconds).Then(Light.Hide);
            return;
        }

        Light.Alpha = 0;
        Light.Show();
        Light.FadeTo(1, FadeSeconds);
        Glint.Show();
    }

    private void PlaceGlow(Node thing)
    {
        Box box = thing.Get<Area>()!.Bounds;
        Vector2 size = box.Size / Screen.CanvasPerUnit, centre = Box.ToUnits(box.Centre);
        Vector2 spot = Vector2.Min(size * GlowScale, new Vector2(MaxGlowSize));
        // How far the glow may move away from the middle: not at all on small objects, nearly to the edge of large ones.
        Vector2 free = Vector2.Min(size - spot / GlowScale, (size - spot * PartInside) / 2);
        Light.Size = spot;
        Vector2 pointed = App.Pointer.Position is { } at ? thing.FromScreenToLocal(at) - centre : default;
        Light.WorldPosition = Glint.WorldPosition = thing.ToWorld(centre + Vector2.Clamp(pointed, -free, free));
    }

    private static bool NeedsGlow(Node node) => node.Get<Area>() is { } area
        && area.Bounds.Width * area.Bounds.Height < MaxObjectArea * Screen.CanvasPerUnit * Screen.CanvasPerUnit
        && (node.Get<Button>() is { } button ? !button.IsLitByPointer : node.Get<AnimationController>() != null);
}
