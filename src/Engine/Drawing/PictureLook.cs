using SkiaSharp;

namespace Engine;

/// <summary>A passing change of how a picture looks.</summary>
/// <param name="Art">Shown in place of its own; null for its own.</param>
/// <param name="Tint">Multiplied with its colour.</param>
/// <param name="Light">Added to every colour; 0 for none, 1 for white.</param>
internal readonly record struct PictureLook(Art? Art, SKColor Tint, float Light)
{
    public static readonly PictureLook Plain = new(null, SKColors.White, 0);

    public SKColorFilter? Filter(SKColor colour)
    {
        var all = new SKColor(Times(colour.Red, Tint.Red), Times(colour.Green, Tint.Green), Times(colour.Blue, Tint.Blue));
        if (Light == 0)
            return all == SKColors.White ? null : SKColorFilter.CreateBlendMode(all, SKBlendMode.Modulate);
        byte light = (byte)(Light * 255);
        return SKColorFilter.CreateLighting(all, new SKColor(light, light, light));
    }

    private static byte Times(byte a, byte b) => (byte)(a * b / 255);
}
