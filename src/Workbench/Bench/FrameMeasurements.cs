using System.Numerics;
using Engine;
using Game;
using Korb_Mirel;
using SkiaSharp;

namespace Workbench.Bench;

/// <summary>A frame in the real window: ours, beside the plainest loop that draws the same pictures.</summary>
internal static class FrameMeasurements
{
    private const int Frames = 60;

    public static readonly Measurement[] All =
    [
        new($"{Frames} frames of a furnished room, plain loop", project => Drawing(project, isPlain: true)),
        new($"{Frames} frames of a furnished room, ours", project => Drawing(project, isPlain: false)),
        new($"{Frames} frames of a small game", SmallGame),
    ];

    public static bool HasScreen => !OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") != null;

    private static Action? Drawing(ProjectFolder project, bool isPlain)
    {
        string folder = Path.Combine(project.Built, "716");
        if (!Directory.Exists(folder) || !HasScreen)
            return null;

        var app = new App(new AppSettings { SaveFolder = Path.GetTempPath(), ContentFolder = folder, Title = "Bench" });
        app.Assets.Mount(new AssetFolder(folder));
        IEnumerable<string> names = app.Assets.ArtNames.Where(name => name == "716/hall" || name.StartsWith("716/hall/", StringComparison.Ordinal));
        Art[] room = [.. names.Order(StringComparer.Ordinal).Select(app.Assets.Art)];
        var scene = new Scene("Room", app);
        if (isPlain)
            scene.Add("all").Add(new PlainLoop(room));
        else
            Furnish(scene, room);
        app.Scenes.Enter(scene);

        var window = new GameWindow(app) { MostFramesPerSecond = int.MaxValue };
        for (int i = 0; i < Frames; i++)
            window.RunFrame(); // Pictures go to the graphics card.
        return () =>
        {
            for (int i = 0; i < Frames; i++)
                window.RunFrame();
        };
    }

    /// <summary>With its stall and overlay. It should cost no more than a room.</summary>
    private static Action? SmallGame(ProjectFolder project)
    {
        const string Scene = LoadingPage.SmallGame + "5";
        if (!HasScreen || !File.Exists(Path.Combine(project.Built, "common", "scenes", $"{Scene}.pack")))
            return null;
        App app = GameStart.Begin(new AppSettings { SaveFolder = Directory.CreateTempSubdirectory("bench").FullName, ContentFolder = project.Built, IsScripted = true, Title = "Bench" });
        Play(app);
        app.Scenes.Load(Scene);
        Play(app);
        var window = new GameWindow(app) { MostFramesPerSecond = int.MaxValue };
        for (int i = 0; i < Frames; i++)
            window.RunFrame();
        return () =>
        {
            for (int i = 0; i < Frames; i++)
                window.RunFrame();
        };
    }

    private static void Play(App app)
    {
        for (int i = 0; i < Frames; i++)
        {
            app.BeginFrame(Time.Step);
            app.EndFrame();
        }
    }

    private static void Furnish(Scene scene, Art[] room)
    {
        foreach (Art art in room)
            scene.Add(new Node(art.Name) { Position = art.Place ?? Vector2.Zero }).Add(new Picture { Art = art });
    }

    private sealed class PlainLoop(Art[] room) : Visual
    {
        private readonly SKPaint _paint = new();

        protected override void Draw(SKCanvas canvas, float alpha)
        {
            foreach (Art art in room)
            {
                Vector2 half = art.Size / 2 * Screen.CanvasPerUnit, at = (art.Place ?? Vector2.Zero) * Screen.CanvasPerUnit;
                var box = new SKRect(at.X - half.X, -at.Y - half.Y, at.X + half.X, -at.Y + half.Y);
                canvas.DrawImage(art.Image, box, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), _paint);
            }
        }
    }
}
