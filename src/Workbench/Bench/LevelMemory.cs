using System.Diagnostics;
using System.Globalization;
using Engine;
using Game;
using Zeph;

namespace Workbench.Bench;

/// <summary>Measures the highest memory use of the game while it shows all levels, one after the other.</summary>
internal static class LevelMemory
{
    /// <summary>The highest memory use in MB.</summary>
    public static readonly ProcessMeasurement Highest = new("memory", Measure);

    /// <summary>Runs <see cref="Measure"/> in a new process, and prints the result. Without a screen or built levels, does nothing.</summary>
    public static void Print(ProjectFolder project)
    {
        if (FrameMeasurements.HasScreen && LevelsIn(project.Built) is { Length: > 0 } levels)
            Console.WriteLine($"{$"most memory in {levels.Length} levels, in MB",-44}{Highest.TakeInNewProcess(project),10:0}");
    }

    /// <summary>Shows all levels, and returns the highest memory use of this process since its start, in MB. So call it in a new process.</summary>
    /// <param name="content">The folder of the built content.</param>
    private static double Measure(string content)
    {
        using App app = GameStart.Begin(new AppSettings { SaveFolder = BenchFolder.New(), ContentFolder = content });
        using var window = new GameWindow(app);
        foreach (int level in LevelsIn(content))
        {
            SceneLoad load = app.Scenes.Load(UtilityClass.GetCurrentSceneName(level));
            while (!load.IsDone)
                window.RunFrame();
            for (double end = app.Time.RealNow + 1; app.Time.RealNow < end;)
                window.RunFrame(); // For a second, in which the level loads its hidden pictures.
        }

        using var process = Process.GetCurrentProcess();
        return process.PeakWorkingSet64 / 1e6;
    }

    private static int[] LevelsIn(string content) =>
        [.. Directory.GetDirectories(content).Select(folder => int.TryParse(Path.GetFileName(folder), CultureInfo.InvariantCulture, out int level) ? level : 0)
            .Where(level => level > 0).Order()];
}
