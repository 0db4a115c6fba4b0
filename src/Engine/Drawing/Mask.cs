using System.Numerics;

namespace Engine;

/// <summary>
/// Clips all objects within its own to its object's rectangle: nothing outside is seen or can be touched. On the object itself, only the components after the
/// mask are clipped.
/// </summary>
public sealed class Mask : Component
{
    /// <summary>
    /// Size of the rectangle in units; null for the object's own size. If it is set here, what lies completely inside is drawn without clipping, which is
    /// faster.
    /// </summary>
    public Vector2? Frame { get; set; }
}

/// <summary>Draws its object, with all in it, as if it lay in no <see cref="Mask"/>.</summary>
public sealed class Unmasked : Component;
