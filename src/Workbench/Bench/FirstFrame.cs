using System.Diagnostics;
using Engine;
using Game;
using SDL;
using SkiaSharp;

namespace Workbench.Bench;

/// <summary>
/// Measures the time from the start of the game's process to its first picture, and for comparison the same for an empty window that the same libraries open.
/// Each time is measured in a new process.
/// </summary>
internal static unsafe class FirstFrame
{
    private const int Runs = 5;

    // What is measured, and the text that is printed before the result.
    private static readonly (ProcessMeasurement Measurement, string Words)[] _kinds =
    [
        (new("empty", _ => ShowEmptyWindow()), "start to first frame, an empty window"),
        (new("game", content => ShowGame(content, untilEmblem: false)), "start to first frame, the game"),
        (new("emblem", content => ShowGame(content, untilEmblem: true)), "start to the emblem"),
        (new("frames", content => FindLongestFrame(content, hasServer: true)), "longest frame while it shows"),
        (new("frames-alone", content => FindLongestFrame(content, hasServer: false)), "the same without the game's server"),
    ];

    public static IEnumerable<ProcessMeasurement> All => _kinds.Select(kind => kind.Measurement);

    /// <summary>
    /// Measures several times how long the game and an empty window take to start, and the game's longest early frame. Prints the medians. Without a screen,
    /// does nothing.
    /// </summary>
    public static void Compare(ProjectFolder project)
    {
        if (!FrameMeasurements.HasScreen)
            return;

        // In turn, so that a moment in which the machine is busy affects all of them.
        double[][] times = [.. Enumerable.Range(0, Runs).Select(_ => All.Select(measurement => measurement.TakeInNewProcess(project)).ToArray())];
        double[] usual = [.. _kinds.Select((_, kind) => times.Select(run => run[kind]).Order().ElementAt(Runs / 2))];
        foreach (((_, string words), double time) in _kinds.Zip(usual))
            Console.WriteLine($"{words,-44}{time,10:0}   {time / usual[0]:0.00} times the first");
    }

    private static double MillisecondsSinceStart() => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds;

    /// <summary>Starts the game, and returns how many milliseconds after the process its first picture is there.</summary>
    /// <param name="content">The folder of the game's built content.</param>
    /// <param name="untilEmblem">Whether to wait until the studio's emblem is shown.</param>
    private static double ShowGame(string content, bool untilEmblem)
    {
        using App app = GameStart.Create(new AppSettings { SaveFolder = BenchFolder.New(), ContentFolder = content });
        using GameWindow window = GameStart.Show(app);
        do
            window.RunFrame();
        while (untilEmblem && app.Scenes.Active.Name != GameStart.FirstScene);
        return MillisecondsSinceStart();
    }

    /// <summary>
    /// Returns how many milliseconds the longest frame takes in the first two seconds in which the studio's emblem is shown. The game's server starts then, and
    /// must not delay any frame.
    /// </summary>
    /// <param name="content">The folder of the game's built content.</param>
    /// <param name="hasServer">False: the server isn't started, for comparison.</param>
    private static double FindLongestFrame(string content, bool hasServer)
    {
        const double Seconds = 2;
        using App app = GameStart.Create(new AppSettings { SaveFolder = BenchFolder.New(), ContentFolder = content });
        using GameWindow window = GameStart.Show(app, hasServer: hasServer);
        while (app.Scenes.Active.Name != GameStart.FirstScene)
            window.RunFrame();

        double longest = 0;
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < Seconds;)
        {
            double before = watch.Elapsed.TotalMilliseconds;
            window.RunFrame();
            longest = Math.Max(longest, watch.Elapsed.TotalMilliseconds - before);
        }

        return longest;
    }

    /// <summary>Opens an empty window, and returns how many milliseconds after the process it is there.</summary>
    private static double ShowEmptyWindow()
    {
        SDL3.SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL_Window* window = SDL3.SDL_CreateWindow("Empty", 1280, 720, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        SDL3.SDL_GL_MakeCurrent(window, SDL3.SDL_GL_CreateContext(window));
        using GRContext context = GRContext.CreateGl(GRGlInterface.Create());
        using var target = new GRBackendRenderTarget(1280, 720, 0, 8, new GRGlFramebufferInfo(0, 0x8058));
        using SKSurface surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        surface.Canvas.Clear(SKColors.Navy);
        context.Flush();
        SDL3.SDL_GL_SwapWindow(window);
        return MillisecondsSinceStart();
    }
}
