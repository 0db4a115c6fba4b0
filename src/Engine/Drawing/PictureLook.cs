using SkiaSharp;

namespace Engine;

/// <summary>How a widget changes its picture for a while, for example while the pointer is over the widget.</summary>
/// <param name="Art">Shown in place of the picture's own; null to keep that.</param>
/// <param name="Tint">Multiplied with the picture's colour.</param>
/// <param name="Light">Added to all colours: 0 changes nothing, 1 makes them white.</param>
internal readonly record struct PictureLook(Art? Art, SKColor Tint, float Light)
{
    public static readonly PictureLook Plain = new(null, SKColors.White, 0);

    /// <summary>Filter that draws a picture in this colour with this look; null if no filter is needed.</summary>
    public SKColorFilter? Filter(SKColor colour)
    {
        var all = new SKColor(Multiply(colour.Red, Tint.Red), Multiply(colour.Green, Tint.Green), Multiply(colour.Blue, Tint.Blue));
        if (Light == 0)
            return all == SKColors.White ? null : SKColorFilter.CreateBlendMode(all, SKBlendMode.Modulate);
        byte light = (byte)(Light * 255);
        return SKColorFilter.CreateLighting(all, new SKColor(light, light, light));
    }

    private static byte Multiply(byte a, byte b) => (byte)(a * b / 255);
}
