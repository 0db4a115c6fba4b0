using System.Diagnostics;

namespace Workbench.Build;

internal static class BuildCommand
{
    public static int Run(string[] names)
    {
        // A new kind of content is one more step here.
        IBuildStep[] steps = names.Length > 0
            ? [new PictureStep(names)]
            : [new PictureStep([])];

        var clock = Stopwatch.StartNew();
        ProjectFolder project = ProjectFolder.Find();
        Bundle[] bundles = Bundle.All(project);
        StepReport[] reports = [.. steps.AsParallel().AsOrdered().Select(step => step.Run(project, bundles))];

        foreach (string fault in reports.SelectMany(report => report.Faults))
            Console.Error.WriteLine(fault);
        string made = string.Join(", ", steps.Zip(reports, (step, report) => $"{report.Made} {step.Makes}"));
        Console.WriteLine($"Content: {made} made anew in {clock.Elapsed.TotalSeconds:0.0} s.");
        return reports.Any(report => report.Faults.Count > 0) ? 1 : 0;
    }
}
