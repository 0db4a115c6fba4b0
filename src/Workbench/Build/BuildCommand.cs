using System.Diagnostics;

namespace Workbench.Build;

/// <summary>The commands <c>build</c> and <c>check</c>, which build content and find mistakes in it.</summary>
internal static class BuildCommand
{
    private const float LargestLevel = 15; // In MB. Players download levels, so there is a warning if one is larger.

    /// <summary>
    /// The command <c>build</c>: builds content for the game. Files with mistakes are reported, and the game keeps what was last built of them. Without
    /// mistakes, small games that have changed are also packed for players.
    /// </summary>
    /// <param name="names">Names of the levels and other bundles to build, such as "716"; none for all.</param>
    public static int Run(string[] names)
    {
        var clock = Stopwatch.StartNew();
        ProjectFolder project = ProjectFolder.Find();
        Bundle[] bundles = names.Length == 0 ? Bundle.All(project) : Bundle.Some(project, names);
        var catalogue = new Catalogue(project);
        Dictionary<string, string> barrows = bundles.Where(bundle => Catalogue.IsBarrow(bundle.Name))
            .ToDictionary(bundle => bundle.Name, catalogue.FingerprintOf);
        ContentReport? report = ContentBuild.RunIfChanged(project, bundles);
        foreach (string fault in report?.Faults ?? [])
            Console.Error.WriteLine(fault);
        if (report != null)
            Console.WriteLine($"Content: {report.Made} made anew in {clock.Elapsed.TotalSeconds:0.0} s.");
        if (report?.Faults.Count > 0)
        {
            catalogue.Write();
            return 1;
        }

        // Small games are packed at once. So a server that can't run this tool has them, too.
        BundleCommand.Pack(project, catalogue, bundles.Where(bundle => barrows.ContainsKey(bundle.Name) && !catalogue.IsPacked(bundle)), barrows);
        return 0;
    }

    /// <summary>The command <c>check</c>: builds all content, and prints all mistakes, and remarks on what may be improved. It ignores its arguments.</summary>
    /// <returns>The program's exit code: 1 if there are mistakes, otherwise 0.</returns>
    public static int Check(string[] words)
    {
        ProjectFolder project = ProjectFolder.Find();
        Bundle[] bundles = Bundle.All(project);
        ContentReport report = ContentBuild.Run(project, bundles);
        foreach (string line in report.Remarks.Concat(bundles.Select(TooLarge).OfType<string>()).Concat(report.Faults))
            Console.WriteLine(line);
        Console.WriteLine(report.Faults.Count == 0 ? "All is well." : $"Mistakes: {report.Faults.Count}.");
        return report.Faults.Count == 0 ? 0 : 1;
    }

    /// <summary>A warning if a level or other bundle is too large to download; otherwise null. The common one isn't checked.</summary>
    private static string? TooLarge(Bundle bundle)
    {
        if (bundle.Name == Bundle.Common || !Directory.Exists(bundle.Output))
            return null;
        FileInfo[] files = [.. new DirectoryInfo(bundle.Output).EnumerateFiles("*", SearchOption.AllDirectories).OrderByDescending(file => file.Length)];
        float size = files.Sum(file => file.Length) / 1e6f;
        if (size <= LargestLevel)
            return null;
        string largest = string.Join(", ", files.Take(5).Select(file => $"{file.Name} {file.Length / 1e6:0.0}"));
        return $"Level {bundle.Name} takes {size:0.0} MB to download; {LargestLevel} are the most. The largest: {largest}.";
    }
}
