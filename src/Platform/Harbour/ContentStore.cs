using System.Security.Cryptography;
using System.Text.Json;
using Engine;

namespace Platform;

/// <summary>
/// Downloads bundles into a cache, which may be emptied at any time. Bundles are archives with a level or other content. They get there only if their size and
/// hash match the server's catalogue.
/// </summary>
/// <param name="server">Address of the server that has the catalogue.</param>
/// <param name="cache">The cache's folder. Nothing else may lie in it.</param>
/// <param name="pathOf">Returns the full path at which a bundle is saved. That can also be outside the cache.</param>
public sealed class ContentStore(Web web, string server, string cache, Func<BundleEntry, string> pathOf) : IContentStore
{
    private static readonly TimeSpan _catalogueTimeout = TimeSpan.FromSeconds(30); // Long enough for a server that is still starting on a busy machine.

    private readonly Dictionary<string, ContentDownload> _downloads = [];
    private volatile Dictionary<string, BundleEntry> _catalogue = [];

    public event Action? Changed;

    public bool Offers(string name) => _catalogue.ContainsKey(name);

    public long SizeOf(string name) => _catalogue.GetValueOrDefault(name)?.Size ?? 0;

    public async Task Refresh()
    {
        await ReadCatalogue(default);
        Changed?.Invoke();
    }

    public async Task<long> MissingBytes(string name)
    {
        BundleEntry? entry = await Find(name, default);
        return entry == null ? -1 : await Task.Run(() => IsDownloaded(entry)) ? 0 : entry.Size;
    }

    public Download StartDownload(string name, string address)
    {
        if (!_downloads.TryGetValue(name, out ContentDownload? download) || download.IsOver || download.IsStopped)
            _downloads[name] = download = new ContentDownload(this, web, name, address, download);
        return download.AddCaller();
    }

    public BundleArchive? Open(string name)
    {
        if (_catalogue.GetValueOrDefault(name) is not { } entry || !File.Exists(PathOf(entry)))
            return null;
        try
        {
            return new BundleArchive(PathOf(entry));
        }
        catch (InvalidDataException trouble)
        {
            Log.Write($"{PathOf(entry)} is damaged and must be fetched again: {trouble.Message}");
            File.Delete(PathOf(entry));
            return null;
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException) // Such as a virus scanner that has the file for a moment.
        {
            Log.Write($"{PathOf(entry)} can't be opened now: {trouble.Message}");
            return null;
        }
    }

    public bool Has(string folder) => IsPlainName(folder) && Directory.Exists(Path.Combine(cache, folder));

    public bool Delete(string folder)
    {
        if (!IsPlainName(folder))
            return false; // Such a name would lead out of the cache. It can come from a manipulated saved game.
        string path = Path.Combine(cache, folder);
        try
        {
            if (!Directory.Exists(path) || new DirectoryInfo(path).LinkTarget != null)
                return false;
            Directory.Delete(path, recursive: true);
            return true;
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"{path} can't be removed now: {trouble.Message}");
            return false;
        }
    }

    /// <summary>
    /// Downloads the catalogue and returns the entry of a bundle, such as "716"; null if there is none. If the server doesn't answer, uses the last known
    /// catalogue, which is empty at first.
    /// </summary>
    internal async Task<BundleEntry?> Find(string name, CancellationToken token)
    {
        await ReadCatalogue(token);
        return _catalogue.GetValueOrDefault(name);
    }

    internal string PathOf(BundleEntry entry) => pathOf(entry);

    internal bool IsDownloaded(BundleEntry entry) => entry.Sha256 != "" && IsWhole(PathOf(entry), entry);

    internal static bool IsWhole(string path, BundleEntry entry)
    {
        if (!File.Exists(path) || new FileInfo(path).Length != entry.Size)
            return false;
        using FileStream file = File.OpenRead(path);
        return Convert.ToHexStringLower(SHA256.HashData(file)) == entry.Sha256;
    }

    private async Task ReadCatalogue(CancellationToken token)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(token);
        limit.CancelAfter(_catalogueTimeout);
        try
        {
            WebReply reply = await Task.Run(() => web.Get($"{server}/{BundleEntry.Catalogue}", limit.Token), limit.Token);
            if (reply.IsGood && JsonSerializer.Deserialize<BundleEntry[]>(reply.Bytes) is { } entries)
                _catalogue = entries.Where(entry => IsPlainName(entry.File)).DistinctBy(entry => entry.Name).ToDictionary(entry => entry.Name);
        }
        catch (OperationCanceledException) when (!token.IsCancellationRequested)
        {
            // The server doesn't answer: the last known catalogue stays valid.
        }
        catch (JsonException trouble)
        {
            Log.Write($"The catalogue can't be read: {trouble.Message}");
        }
    }

    private static bool IsPlainName(string name) =>
        name.Length is > 2 and < 100 && name.Trim('.') != "" && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-' or '.');
}
