using System.Numerics;

namespace Engine;

/// <summary>Clips everything within its object to the object's rectangle.</summary>
public sealed class Mask : Component
{
    /// <summary>Size of the rectangle in units, in place of the object's own. What lies inside it completely is then drawn without clipping.</summary>
    public Vector2? Frame { get; set; }
}

/// <summary>Draws its object, with all in it, as if there were no <see cref="Mask"/> around it.</summary>
public sealed class Unmasked : Component;
