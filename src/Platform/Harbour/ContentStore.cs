using System.Security.Cryptography;
using System.Text.Json;
using Engine;

namespace Platform;

/// <summary>
/// Keeps bundles in a cache that may be emptied at any time, each in a folder of its own. What isn't what the catalogue promised never gets there.
/// </summary>
/// <param name="cache">Only this store's folders lie in it.</param>
/// <param name="pathOf">Where an archive belongs: in a folder of the cache, or elsewhere.</param>
public sealed class ContentStore(Web web, string server, string cache, Func<BundleEntry, string> pathOf) : IContentStore
{
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(30); // The server may still be starting, on a machine that has much to do.

    private readonly Dictionary<string, ContentTransfer> _coming = [];
    private volatile Dictionary<string, BundleEntry> _catalogue = [];

    public event Action? Changed;

    public bool Offers(string name) => _catalogue.ContainsKey(name);

    public long SizeOf(string name) => _catalogue.GetValueOrDefault(name)?.Size ?? 0;

    /// <summary>Asks what there is, so that <see cref="Offers"/> knows it.</summary>
    public async Task Refresh()
    {
        await ReadCatalogue(default);
        Changed?.Invoke();
    }

    public async Task<long> Missing(string name)
    {
        BundleEntry? entry = await Find(name, default);
        return entry == null ? -1 : await Task.Run(() => IsHere(entry)) ? 0 : entry.Size;
    }

    /// <summary>Who asks for what is on its way already joins those who wait for it.</summary>
    public Fetch Start(string name, string address)
    {
        if (!_coming.TryGetValue(name, out ContentTransfer? transfer) || transfer.IsOver || transfer.IsForNobody)
            _coming[name] = transfer = new ContentTransfer(this, web, name, address, transfer);
        return transfer.Join();
    }

    public BundleArchive? Open(string name)
    {
        if (_catalogue.GetValueOrDefault(name) is not { } entry || !File.Exists(PathOf(entry)))
            return null;
        try
        {
            return new BundleArchive(PathOf(entry));
        }
        catch (Exception trouble) when (trouble is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Write($"{PathOf(entry)} is damaged and must be fetched again: {trouble.Message}");
            File.Delete(PathOf(entry));
            return null;
        }
    }

    public bool Has(string folder) => IsPlain(folder) && Directory.Exists(Path.Combine(cache, folder));

    /// <summary>The name can come from a player's file, or from somebody who wrote one: it must lead to a folder of this cache and nowhere else.</summary>
    public bool Delete(string folder)
    {
        if (!IsPlain(folder))
            return false;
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

    /// <summary>The newest line of the catalogue; if nobody answers, the last one that was heard.</summary>
    internal async Task<BundleEntry?> Find(string name, CancellationToken token)
    {
        await ReadCatalogue(token);
        return _catalogue.GetValueOrDefault(name);
    }

    internal string PathOf(BundleEntry entry) => pathOf(entry);

    internal bool IsHere(BundleEntry entry) => entry.Sha256 != "" && IsWhole(PathOf(entry), entry);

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
        limit.CancelAfter(_patience);
        try
        {
            WebReply reply = await Task.Run(() => web.Get($"{server}/{BundleEntry.Catalogue}", limit.Token), limit.Token);
            if (reply.IsGood && JsonSerializer.Deserialize<BundleEntry[]>(reply.Bytes) is { } entries)
                _catalogue = entries.Where(entry => IsPlain(entry.File)).DistinctBy(entry => entry.Name).ToDictionary(entry => entry.Name);
        }
        catch (OperationCanceledException) when (!token.IsCancellationRequested)
        {
            // Nobody answers; what is known stays true.
        }
        catch (JsonException trouble)
        {
            Log.Write($"The catalogue can't be read: {trouble.Message}");
        }
    }

    private static bool IsPlain(string name) =>
        name.Length is > 2 and < 100 && name.Trim('.') != "" && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-' or '.');
}
