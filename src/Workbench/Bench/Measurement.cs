using System.Diagnostics;

namespace Workbench.Bench;

/// <summary>Something whose cost matters to players. What it needs is prepared before the clock runs.</summary>
/// <param name="Prepare">Returns the work to measure, which is then run several times; null if there is nothing to measure yet.</param>
internal sealed record Measurement(string Name, Func<ProjectFolder, Action?> Prepare)
{
    public int Runs { get; init; } = 15;

    public Result? Take(ProjectFolder project)
    {
        if (Prepare(project) is not { } work)
            return null;

        work(); // The first run pays for compiling.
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

/// <param name="Usual">The median, in milliseconds.</param>
/// <param name="Busy">What all processors together spent on one run; it tells most where others use the machine too.</param>
/// <param name="Bytes">Garbage made by one run.</param>
internal sealed record Result(double Usual, double Slowest, double Busy, long Bytes);
