using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>Lights up what the pointer could touch in a room, for things that are painted there and can't light up by themselves.</summary>
public sealed class HoverGlow : Component
{
    private const float FadeSeconds = 0.2f;
    private const float GlowScale = 1.4f, MaxGlowSize = 4; // The light is soft at its edge; on large things it is a spot under the pointer.
    private const float MaxObjectArea = 120; // Square units. What fills so much is no thing, but the sky or the night.

    private Node? _glowing;

    /// <summary>Stays while the pointer does.</summary>
    public Node Light = null!;

    /// <summary>Flashes up once; its animator hides it.</summary>
    public Node Glint = null!;

    protected override void EachFrameLate()
    {
        Node? over = App.Pointer.Hovered is { } hovered && NeedsGlow(hovered) ? hovered : null;
        if (over != null)
            PlaceGlow(over); // It may move, and so may the room.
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
        Vector2 size = box.Size / Screen.CanvasPerUnit, centre = box.Centre / Screen.CanvasPerUnit * new Vector2(1, -1);
        Vector2 spot = Vector2.Min(size * GlowScale, new Vector2(MaxGlowSize)), free = (size - spot / GlowScale) / 2;
        Light.Size = spot;
        Vector2 pointed = App.Pointer.Position is { } at ? thing.FromWorld(thing.FromScreen(at)) - centre : default;
        Light.WorldPosition = Glint.WorldPosition = thing.ToWorld(centre + Vector2.Clamp(pointed, -free, free));
    }

    private static bool NeedsGlow(Node node) => node.Get<Area>() is { } area
        && area.Bounds.Width * area.Bounds.Height < MaxObjectArea * Screen.CanvasPerUnit * Screen.CanvasPerUnit
        && (node.Get<Button>() is { } button ? !button.IsLitByPointer : node.Get<AnimationController>() != null);
}
