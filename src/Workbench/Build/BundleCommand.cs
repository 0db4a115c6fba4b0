using Engine;
using Game.Rehearsals;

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

        foreach (BundleEntry entry in Pack(project, catalogue, bundles.Where(bundle => names.Length == 0 || names.Contains(bundle.Name)), sources))
            Console.WriteLine($"{entry.File}: {entry.Size / 1e6:0.0} MB");
        return 0;
    }

    /// <param name="sources">Of what they were built, by their names.</param>
    public static IEnumerable<BundleEntry> Pack(ProjectFolder project, Catalogue catalogue, IEnumerable<Bundle> bundles, Dictionary<string, string> sources)
    {
        using IDisposable turn = project.WaitForTurn();
        var packed = bundles.AsParallel().ToDictionary(bundle => bundle.Name, bundle => (sources[bundle.Name], BundleWriter.Write(project.Bundles, bundle)));
        catalogue.Write(packed);
        foreach (string name in packed.Keys)
            File.Delete(Path.Combine(project.Bundles, FilmMaker.FileOf(name))); // It shows how the level was before.
        return packed.Values.Select(bundle => bundle.Item2);
    }
}
