using System.Diagnostics;
using System.Globalization;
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
    public const string Command = "first-frame";
    private const int Runs = 5;

    // What is measured: the argument for the new process, and the text that is printed before the result.
    private static readonly (string Name, string Words)[] _kinds =
    [
        ("empty", "start to first frame, an empty window"),
        ("game", "start to first frame, the game"),
        ("emblem", "start to the emblem"),
        ("frames", "longest frame while it shows"),
        ("frames-alone", "the same without the game's server"),
    ];

    /// <summary>
    /// Measures several times how long the game and an empty window take to start, and the game's longest early frame. Prints the medians. Without a screen,
    /// does nothing.
    /// </summary>
    public static void Compare(ProjectFolder project)
    {
        if (!FrameMeasurements.HasScreen)
            return;

        // In turn, so that a moment in which the machine is busy affects all of them.
        double[][] times = [.. Enumerable.Range(0, Runs).Select(_ => _kinds.Select(kind => Start(kind.Name, project)).ToArray())];
        double[] usual = [.. _kinds.Select((_, kind) => times.Select(run => run[kind]).Order().ElementAt(Runs / 2))];
        foreach (((string _, string words), double time) in _kinds.Zip(usual))
            Console.WriteLine($"{words,-44}{time,10:0}   {time / usual[0]:0.00} times the first");
    }

    /// <summary>Runs in the new process that <see cref="Start"/> has started: measures what the first argument names, and prints the result.</summary>
    /// <param name="args">What to measure, by the same name as for <see cref="Start"/>, and the folder of the game's built content.</param>
    /// <returns>The process's exit code, always 0.</returns>
    public static int Run(string[] args)
    {
        if (args is [LevelMemory.Kind, var built])
        {
            Console.WriteLine(LevelMemory.Measure(built).ToString(CultureInfo.InvariantCulture));
            return 0;
        }

        if (args is ["frames" or "frames-alone", var shown])
            PrintLongestFrame(shown, hasServer: args[0] == "frames");
        else if (args is ["game" or "emblem", var content])
            ShowGame(content, untilEmblem: args[0] == "emblem");
        else
            ShowNothing();
        return 0;
    }

    /// <summary>Prints the milliseconds since this process was started.</summary>
    private static void PrintTimeSinceStart() =>
        Console.WriteLine((DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds.ToString(CultureInfo.InvariantCulture));

    /// <summary>Starts this program again to measure something in a new process.</summary>
    /// <param name="what">What to measure: one of the names in "_kinds", such as "empty" for an empty window, or <see cref="LevelMemory.Kind"/>.</param>
    /// <returns>The number that the process prints: MB for <see cref="LevelMemory.Kind"/>, milliseconds for all others.</returns>
    /// <exception cref="FormatException">The process has failed, and so has printed no number.</exception>
    internal static double Start(string what, ProjectFolder project)
    {
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [typeof(FirstFrame).Assembly.Location, Command, what, project.Built])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment = { ["DOTNET_TieredPGO"] = "0", ["DOTNET_TC_QuickJitForLoops"] = "1" }, // As in Game.csproj.
        })!;
        process.ErrorDataReceived += (_, _) => { };
        process.BeginErrorReadLine();
        string answer = process.StandardOutput.ReadToEnd().Trim();
        return double.Parse(answer.Split('\n')[^1], CultureInfo.InvariantCulture);
    }

    private static void ShowGame(string content, bool untilEmblem)
    {
        using App app = GameStart.Create(new AppSettings { SaveFolder = BenchFolder.New(), ContentFolder = content });
        using GameWindow window = GameStart.Show(app);
        do
            window.RunFrame();
        while (untilEmblem && app.Scenes.Active.Name != GameStart.FirstScene);
        PrintTimeSinceStart();
    }

    /// <summary>
    /// Prints how many milliseconds the longest frame takes in the first two seconds in which the studio's emblem is shown. The game's server starts then, and
    /// must not delay any frame.
    /// </summary>
    /// <param name="content">The folder of the game's built content.</param>
    /// <param name="hasServer">False: the server isn't started, for comparison.</param>
    private static void PrintLongestFrame(string content, bool hasServer)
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

        Console.WriteLine(longest.ToString(CultureInfo.InvariantCulture));
    }

    private static void ShowNothing()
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
        PrintTimeSinceStart();
    }
}
