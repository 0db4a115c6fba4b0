using System.Diagnostics;
using System.Globalization;

namespace Workbench.Bench;

/// <summary>A measurement that needs a new process, since its result depends on everything that the process has done before.</summary>
/// <param name="Name">The argument by which the new process knows what to measure, such as "memory".</param>
/// <param name="Take">Gets the folder of the game's built content, and returns the result. It runs in the new process.</param>
internal sealed record ProcessMeasurement(string Name, Func<string, double> Take)
{
    /// <summary>The first argument with which this program is started to measure something.</summary>
    public const string Command = "measure";

    /// <summary>Starts this program again, lets it measure, and returns the result.</summary>
    /// <exception cref="FormatException">The process has failed, and so has printed no number.</exception>
    public double TakeInNewProcess(ProjectFolder project)
    {
        string[] args = [typeof(ProcessMeasurement).Assembly.Location, Command, Name, project.Built];
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, args)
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

    /// <summary>Runs in the new process: takes a measurement, and prints the result.</summary>
    /// <param name="args">The measurement's name, and the folder of the game's built content.</param>
    /// <returns>The process's exit code, always 0.</returns>
    public static int Run(string[] args)
    {
        ProcessMeasurement chosen = FirstFrame.All.Append(LevelMemory.Highest).First(measurement => measurement.Name == args[0]);
        Console.WriteLine(chosen.Take(args[1]).ToString(CultureInfo.InvariantCulture));
        return 0;
    }
}
