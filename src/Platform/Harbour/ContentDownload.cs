using System.Text.Json;
using Engine;

namespace Platform;

/// <summary>
/// Downloads a bundle, an archive with a level or other content. Waits until the server has made it, and moves it into the cache when it is complete.
/// </summary>
internal sealed class ContentDownload
{
    private const float ShareOfMaking = 0.9f; // While the server still has to make the bundle, the progress goes up to this.
    private const int StillMaking = 202; // The HTTP status while the server is making the bundle.
    private const int MaxTries = 3; // The server can make the bundle anew after the catalogue was read; then it doesn't match.
    private static readonly TimeSpan _pollInterval = TimeSpan.FromSeconds(0.25), _timeout = TimeSpan.FromSeconds(30);

    private readonly CancellationTokenSource _stop = new();
    private readonly ContentStore _store;
    private readonly Web _web;
    private readonly string _name, _address;
    private readonly Task<bool> _task;
    private int _callers;
    private float _makingProgress;

    /// <summary>Begins the download.</summary>
    /// <param name="name">The bundle's name, such as "716".</param>
    /// <param name="address">The full web address of the bundle's file.</param>
    /// <param name="before">
    /// An earlier, stopped download of the same bundle, or null. This one waits for its end, since it may still have the file open.
    /// </param>
    public ContentDownload(ContentStore store, Web web, string name, string address, ContentDownload? before)
    {
        (_store, _web, _name, _address) = (store, web, name, address);
        _task = Task.Run(() => Run(before?._task ?? Task.CompletedTask));
    }

    public float Done { get; private set; }

    public string Folder { get; private set; } = "";

    public bool IsOver => _task.IsCompleted;

    public bool HasFailed => _task.IsCompleted && !_task.Result;

    /// <summary>
    /// Whether all callers have given the download up. Then it ends soon, and a further caller needs a new download: don't call <see cref="AddCaller"/>.
    /// </summary>
    public bool IsStopped => _stop.IsCancellationRequested;

    /// <summary>Returns a new handle to this download, for one more caller. It stops when all callers have called <see cref="Download.Stop"/>.</summary>
    public Download AddCaller()
    {
        Interlocked.Increment(ref _callers);
        return new CallerDownload(this);
    }

    private async Task<bool> Run(Task before)
    {
        try
        {
            await before;
            await DownloadFile(_stop.Token);
            Done = 1;
            return true;
        }
        catch (OperationCanceledException)
        {
            return false;
        }
        catch (Exception trouble) // Such as a full disk, or no server. Whoever waits sees HasFailed, and can try again.
        {
            Log.Write($"{_address} doesn't come: {trouble.Message}");
            return false;
        }
    }

    private async Task DownloadFile(CancellationToken token)
    {
        for (int tries = MaxTries; tries > 0;)
        {
            BundleEntry entry = await _store.Find(_name, token) ?? throw new InvalidDataException("it isn't in the catalogue");
            string file = _store.PathOf(entry), part = file + ".part";
            Folder = Path.GetFileName(Path.GetDirectoryName(file)!);
            if (_store.IsDownloaded(entry))
                return;

            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            try
            {
                if (!await TryDownload(part, entry, token))
                {
                    await Task.Delay(_pollInterval, token);
                    continue;
                }

                tries--;
                entry = await _store.Find(_name, token) ?? entry;
                if (ContentStore.IsWhole(part, entry))
                {
                    Disk.Replace(part, file);
                    return;
                }
            }
            finally
            {
                File.Delete(part);
            }
        }

        throw new InvalidDataException("it isn't what the catalogue has promised");
    }

    /// <summary>Downloads the bundle into a file, unless the server is still making it.</summary>
    /// <returns>False if it is. The progress is then that of the making, and the caller asks again, as often as needed.</returns>
    private async Task<bool> TryDownload(string file, BundleEntry entry, CancellationToken token)
    {
        long most = entry.Sha256 == "" ? long.MaxValue : entry.Size; // Without a hash, the bundle isn't made yet, and its size is an estimate.
        WebReply reply = await _web.Download(_address, file, _timeout, ShowBytes, most, token);
        if (!reply.IsGood)
            throw new InvalidDataException(reply.Status == 0 ? reply.Trouble : $"the answer is {reply.Status}");
        if (reply.Status != StillMaking)
            return true;

        float made = JsonSerializer.Deserialize<Progress>(reply.Bytes)?.Made ?? 0;
        Done = _makingProgress = Math.Max(_makingProgress, ShareOfMaking * Math.Clamp(made, 0, 1));
        return false;

        void ShowBytes(long bytes) => Done = _makingProgress + ((1 - _makingProgress) * Math.Min(1, (float)bytes / entry.Size));
    }

    private sealed record Progress(float Made);

    private sealed class CallerDownload(ContentDownload shared) : Download
    {
        private bool _hasStopped;

        public override float Done => shared.Done;
        public override bool IsOver => _hasStopped || shared.IsOver;
        public override bool HasFailed => _hasStopped || shared.HasFailed;
        public override string Folder => shared.Folder;

        public override void Stop()
        {
            if (IsOver)
                return;
            _hasStopped = true;
            if (Interlocked.Decrement(ref shared._callers) == 0)
                shared._stop.Cancel();
        }
    }
}
