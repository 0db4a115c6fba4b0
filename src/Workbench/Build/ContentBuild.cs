using Workbench.Scenes;
using Workbench.Texts;
using Zeph;

namespace Workbench.Build;

/// <summary>Builds content that is new or changed. Commands that play the game, or pack it for players, call this class first.</summary>
internal static class ContentBuild
{
    /// <summary>Builds what is new or changed in these bundles. Looks for mistakes even if nothing has changed.</summary>
    public static ContentReport Run(ProjectFolder project, Bundle[] bundles) => Run(project, bundles, Last(project, bundles));

    /// <summary>Builds what is new or changed in these bundles.</summary>
    /// <returns>Null if nothing has changed since a build without mistakes. Then nothing is done.</returns>
    public static ContentReport? RunIfChanged(ProjectFolder project, Bundle[] bundles)
    {
        LastBuild last = Last(project, bundles);
        return last.IsUpToDate ? null : Run(project, bundles, last);
    }

    /// <summary>Builds content for a command that goes on with it, and throws if there are mistakes.</summary>
    /// <param name="scene">
    /// Name of the only scene that the command needs; null for all. If it is a level, no other level is built. Mistakes that only concern other scenes are
    /// printed, and don't throw.
    /// </param>
    /// <exception cref="AuthorException">There are mistakes. The message lists them all.</exception>
    public static void Require(ProjectFolder project, string? scene = null)
    {
        Bundle[] bundles = Bundle.All(project);
        if (Array.Find(bundles, bundle => scene == UtilityData.sceneName + bundle.Name) is { } level)
            bundles = Bundle.Some(project, [level.Name]);
        if (RunIfChanged(project, bundles) is not { Faults: { Count: > 0 } faults } report)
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
        using IDisposable buildLock = project.Lock();
        using var threads = new ThreadLimit();
        DeleteRemoved(project);

        // A new kind of content is one more step here. Steps of one row run side by side; they may read what the rows above have made.
        var scenes = new SceneStep();
        IBuildStep[][] rows =
        [
            [new PictureStep(), new SoundStep(), new PageStep()],
            [scenes],
            [new TextStep(() => scenes.Texts)],
        ];
        var report = new ContentReport([.. rows.SelectMany(row => RunRow(row, project, bundles))], scenes.ScenesByFault);
        project.Cache.Trim();
        if (report.Faults.Count == 0)
            last.Save();
        return report;
    }

    /// <summary>Deletes the built content of levels and other bundles whose sources were deleted. Otherwise the game would still offer them.</summary>
    private static void DeleteRemoved(ProjectFolder project)
    {
        if (!Directory.Exists(project.Built))
            return;
        foreach (string old in Directory.GetDirectories(project.Built).Except(Bundle.All(project).Select(bundle => bundle.Output)))
            Directory.Delete(old, recursive: true);
    }

    /// <summary>Runs several build steps at the same time. Returns the report of each.</summary>
    private static (IBuildStep, StepReport)[] RunRow(IBuildStep[] row, ProjectFolder project, Bundle[] bundles)
    {
        var reports = new (IBuildStep, StepReport)[row.Length];
        Parallel.For(0, row.Length, i => reports[i] = (row[i], row[i].Run(project, bundles)));
        return reports;
    }
}

/// <summary>What a build has made, and the mistakes that it has found.</summary>
/// <param name="scenesByFault">For the message of each mistake that concerns only some scenes, their names.</param>
internal sealed class ContentReport((IBuildStep Step, StepReport Report)[] parts, ILookup<string, string> scenesByFault)
{
    public IReadOnlyList<string> Faults { get; } = [.. parts.SelectMany(part => part.Report.Faults).Distinct()];

    public IEnumerable<string> Remarks => parts.SelectMany(part => part.Report.Remarks);

    /// <summary>Whether a mistake concerns only other scenes than this one.</summary>
    /// <param name="fault">One of the messages in <see cref="Faults"/>.</param>
    /// <param name="scene">The scene's name, such as "Quor_716".</param>
    public bool IsElsewhere(string fault, string scene) => scenesByFault.Contains(fault) && !scenesByFault[fault].Contains(scene);

    /// <summary>How much was built, such as "3 pictures, 0 sounds".</summary>
    public string Made => string.Join(", ", parts.Select(part => $"{part.Report.Made} {part.Step.Makes}"));
}

/// <summary>
/// Limits the thread pool to one thread for each core until it is disposed. Otherwise the pool starts more and more threads while the machine is busy, and each
/// may need 100 MB.
/// </summary>
internal sealed class ThreadLimit : IDisposable
{
    private readonly int _workers, _ports;

    public ThreadLimit()
    {
        ThreadPool.GetMaxThreads(out _workers, out _ports);
        ThreadPool.SetMaxThreads(Environment.ProcessorCount, _ports);
    }

    public void Dispose() => ThreadPool.SetMaxThreads(_workers, _ports);
}
