using System.Globalization;
using System.Xml.Linq;
using ArtKit;
using SkiaSharp;

namespace Workbench;

/// <summary>The command <c>draw</c>: draws one SVG file into an image file.</summary>
internal static class DrawCommand
{
    private const string Usage = """
        workbench draw IN.svg OUT.png WIDTH
            --mood night         another light
            --show "sad wave"    another mood or pose
            --crop X,Y,W,H       only this part of the picture
            --shrink 2           drawn twice as large first
        """;

    public static int Run(string[] args)
    {
        if (args.Length < 3 || !int.TryParse(args[2], CultureInfo.InvariantCulture, out int width))
            throw new AuthorException(Usage);

        try
        {
            XDocument svg = SvgLoader.Load(args[0], Option("--mood"), Option("--show"));
            using SKBitmap picture = Option("--crop") is { } crop ? Crop(svg, width, crop)
                : Option("--shrink") is { } times ? Shrink(svg, width, int.Parse(times, CultureInfo.InvariantCulture))
                : Picture.Draw(svg, width);
            picture.Save(args[1]);
            return 0;
        }
        catch (Exception e) when (Faults.IsAuthors(e))
        {
            throw new AuthorException($"{args[0]}: {e.Message}");
        }

        string? Option(string name) => Array.IndexOf(args, name) is >= 0 and int i && i + 1 < args.Length ? args[i + 1] : null;
    }

    private static SKBitmap Crop(XDocument svg, int width, string crop)
    {
        float[] part = [.. crop.Split(',').Select(number => float.Parse(number, CultureInfo.InvariantCulture))];
        float scale = width / part[2];
        var view = SKRectI.Create((int)(part[0] * scale), (int)(part[1] * scale), width, (int)(part[3] * scale));
        return Picture.Draw(svg, (int)(Picture.Size(svg).Width * scale), view);
    }

    /// <summary>
    /// Draws a picture several times as large, and reduces it to the wanted width. This makes the dots of its shadows as fine as they look in the game.
    /// </summary>
    /// <param name="width">Width of the result, in pixels.</param>
    /// <param name="times">How many times as large the picture is drawn at first.</param>
    internal static SKBitmap Shrink(XDocument svg, int width, int times)
    {
        using SKBitmap large = Picture.Draw(svg, width * times);
        return large.Resize(new SKSizeI(width, large.Height / times), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }
}
