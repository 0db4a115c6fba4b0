using System.Numerics;
using Engine;
using Game;
using Korb_Mirel;
using Quor_Common.Earn_Coins_P6;
using SkiaSharp;

namespace Workbench.Bench;

/// <summary>
/// Measures how long frames take in a real window: those of each small game, and those of a room, which a plain loop also draws for comparison.
/// </summary>
internal static class FrameMeasurements
{
    private const int Frames = 60;

    public static readonly Measurement[] All =
    [
        new($"{Frames} frames of a furnished room, plain loop", project => Drawing(project, isPlain: true)),
        new($"{Frames} frames of a furnished room, ours", project => Drawing(project, isPlain: false)),
        new($"{Frames} frames while it pans, plain loop", project => Drawing(project, isPlain: true, isPanning: true)),
        new($"{Frames} frames while it pans, ours", project => Drawing(project, isPlain: false, isPanning: true)),
        .. SmallGame.All.OrderBy(game => game.Number)
            .Select(game => new Measurement($"{Frames} frames of small game {game.Number}", project => Playing(project, game))),
    ];

    /// <summary>Whether windows can be opened.</summary>
    public static bool HasScreen => !OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") != null;

    /// <summary>
    /// Returns a task that draws <see cref="Frames"/> frames of a room with many pictures. Null if level 716 isn't built, or there is no screen.
    /// </summary>
    /// <param name="isPlain">True: a plain loop draws the pictures. False: the engine does.</param>
    /// <param name="isPanning">Whether the room moves. With the engine, there is then a second room behind it.</param>
    private static Action? Drawing(ProjectFolder project, bool isPlain, bool isPanning = false)
    {
        string folder = Path.Combine(project.Built, "716");
        if (!Directory.Exists(folder) || !HasScreen)
            return null;

        var app = new App(new AppSettings { SaveFolder = Path.GetTempPath(), ContentFolder = folder, Title = "Bench" });
        app.Assets.Mount(new AssetFolder(folder));
        IEnumerable<string> names = app.Assets.ArtNames.Where(name => name == "716/hall" || name.StartsWith("716/hall/", StringComparison.Ordinal));
        Art[] room = [.. names.Order(StringComparer.Ordinal).Select(app.Assets.Art)];
        var scene = new Scene("Room", app);
        if (isPanning && !isPlain)
            Furnish(scene.Add("behind"), room);
        Node all = scene.Add("all");
        if (isPlain)
            all.Add(new PlainLoop(room));
        else
            Furnish(all, room);
        if (isPanning)
            all.Add<Pan>();
        app.Scenes.Enter(scene);

        var window = new GameWindow(app) { MaxFramesPerSecond = int.MaxValue };
        for (int i = 0; i < Frames; i++)
            window.RunFrame(); // Not measured: the first frames send the pictures to the graphics card.
        return () =>
        {
            for (int i = 0; i < Frames; i++)
                window.RunFrame();
        };
    }

    /// <summary>
    /// Returns an action that draws <see cref="Frames"/> frames of a small game, after the first touch of its second level. They should take no longer than the
    /// idle frames of the first level of the main game. Null if the content isn't built, or there is no screen.
    /// </summary>
    private static Action? Playing(ProjectFolder project, SmallGame game)
    {
        if (!HasScreen || !Directory.Exists(project.Built))
            return null;
        string saves = BenchFolder.New();
        GameWindow window = null!;
        var player = new ScriptedPlayer(
            () => GameStart.Begin(new AppSettings { SaveFolder = saves, ContentFolder = project.Built, IsScripted = true }),
            app => window = new GameWindow(app) { MaxFramesPerSecond = int.MaxValue });
        player.Until(() => DataManager.Instance.Exists());
        GameStart.Enter(player.App, game.SceneName);
        player.Until(() => player.App.Scenes.Active.Name == game.SceneName);
        player.Wait(2);
        if (player.App.Scenes.Find<ISolvableGame>() is { } stall and not QuorFlapManager)
        {
            stall.OpenLevel(2); // Not the list of levels, nor the first level with its leaflet.
            player.Until(() => stall.IsReady);
            SolutionTouch touch = stall.Solve().First();
            if (touch.Way is [var place])
                player.Tap(place);
            else
                player.Drag(touch.Way[0], touch.Way.AsSpan(1));
            player.Wait(2);
        }

        var flight = player.App.Scenes.Find<QuorFlapManager>();
        flight?.StartBird();
        flight?.Bird!.Get<Collider>()!.IsOn = false; // Without its collider, the bird hits nothing, and the flight doesn't end.
        return () =>
        {
            for (int i = 0; i < Frames; i++)
            {
                flight?.jump = flight.Bird!.Position.Y < 0;
                window.RunFrame(1 / 60f);
            }
        };
    }

    private static void Furnish(Node all, Art[] room)
    {
        foreach (Art art in room)
            all.Add(new Node(art.Name) { Position = art.Place ?? Vector2.Zero }).Add(new Picture { Art = art });
    }

    private sealed class Pan : Component
    {
        private int _frame;

        protected override void Created() => Node.Scale = new Vector2(1.1f); // So that no edge comes into sight.

        protected override void EachFrame() => Node.Position = new Vector2(MathF.Sin(_frame++ / 30f) * 0.9f, 0);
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
                canvas.DrawImage(art.Image, box,
                    new SKSamplingOptions(SKFilterMode.Linear, canvas.Context == null ? SKMipmapMode.Nearest : SKMipmapMode.Linear), _paint);
            }
        }
    }
}
