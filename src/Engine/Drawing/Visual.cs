using SkiaSharp;

namespace Engine;

/// <summary>Something that can be seen.</summary>
public abstract class Visual : Area
{
    /// <summary>Multiplied with what is drawn.</summary>
    public SKColor Colour { get; set; } = SKColors.White;

    /// <summary>Where it draws, in its own space, like <see cref="Area.Bounds"/>; null for anywhere, empty for nothing.</summary>
    protected internal virtual Box? DrawnBounds => null;

    /// <summary>Null if it may look different in each frame.</summary>
    internal virtual VisualState? State => null;

    internal Stander? Stander { get; set; }

    /// <summary>Draws itself in its own space: canvas units, y down, 0,0 is the object's position.</summary>
    /// <param name="alpha">0 to 1, of everything that it lies in; its own colour isn't in it.</param>
    protected internal abstract void Draw(SKCanvas canvas, float alpha);
}
