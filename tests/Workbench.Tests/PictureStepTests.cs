using Engine;
using SkiaSharp;
using Workbench.Build;

namespace Workbench.Tests;

public sealed class PictureStepTests : IDisposable
{
    private readonly ProjectFolder _project = new(Directory.CreateTempSubdirectory("project").FullName);

    public PictureStepTests()
    {
        Directory.CreateDirectory(Path.Combine(_project.Root, "src", "ArtKit"));
        _project.Write("art/palette.txt", "brass #d8a040");
        _project.Write("art/shared/box.svg", """<svg xmlns="http://www.w3.org/2000/svg"><rect width="20" height="20" fill="#ff0000"/></svg>""");
        _project.Write("levels/5/room.svg", Svg("0 0 200 100", """
            <rect width="200" height="100" fill="#0000ff"/>
            <g id="part-box" transform="translate(140 10)"><include href="/shared/box.svg"/></g>
            """));
        _project.Write("art/ui/button.svg", Svg("""0 0 96 48" data-slice="20 0 20 0""", """<rect width="96" height="48" fill="$brass"/>"""));
    }

    public void Dispose() => Directory.Delete(_project.Root, true);

    [Fact]
    public void Built_pictures_and_their_parts_are_found_by_the_game_at_their_places()
    {
        Assert.Equal(2, Build().Made);
        var assets = new Assets();
        assets.Mount(new AssetFolder(Path.Combine(_project.Built, "5")));
        assets.Mount(new AssetFolder(Path.Combine(_project.Built, Bundle.Common)));

        Art room = assets.Art("5/room"), box = assets.Art("5/room/box"), button = assets.Art("ui/button");
        Assert.Equal(new SKRectI(20, 0, 20, 0), button.Slice);
        Assert.Equal(new System.Numerics.Vector2(1, 0.5f), button.Size);

        using var screen = new SKBitmap(200, 100);
        using (var canvas = new SKCanvas(screen))
        {
            canvas.DrawImage(room.Image, 0, 0, SKSamplingOptions.Default);
            Assert.Equal(new SKColor(0, 0, 255), screen.GetPixel(150, 20));
            float x = 100 + (box.Place!.Value.X * 128), y = 50 - (box.Place.Value.Y * 128);
            canvas.DrawImage(box.Image, x - (box.Image.Width / 2f), y - (box.Image.Height / 2f), SKSamplingOptions.Default);
        }

        Assert.Equal(new SKColor(255, 0, 0), screen.GetPixel(141, 11));
        Assert.Equal(new SKColor(255, 0, 0), screen.GetPixel(158, 28));
        Assert.Equal(new SKColor(0, 0, 255), screen.GetPixel(162, 20));
    }

    [Fact]
    public void Only_pictures_that_have_changed_are_drawn_again()
    {
        Build();
        Assert.Equal(0, Build().Made);
        new PictureStep().Run(_project, Bundle.Some(_project, [])); // Builds the common bundle alone, after which the level must still count as built.
        Assert.Equal(0, Build().Made);

        _project.Write("art/shared/box.svg", """<svg xmlns="http://www.w3.org/2000/svg"><rect width="30" height="20" fill="#00ff00"/></svg>""");
        Assert.Equal(1, Build().Made);

        _project.Write("art/people/bea.svg", Svg("0 0 20 20", """<g id="cut-head"><rect width="9" height="9"/></g>"""));
        Assert.Equal(1, Build().Made);
        Assert.Single(People());
        File.Delete(Path.Combine(_project.Content, "art/people/bea.svg"));
        Build();
        Assert.Empty(People());
        string[] People() => Directory.GetFiles(_project.Built, "layers.json", SearchOption.AllDirectories);

        File.Delete(Path.Combine(_project.Content, "levels/5/room.svg"));
        Assert.Equal(0, Build().Made);
        Assert.Empty(Directory.GetFiles(Path.Combine(_project.Built, "5"), "*.webp", SearchOption.AllDirectories));
        Assert.Equal("[]", File.ReadAllText(Path.Combine(_project.Built, "5", "pictures.json")));
    }

    [Fact]
    public void Pictures_are_drawn_again_when_code_of_the_kit_changes_but_not_for_a_comment()
    {
        WriteKit("// Draws lines.\nint width = 1;");
        Assert.Equal(2, Build().Made);
        WriteKit("// Draws thin lines.\nint width = 1;");
        Assert.Equal(0, Build().Made);
        WriteKit("// Draws thin lines.\nint width = 2;");
        Assert.Equal(2, Build().Made);

        void WriteKit(string code)
        {
            string file = Path.Combine(_project.Root, "src", "ArtKit", "Pen.cs");
            File.WriteAllText(file, code);
            File.SetLastWriteTimeUtc(file, DateTime.UnixEpoch); // Older than the compiled kit, as after a build.
        }
    }

    [Theory]
    [InlineData("""<rect width="9" height="9"\n fill="$bras"/>""", "content/art/ui/button.svg:2:8: no colour $bras in palette.txt; did you mean $brass?")]
    [InlineData("""<include href="/shared/bax.svg"/>""", "content/art/ui/button.svg:1:76: there is no file /shared/bax.svg; did you mean box.svg?")]
    [InlineData("""<include href="/shared/torn.svg"/>""", "content/art/shared/torn.svg:1:46: The 'g' start tag on line 1 position 42 does not match the end tag of 'svg'.")]
    public void A_mistake_is_reported_with_its_place_and_stops_no_other_picture(string shapes, string expected)
    {
        _project.Write("art/shared/torn.svg", """<svg xmlns="http://www.w3.org/2000/svg"><g></svg>""");
        _project.Write("art/ui/button.svg", Svg("0 0 96 48", shapes.Replace("\\n", "\n")));
        StepReport report = Build();
        Assert.Equal(1, report.Made);
        Assert.Equal(expected, Assert.Single(report.Faults));
    }

    [Fact]
    public void The_last_good_version_of_a_damaged_picture_is_kept()
    {
        Build();
        string room = Path.Combine(_project.Content, "levels/5/room.svg"), good = File.ReadAllText(room);
        File.WriteAllText(room, good.Replace("</svg>", ""));
        Assert.Single(Build().Faults);
        Assert.Single(Build().Faults);
        Assert.True(File.Exists(Path.Combine(_project.Built, "5", "pictures", "5", "room.webp")));

        File.WriteAllText(room, good);
        Assert.Empty(Build().Faults);
    }

    private StepReport Build() => new PictureStep().Run(_project, Bundle.All(_project));

    private static string Svg(string size, string shapes) => $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="{size}">{shapes}</svg>""";
}
