using System.Text.Json;
using Engine;

namespace Server.Content;

/// <summary>
/// Finds files for players on the disk, and has missing ones made: bundles (archives with a level or other content) and walkthroughs (HTML pages that show how
/// a level is solved).
/// </summary>
/// <param name="folder">Folder of the bundles; null if there are none.</param>
/// <param name="walkthroughs">Folder of the walkthroughs; null if there are none.</param>
/// <param name="tool">Program that makes missing files; null if none can be made.</param>
internal sealed class ContentFiles(string? folder, string? walkthroughs, string? tool) : IDisposable
{
    private readonly ContentBuilder? _bundles = NewBuilder(folder, tool);
    private readonly ContentBuilder? _walkthroughs = NewBuilder(walkthroughs, tool); // These take minutes, so levels don't wait in the same queue.

    /// <summary>Reads the list of all bundles that players can download from the bundles' folder. Empty if there is none, or it can't be read.</summary>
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

    /// <summary>
    /// Finds a bundle by the name of its file. If it isn't made yet, the authors' tool makes it in the background; until then, the result holds the progress
    /// in place of a file. It holds neither if the catalogue doesn't list the file.
    /// </summary>
    public FoundFile Find(string name) => Find(Catalogue().FirstOrDefault(entry => entry.File == name));

    /// <summary>
    /// Finds a bundle by its name, such as "716" for that level. If it isn't made yet, the authors' tool makes it in the background; until then, the result
    /// holds the progress in place of a file. It holds neither if the catalogue doesn't list the bundle.
    /// </summary>
    public FoundFile FindBundle(string name) => Find(Catalogue().FirstOrDefault(entry => entry.Name == name));

    /// <summary>Reads a list or page of the game's news, which are in the bundle "news".</summary>
    /// <param name="name">The file's name, such as "about.html".</param>
    /// <returns>
    /// The file's text; null if there is no such file, or while the bundle is still being made. Only in the latter case, the progress isn't null.
    /// </returns>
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

    /// <summary>
    /// Finds the page that shows how a level is solved. If it isn't made yet, the authors' tool makes it in the background, which takes minutes; until then,
    /// the result holds the progress in place of a file.
    /// </summary>
    /// <param name="name">The level's number, as in the name of its scene, such as "717". "P11-7" is level 7 of the small game 11.</param>
    public FoundFile FindWalkthrough(string name)
    {
        // A published game has a folder of its own for walkthroughs. It has all levels, though its catalogue lists none.
        bool isOffered = name.StartsWith('P') || walkthroughs != folder || Catalogue().Any(entry => entry.Name == name);
        if (walkthroughs == null || !isOffered)
            return new FoundFile(null, null);
        string file = Path.Combine(walkthroughs, $"walkthrough-{name}.html");
        return File.Exists(file) ? new FoundFile(Path.GetFullPath(file), null) : new FoundFile(null, _walkthroughs?.Build("film", name));
    }

    /// <summary>Stops the programs that are making files.</summary>
    public void Dispose()
    {
        _bundles?.Dispose();
        _walkthroughs?.Dispose();
    }

    private static ContentBuilder? NewBuilder(string? folder, string? tool) =>
        folder != null && tool != null ? new ContentBuilder(Path.GetFullPath(tool), Path.GetFullPath(folder)) : null;

    /// <summary>
    /// What a search returns: a file or, while the tool is still making it, the progress. The caller then searches again later. If both are null, there is no
    /// such file, or it can't be made.
    /// </summary>
    /// <param name="File">The path; null if the file isn't there yet.</param>
    /// <param name="Progress">Null if the file is there, or isn't being made.</param>
    public readonly record struct FoundFile(string? File, BuildProgress? Progress);
}
