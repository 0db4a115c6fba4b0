using System.Text.Json;
using Engine;

namespace Server.Content;

/// <summary>The folder of bundles that this game can fetch, and whoever makes those that are missing.</summary>
/// <param name="folder">Where the bundles lie; null if there are none.</param>
/// <param name="films">Where the films lie; null if there are none.</param>
internal sealed class Shelf(string? folder, string? films, string? tool) : IDisposable
{
    private readonly Maker? _bundles = NewMaker(folder, tool);
    private readonly Maker? _films = NewMaker(films, tool); // They take minutes: whoever waits for a level doesn't wait for them.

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

    /// <summary>Looks for a file by its name alone: what isn't in the catalogue isn't given away.</summary>
    public Answer Find(string name) => Find(Catalogue().FirstOrDefault(entry => entry.File == name));

    /// <summary>Looks for a bundle by its own name.</summary>
    public Answer FindBundle(string name) => Find(Catalogue().FirstOrDefault(entry => entry.Name == name));

    /// <summary>A list or page of the news.</summary>
    public (byte[]? Text, Making? Making) FindNews(string name)
    {
        (string? file, Making? making) = FindBundle(BundleEntry.News);
        if (file == null)
            return (null, making);
        using var news = new BundleArchive(file);
        using Stream? page = news.Open("pages/" + name);
        return page == null ? default : (((MemoryStream)page).ToArray(), null);
    }

    private Answer Find(BundleEntry? entry)
    {
        if (entry == null)
            return new Answer(null, null);
        string file = Path.Combine(folder!, entry.File);
        return entry.Sha256 != "" && File.Exists(file)
            ? new Answer(file, null)
            : new Answer(null, _bundles?.Ask("bundle", entry.Name));
    }

    /// <summary>The page that shows how a level is done.</summary>
    public Answer FindWalkthrough(string name)
    {
        bool isOffered = name.StartsWith('P') || films != folder || Catalogue().Any(entry => entry.Name == name); // A copy for players has all levels, and lists none.
        if (films == null || !isOffered)
            return new Answer(null, null);
        string file = Path.Combine(films, $"walkthrough-{name}.html");
        return File.Exists(file) ? new Answer(Path.GetFullPath(file), null) : new Answer(null, _films?.Ask("film", name));
    }

    public void Dispose()
    {
        _bundles?.Dispose();
        _films?.Dispose();
    }

    private static Maker? NewMaker(string? folder, string? tool) => folder != null && tool != null ? new Maker(Path.GetFullPath(tool), Path.GetFullPath(folder)) : null;

    /// <param name="File">Where it lies; null if it isn't there yet.</param>
    /// <param name="Making">Null if nobody makes it.</param>
    public readonly record struct Answer(string? File, Making? Making);
}
