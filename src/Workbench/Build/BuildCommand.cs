using System.Diagnostics;
using Workbench.Scenes;
using Workbench.Texts;

namespace Workbench.Build;

internal static class BuildCommand
{
    /// <param name="words">Names of pictures, to make only those; or <c>--bundles</c>.</param>
    public static int Run(string[] words)
    {
        string[] names = [.. words.Where(word => word != "--bundles")];
        ProjectFolder project = ProjectFolder.Find();
        Bundle[] bundles = Bundle.All(project);

        // A new kind of content is one more step here. Each may read what those before it have made.
        var scenes = new SceneStep();
        IBuildStep[] steps = names.Length > 0
            ? [new PictureStep(names)]
            : [new PictureStep([]), new SoundStep(), scenes, new TextStep(() => scenes.Texts)];

        if (!Make(steps, project, bundles))
            return 1;
        if (words.Contains("--bundles"))
            BundleWriter.Write(project, bundles);
        return 0;
    }

    private static bool Make(IBuildStep[] steps, ProjectFolder project, Bundle[] bundles)
    {
        var clock = Stopwatch.StartNew();
        StepReport[] reports = [.. steps.Select(step => step.Run(project, bundles))];
        foreach (string fault in reports.SelectMany(report => report.Faults))
            Console.Error.WriteLine(fault);
        foreach (string remark in reports.SelectMany(report => report.Remarks))
            Console.WriteLine(remark);

        string made = string.Join(", ", steps.Zip(reports, (step, report) => $"{report.Made} {step.Makes}"));
        Console.WriteLine($"Content: {made} made anew in {clock.Elapsed.TotalSeconds:0.0} s.");
        return reports.All(report => report.Faults.Count == 0);
    }
}
