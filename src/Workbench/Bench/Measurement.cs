using System.Diagnostics;

namespace Workbench.Bench;

/// <summary>A task whose time is measured.</summary>
/// <param name="Prepare">Does what must come first and isn't measured, then returns the task. Null if its content isn't built, or there is no screen.</param>
internal sealed record Measurement(string Name, Func<ProjectFolder, Action?> Prepare)
{
    public int Runs { get; init; } = 15;

    /// <summary>Prepares the task, and measures it several times. Null if it can't be prepared.</summary>
    public Result? Take(ProjectFolder project)
    {
        if (Prepare(project) is not { } work)
            return null;

        work(); // Not measured: the first run includes compiling.
        var times = new double[Runs];
        TimeSpan busy = Environment.CpuUsage.TotalTime;
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Runs; i++)
        {
            long start = Stopwatch.GetTimestamp();
            work();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        long bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / Runs;
        busy = Environment.CpuUsage.TotalTime - busy;
        Array.Sort(times);
        return new Result(times[Runs / 2], times[^1], busy.TotalMilliseconds / Runs, bytes);
    }
}

/// <summary>What one run of a task takes. Times are in milliseconds.</summary>
/// <param name="Usual">The median.</param>
/// <param name="Busy">Processor time of all threads. It is the most reliable number while other programs are busy.</param>
/// <param name="Bytes">Memory that the task's thread allocates.</param>
internal sealed record Result(double Usual, double Slowest, double Busy, long Bytes);
