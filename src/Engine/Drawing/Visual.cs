using SkiaSharp;

namespace Engine;

/// <summary>A component that draws something.</summary>
public abstract class Visual : Area
{
    /// <summary>Multiplied with the colours of what is drawn; white changes nothing.</summary>
    public SKColor Colour { get; set; } = SKColors.White;

    /// <summary>The rectangle in which the component draws, in canvas units like <see cref="Area.Bounds"/>. Null: anywhere. Empty: it draws nothing.</summary>
    protected internal virtual Box? DrawnBounds => null;

    /// <summary>
    /// All that the component's looks depend on, besides its place. While this stays equal, the component may be kept as a picture and not drawn again. Null if
    /// it may look different in each frame.
    /// </summary>
    internal virtual VisualState? State => null;

    internal StillnessTracker? Stillness { get; set; }

    /// <summary>Draws the component in canvas units, of which 64 make a unit of the world: 0,0 is the object's position, and y goes down.</summary>
    /// <param name="alpha">Opacity of the object and all that it lies in, from 0 to 1. <see cref="Colour"/> isn't included.</param>
    protected internal abstract void Draw(SKCanvas canvas, float alpha);
}
