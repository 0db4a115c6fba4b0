namespace Workbench.Bench;

/// <summary>
/// The command <c>bench</c>: measures what players wait for. The first line is a fixed calculation, which shows how fast the machine is just now.
/// </summary>
internal static class BenchCommand
{
    private static readonly Measurement[] _all =
    [
        new("plain sums (compare with this)", _ => PlainSums),
        .. PictureMeasurements.All,
        .. FrameMeasurements.All,
        .. SceneMeasurements.All,
        .. LevelMeasurements.All,
        .. TapMeasurements.All,
    ];

    private static double _sum; // Otherwise the compiler could leave the calculation out.

    public static int Run(string[] names)
    {
        ProjectFolder project = ProjectFolder.Find();
        Console.WriteLine($"{"",-44}{"usual ms",10}{"slowest",10}{"busy",10}{"garbage KB",12}");
        foreach (Measurement one in _all.Where(one => names.Length == 0 || names.Any(name => one.Name.Contains(name, StringComparison.OrdinalIgnoreCase))))
        {
            Result? result = one.Take(project);
            Console.WriteLine(result == null
                ? $"{one.Name,-44}{"not built",10}"
                : $"{one.Name,-44}{result.Usual,10:0.00}{result.Slowest,10:0.00}{result.Busy,10:0.00}{result.Bytes / 1024.0,12:0.0}");
        }

        if (names.Length == 0 || names.Contains("start"))
            FirstFrame.Compare(project);
        if (names.Length == 0 || names.Contains("memory"))
            LevelMemory.Print(project);
        return 0;
    }

    private static void PlainSums()
    {
        for (int i = 1; i < 5_000_000; i++)
            _sum += 1.0 / i;
    }
}
