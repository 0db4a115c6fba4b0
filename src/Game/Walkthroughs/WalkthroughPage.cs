using System.Net;
using System.Numerics;
using System.Text;
using Engine;
using SkiaSharp;

namespace Game.Walkthroughs;

/// <summary>
/// A walkthrough: an HTML page with a picture for each step of a level, in which a mark shows where to touch next. It has no words, so that it needs no
/// translation, and contains its pictures.
/// </summary>
/// <param name="title">The page's heading: the level's number.</param>
internal sealed class WalkthroughPage(string title)
{
    private const float Scale = 0.5f, SamePlace = 0.3f;
    private const int Quality = 70;

    private readonly List<(byte[] Picture, int Times)> _pictures = [];
    private (Vector2 From, Vector2 To) _last = (new(99), new(99));

    /// <summary>
    /// Adds a picture of the game's present screen, with a mark. If the touch is the same as the one before, only raises the number below the last picture.
    /// </summary>
    /// <param name="from">Where the player touches, in world units from the middle of the screen, to the right and up.</param>
    /// <param name="to">Where the player drags something; the same as <paramref name="from"/> for a tap.</param>
    public void Add(App app, Vector2 from, Vector2 to)
    {
        if (Vector2.Distance(from, _last.From) + Vector2.Distance(to, _last.To) < SamePlace)
        {
            _pictures[^1] = (_pictures[^1].Picture, _pictures[^1].Times + 1);
            return;
        }

        _last = (from, to);
        using SKImage screen = app.TakeScreenshot(Scale);
        using var surface = SKSurface.Create(new SKImageInfo(screen.Width, screen.Height));
        surface.Canvas.DrawImage(screen, 0, 0, SKSamplingOptions.Default);
        Mark(surface.Canvas, Place(from), Place(to));
        using SKImage marked = surface.Snapshot();
        using SKData data = marked.Encode(SKEncodedImageFormat.Webp, Quality);
        _pictures.Add((data.ToArray(), 1));

        SKPoint Place(Vector2 at) => new((screen.Width / 2f) + (at.X * Screen.CanvasPerUnit * Scale), (screen.Height / 2f) - (at.Y * Screen.CanvasPerUnit * Scale));
    }

    public string ToHtml()
    {
        var page = new StringBuilder($$"""
            <!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>{{WebUtility.HtmlEncode(title)}}</title>
            <style>
            body { margin: 0; padding: 2rem; background: #1c1430; color: #fbeccb; font: 1.2rem serif; text-align: center }
            h1 { color: #ffc268 }
            main { display: grid; grid-template-columns: repeat(auto-fill, minmax(20rem, 1fr)); gap: 1.5rem }
            figure { margin: 0 } img { width: 100%; border-radius: .6rem; border: 2px solid #d8a040; box-sizing: border-box }
            </style>
            <h1>{{WebUtility.HtmlEncode(title)}}</h1><main>
            """);
        for (int i = 0; i < _pictures.Count; i++)
        {
            (byte[] picture, int times) = _pictures[i];
            page.Append($"\n<figure><img loading=\"lazy\" alt=\"{i + 1}\" src=\"data:image/webp;base64,{Convert.ToBase64String(picture)}\"><figcaption>{i + 1}{(times > 1 ? $" · {times} ×" : "")}</figcaption></figure>");
        }

        return page.Append("\n</main>\n").ToString();
    }

    /// <summary>
    /// Draws the mark: a circle for a tap, whose two points are the same, or a line with a circle at its end for a drag. Points are in pixels of the picture.
    /// </summary>
    private static void Mark(SKCanvas canvas, SKPoint from, SKPoint to)
    {
        const float Radius = 22;
        foreach ((SKColor colour, float width) in ((SKColor, float)[])[(new(0x1c, 0x14, 0x30), 9), (new(0xff, 0xc2, 0x68), 5)])
        {
            using var paint = new SKPaint { Color = colour, StrokeWidth = width, IsStroke = true, IsAntialias = true, StrokeCap = SKStrokeCap.Round };
            if (from != to)
            {
                canvas.DrawLine(from, to, paint);
                canvas.DrawCircle(from, 5, paint);
            }

            canvas.DrawCircle(to, Radius, paint);
        }
    }
}
