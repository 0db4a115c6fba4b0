using System.Numerics;

namespace Engine;

/// <summary>
/// Clips everything that lies in its object to the object's rectangle: nothing outside is seen or can be touched, unless it is <see cref="Unmasked"/>. Of the
/// object's own components, only those after the mask are clipped.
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
