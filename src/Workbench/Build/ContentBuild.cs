using Workbench.Scenes;
using Workbench.Texts;

namespace Workbench.Build;

/// <summary>Makes all content that is new or changed. Every command that looks at content begins with it.</summary>
internal static class ContentBuild
{
    public static ContentReport Run(ProjectFolder project, Bundle[] bundles) => Run(project, bundles, Last(project, bundles));

    /// <returns>Null if nothing has changed since a build without mistakes.</returns>
    public static ContentReport? RunIfChanged(ProjectFolder project, Bundle[] bundles)
    {
        LastBuild last = Last(project, bundles);
        return last.IsGood ? null : Run(project, bundles, last);
    }

    /// <summary>For those who go on with the content: what is wrong in it must be mended first.</summary>
    /// <param name="scene">The only one that they look at: mistakes in others are told, and stop nobody.</param>
    /// <exception cref="AuthorException">Names every mistake.</exception>
    public static void Require(ProjectFolder project, string? scene = null)
    {
        if (RunIfChanged(project, Bundle.All(project)) is not { Faults: { Count: > 0 } faults } report)
            return;
        string all = string.Join('\n', faults);
        if (scene == null || faults.Any(fault => !report.IsElsewhere(fault, scene)))
            throw new AuthorException(all);
        Console.Error.WriteLine(all);
    }

    private static LastBuild Last(ProjectFolder project, Bundle[] bundles) =>
        new(project, bundles.Length == Bundle.All(project).Length ? null : bundles);

    private static ContentReport Run(ProjectFolder project, Bundle[] bundles, LastBuild last)
    {
        using IDisposable turn = project.WaitForTurn();
        using var cores = new OneForEachCore();
        RemoveGone(project);

        // A new kind of content is one more step here. Steps of one row run side by side; they may read what the rows above have made.
        var scenes = new SceneStep();
        IBuildStep[][] rows =
        [
            [new PictureStep(), new SoundStep(), new PageStep()],
            [scenes],
            [new TextStep(() => scenes.Texts)],
        ];
        var report = new ContentReport([.. rows.SelectMany(row => Together(row, project, bundles))], scenes.ScenesByFault);
        project.Shared.Trim();
        if (report.Faults.Count == 0)
            last.Remember();
        return report;
    }

    /// <summary>Levels that the authors have deleted, or the game would still offer them.</summary>
    private static void RemoveGone(ProjectFolder project)
    {
        if (!Directory.Exists(project.Built))
            return;
        foreach (string old in Directory.GetDirectories(project.Built).Except(Bundle.All(project).Select(bundle => bundle.Output)))
            Directory.Delete(old, recursive: true);
    }

    private static (IBuildStep, StepReport)[] Together(IBuildStep[] row, ProjectFolder project, Bundle[] bundles)
    {
        var reports = new (IBuildStep, StepReport)[row.Length];
        Parallel.For(0, row.Length, i => reports[i] = (row[i], row[i].Run(project, bundles)));
        return reports;
    }
}

internal sealed class ContentReport((IBuildStep Step, StepReport Report)[] parts, ILookup<string, string> scenesByFault)
{
    public IReadOnlyList<string> Faults { get; } = [.. parts.SelectMany(part => part.Report.Faults).Distinct()];

    public IEnumerable<string> Remarks => parts.SelectMany(part => part.Report.Remarks);

    /// <summary>It concerns other scenes, and not this one.</summary>
    public bool IsElsewhere(string fault, string scene) => scenesByFault.Contains(fault) && !scenesByFault[fault].Contains(scene);

    /// <summary>"3 pictures, 1 scene".</summary>
    public string Made => string.Join(", ", parts.Select(part => $"{part.Report.Made} {part.Step.Makes}"));
}

/// <summary>
/// While it lasts, as many things are made at once as there are cores. By itself, the pool begins ever more of them when the machine is
/// busy with something else, and each takes up to 100 MB.
/// </summary>
internal sealed class OneForEachCore : IDisposable
{
    private readonly int _workers, _ports;

    public OneForEachCore()
    {
        ThreadPool.GetMaxThreads(out _workers, out _ports);
        ThreadPool.SetMaxThreads(Environment.ProcessorCount, _ports);
    }

    public void Dispose() => ThreadPool.SetMaxThreads(_workers, _ports);
}
