using SkiaSharp;

namespace Engine;

/// <summary>How pictures are made smaller. Without mipmaps their stipple flickers.</summary>
internal static class Sampling
{
    private static readonly SKSamplingOptions _onCard = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>
    /// Between two mipmaps is forty times slower in memory, and there the larger one is taken, which is as sharp.
    /// An OpenGL without a card takes nearly twice as long.
    /// </summary>
    private static readonly SKSamplingOptions _byProcessor = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    /// <summary>For what gets much smaller in one direction only: mipmaps would blur it in the other one too.</summary>
    public static readonly SKSamplingOptions Squeezed = new(SKFilterMode.Linear);

    /// <summary>Whether OpenGL has a card to draw with; the window finds out.</summary>
    public static bool HasCard { get; set; } = true;

    public static SKSamplingOptions For(SKCanvas canvas) => canvas.Context != null && HasCard ? _onCard : _byProcessor;
}
