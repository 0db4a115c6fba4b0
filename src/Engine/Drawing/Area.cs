using System.Numerics;

namespace Engine;

/// <summary>
/// A component that covers a part of the screen, where the pointer can touch it, unless <see cref="Touch"/> is false. If its object doesn't handle a touch, the
/// touch goes to the nearest parent that does, but never to objects behind it.
/// </summary>
public abstract class Area : Component
{
    /// <summary>Whether the pointer can touch the component. If not, touches go to what lies behind it, as with a glow or a shadow.</summary>
    public bool Touch { get; set; } = true;

    /// <summary>
    /// The component's rectangle in its object's own space: 0,0 is the object's position, and y goes down. In canvas units, of which 64 make a unit of the
    /// world.
    /// </summary>
    public virtual Box Bounds => BoxOf(Node.Size ?? Vector2.Zero);

    /// <summary>The middle of <see cref="Bounds"/> in the world, which may be far from the object's position.</summary>
    public Vector2 Middle => Node.ToWorld(Box.ToUnits(Bounds.Centre));

    /// <summary>Whether the component can be touched at this point, which is in canvas units like <see cref="Bounds"/>.</summary>
    public virtual bool Contains(Vector2 point) => Bounds.Contains(point);

    protected Box BoxOf(Vector2 size) => Box.Around(size * Screen.CanvasPerUnit, Node.Pivot);
}
