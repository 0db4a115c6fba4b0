using Engine;
using Workbench.Play;

namespace Workbench.Build;

internal static class BundleCommand
{
    /// <summary>Makes bundles and packs them for players, or all that there are. Prints how far it is.</summary>
    public static int Run(string[] names)
    {
        ProjectFolder project = ProjectFolder.Find() with { Progress = new BuildProgress() };
        Bundle[] bundles = names.Length == 0 ? Bundle.All(project) : Bundle.Some(project, names);
        var catalogue = new Catalogue(project);
        Dictionary<string, string> sources = bundles.ToDictionary(bundle => bundle.Name, catalogue.SourcesOf); // Taken before: what is saved meanwhile isn't missed.
        if (ContentBuild.RunIfChanged(project, bundles)?.Faults is { Count: > 0 } faults)
            throw new AuthorException(string.Join('\n', faults));

        using IDisposable turn = project.WaitForTurn();
        var packed = bundles.Where(bundle => names.Length == 0 || names.Contains(bundle.Name)).AsParallel()
            .ToDictionary(bundle => bundle.Name, bundle => (sources[bundle.Name], BundleWriter.Write(project, bundle)));
        catalogue.Write(packed);
        foreach (string name in packed.Keys)
            File.Delete(Path.Combine(project.Bundles, Film.FileOf(name))); // It shows how the level was before.
        foreach (BundleEntry entry in packed.Values.SelectMany(bundle => bundle.Item2))
            Console.WriteLine($"{entry.File}: {entry.Size / 1e6:0.0} MB");
        return 0;
    }
}
