using Engine;
using Game.Walkthroughs;

namespace Workbench.Build;

/// <summary>The command <c>bundle</c>, which packs levels and other content for players to download.</summary>
internal static class BundleCommand
{
    /// <summary>Builds the named bundles, or all if there are no names, and packs them for players. Prints the progress.</summary>
    public static int Run(string[] names)
    {
        ProjectFolder project = ProjectFolder.Find() with { Progress = BuildProgress.ForServer() };
        Bundle[] bundles = names.Length == 0 ? Bundle.All(project) : Bundle.Some(project, names);
        var catalogue = new Catalogue(project);

        // Taken before the build: what an author saves during it then counts as a change.
        Dictionary<string, string> sources = bundles.ToDictionary(bundle => bundle.Name, catalogue.FingerprintOf);
        if (ContentBuild.RunIfChanged(project, bundles)?.Faults is { Count: > 0 } faults)
            throw new AuthorException(string.Join('\n', faults));

        foreach (BundleEntry entry in Pack(project, catalogue, bundles.Where(bundle => names.Length == 0 || names.Contains(bundle.Name)), sources))
            Console.WriteLine($"{entry.File}: {entry.Size / 1e6:0.0} MB");
        return 0;
    }

    /// <summary>
    /// Packs built bundles into archives, and adds these to the catalogue. Pages that show how these levels are solved are deleted, since they may be out of
    /// date.
    /// </summary>
    /// <param name="sources">For each bundle's name, the <see cref="Catalogue.FingerprintOf"/> from before it was built.</param>
    /// <returns>The new entries of the catalogue. All is packed when this returns, even if the caller doesn't read them.</returns>
    public static IEnumerable<BundleEntry> Pack(ProjectFolder project, Catalogue catalogue, IEnumerable<Bundle> bundles, Dictionary<string, string> sources)
    {
        using IDisposable buildLock = project.Lock();
        var packed = bundles.AsParallel().ToDictionary(bundle => bundle.Name, bundle => (sources[bundle.Name], BundleWriter.Write(project.Bundles, bundle)));
        catalogue.Write(packed);
        foreach (string name in packed.Keys)
            File.Delete(Path.Combine(project.Bundles, WalkthroughMaker.FileNameOf(name)));
        return packed.Values.Select(bundle => bundle.Item2);
    }
}
