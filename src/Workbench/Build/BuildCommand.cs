using System.Diagnostics;

namespace Workbench.Build;

internal static class BuildCommand
{
    /// <summary>Makes the content for the game. What has mistakes is left as it was.</summary>
    /// <param name="names">Of some bundles; none stand for all.</param>
    public static int Run(string[] names)
    {
        var clock = Stopwatch.StartNew();
        ProjectFolder project = ProjectFolder.Find();
        Bundle[] bundles = names.Length == 0 ? Bundle.All(project) : Bundle.Some(project, names);
        ContentReport? report = ContentBuild.RunIfChanged(project, bundles);
        foreach (string fault in report?.Faults ?? [])
            Console.Error.WriteLine(fault);
        if (report != null)
            Console.WriteLine($"Content: {report.Made} made anew in {clock.Elapsed.TotalSeconds:0.0} s.");
        new Catalogue(project).Write();
        return report?.Faults.Count > 0 ? 1 : 0;
    }

    /// <summary>Names every mistake, and what isn't one but may be worth a look.</summary>
    public static int Check(string[] words)
    {
        ProjectFolder project = ProjectFolder.Find();
        ContentReport report = ContentBuild.Run(project, Bundle.All(project));
        foreach (string line in report.Remarks.Concat(report.Faults))
            Console.WriteLine(line);
        Console.WriteLine(report.Faults.Count == 0 ? "All is well." : $"Mistakes: {report.Faults.Count}.");
        return report.Faults.Count == 0 ? 0 : 1;
    }
}
