using System.Numerics;
using Engine;
using SkiaSharp;

namespace Workbench.Play;

/// <summary>Makes one large picture of several small ones, side by side, each with its name below.</summary>
internal static class ContactSheet
{
    private const int Columns = 6, Width = 480, Height = 270, Gap = 12, Line = 26;

    private static readonly Vector2 _smallestPage = new(6, 4); // In units. Smaller objects aren't rooms, close-ups or pages.

    /// <summary>Returns a picture of all rooms, close-ups, pages and dialogs of the present scene, even of those that are hidden.</summary>
    public static SKImage Of(ScriptedPlayer player) =>
        Of([.. player.App.Scenes.Active.Nodes.SelectMany(Pages).ToArray().Select(page => (Name(page), ObjectPictures.Take(player, page)))]);

    /// <summary>
    /// Returns a picture of the given pictures, each with its name below, and disposes these. A picture that is null leaves its place empty.
    /// </summary>
    public static SKImage Of(IReadOnlyList<(string Name, SKImage? Picture)> pictures)
    {
        int rows = (pictures.Count + Columns - 1) / Columns;
        using var surface = SKSurface.Create(new SKImageInfo((Columns * (Width + Gap)) + Gap, (rows * (Height + Line + Gap)) + Gap));
        surface.Canvas.Clear(new SKColor(0x30, 0x30, 0x30));
        using var font = new SKFont(SKTypeface.Default, 16);
        using var white = new SKPaint { Color = SKColors.White, IsAntialias = true };
        for (int i = 0; i < pictures.Count; i++)
        {
            var cell = SKRect.Create(Gap + (i % Columns * (Width + Gap)), Gap + (i / Columns * (Height + Line + Gap)), Width, Height);
            using SKImage? picture = pictures[i].Picture;
            if (picture != null)
                surface.Canvas.DrawImage(picture, cell.AspectFit(new SKSize(picture.Width, picture.Height)),
                    new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            surface.Canvas.DrawText(pictures[i].Name, cell.Left, cell.Bottom + 18, SKTextAlign.Left, font, white);
        }

        return surface.Snapshot();
    }

    /// <summary>The text below an object's picture: the path by which the command <c>picture</c> shows the object alone.</summary>
    private static string Name(Node node) => node.Parent == null ? node.Name : $"{node.Parent.Name}/{node.Name}";

    /// <summary>
    /// Finds objects that are at least as large as <see cref="_smallestPage"/>: this one, or those within it. Objects within a found one are left out, since
    /// its picture shows them.
    /// </summary>
    private static IEnumerable<Node> Pages(Node node)
    {
        Vector2 size = node.Get<Picture>() is { Touch: true } picture ? picture.Bounds.Size / Screen.CanvasPerUnit : default;
        return size.X >= _smallestPage.X && size.Y >= _smallestPage.Y ? [node] : node.Children.SelectMany(Pages);
    }
}
