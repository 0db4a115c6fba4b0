using System.Diagnostics;
using Engine;
using Game;

namespace Workbench.Bench;

/// <summary>What a long evening costs: the memory of a process that has shown twenty levels, one after the other.</summary>
internal static class LevelMemory
{
    public const string Kind = "memory";

    private const string Level = "716";
    private const int Levels = 20;

    public static void Tell(ProjectFolder project)
    {
        if (FrameMeasurements.HasScreen && Directory.Exists(Path.Combine(project.Built, Level)))
            Console.WriteLine($"{$"memory after {Levels} levels, in MB",-44}{FirstFrame.Start(Kind, project),10:0}");
    }

    /// <summary>In a process of its own.</summary>
    public static double Measure(string content)
    {
        using App app = GameStart.Begin(new AppSettings { SaveFolder = BenchFolder.New(), ContentFolder = content });
        using var window = new GameWindow(app);
        for (int i = 0; i < Levels; i++)
        {
            app.Assets.Mount(new AssetFolder(Path.Combine(content, Level))); // Mounted anew, its pictures are others.
            SceneLoad load = app.Scenes.Load($"Quor_{Level}");
            while (!load.IsDone)
                window.RunFrame();
            for (double end = app.Time.RealNow + 1; app.Time.RealNow < end;)
                window.RunFrame(); // Its hidden pictures are read meanwhile.
        }

        using var process = Process.GetCurrentProcess();
        return process.WorkingSet64 / 1e6;
    }
}
