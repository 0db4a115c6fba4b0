using System.Numerics;

namespace Engine;

/// <summary>Shows what lies within it only inside its own rectangle.</summary>
public sealed class Mask : Component
{
    /// <summary>The rectangle's size, if its object has none. What lies inside it is then drawn as if there were no mask.</summary>
    public Vector2? Frame { get; set; }
}

/// <summary>Is seen beyond every <see cref="Mask"/> that it lies in.</summary>
public sealed class Unmasked : Component;
