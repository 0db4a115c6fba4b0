using System.Text.Json;
using Engine;

namespace Server.Content;

/// <summary>Finds bundles and films on the disk, and has missing ones made.</summary>
/// <param name="folder">Folder of the bundles; null if there are none.</param>
/// <param name="films">Folder of the films, which are HTML pages; null if there are none.</param>
internal sealed class ContentFiles(string? folder, string? films, string? tool) : IDisposable
{
    private readonly ContentBuilder? _bundles = NewBuilder(folder, tool);
    private readonly ContentBuilder? _films = NewBuilder(films, tool); // Films take minutes, so levels don't wait in the same queue.

    /// <summary>Reads the list of bundles from the disk. Empty if there is none.</summary>
    public IReadOnlyList<BundleEntry> Catalogue()
    {
        string file = Path.Combine(folder ?? "", BundleEntry.Catalogue);
        if (folder == null || !File.Exists(file))
            return [];
        try
        {
            return JsonSerializer.Deserialize<BundleEntry[]>(File.ReadAllBytes(file)) ?? [];
        }
        catch (Exception trouble) when (trouble is IOException or JsonException)
        {
            Log.Write($"{file} can't be read: {trouble.Message}");
            return [];
        }
    }

    /// <summary>Finds a bundle by the name of its file. Files that aren't in the catalogue are never found.</summary>
    public FoundFile Find(string name) => Find(Catalogue().FirstOrDefault(entry => entry.File == name));

    /// <summary>Finds a bundle by its name, such as "716".</summary>
    public FoundFile FindBundle(string name) => Find(Catalogue().FirstOrDefault(entry => entry.Name == name));

    /// <summary>
    /// Reads a file of the bundle "news". Its text is null if there is none, or while the bundle is still being made, which the progress tells.
    /// </summary>
    public (byte[]? Text, BuildProgress? Progress) FindNews(string name)
    {
        (string? file, BuildProgress? progress) = FindBundle(BundleEntry.News);
        if (file == null)
            return (null, progress);
        using var news = new BundleArchive(file);
        using Stream? page = news.Open("pages/" + name);
        return page == null ? default : (((MemoryStream)page).ToArray(), null);
    }

    private FoundFile Find(BundleEntry? entry)
    {
        if (entry == null)
            return new FoundFile(null, null);
        string file = Path.Combine(folder!, entry.File);
        return entry.Sha256 != "" && File.Exists(file)
            ? new FoundFile(file, null)
            : new FoundFile(null, _bundles?.Build("bundle", entry.Name));
    }

    /// <summary>Finds the film that shows how a level is done. Levels of small games have names such as "P11-7".</summary>
    public FoundFile FindWalkthrough(string name)
    {
        bool isOffered = name.StartsWith('P') || films != folder || Catalogue().Any(entry => entry.Name == name); // Copies for players have all levels, though their catalogue lists none.
        if (films == null || !isOffered)
            return new FoundFile(null, null);
        string file = Path.Combine(films, $"walkthrough-{name}.html");
        return File.Exists(file) ? new FoundFile(Path.GetFullPath(file), null) : new FoundFile(null, _films?.Build("film", name));
    }

    /// <summary>Stops the programs that are making a bundle or film.</summary>
    public void Dispose()
    {
        _bundles?.Dispose();
        _films?.Dispose();
    }

    private static ContentBuilder? NewBuilder(string? folder, string? tool) => folder != null && tool != null ? new ContentBuilder(Path.GetFullPath(tool), Path.GetFullPath(folder)) : null;

    /// <param name="File">The path; null if the file isn't there.</param>
    /// <param name="Progress">How far the file is; null if it isn't being made.</param>
    public readonly record struct FoundFile(string? File, BuildProgress? Progress);
}
