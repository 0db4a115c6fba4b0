using System.Numerics;

namespace Engine;

/// <summary>Clips everything within its object to the object's rectangle.</summary>
public sealed class Mask : Component
{
    /// <summary>
    /// Size of the rectangle in units, in place of the object's own. Objects that lie completely inside such a frame are drawn without clipping, which is
    /// faster.
    /// </summary>
    public Vector2? Frame { get; set; }
}

/// <summary>Draws its object, with all in it, as if it lay in no <see cref="Mask"/>.</summary>
public sealed class Unmasked : Component;
