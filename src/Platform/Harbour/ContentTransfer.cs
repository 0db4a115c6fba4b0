using System.Text.Json;
using Engine;

namespace Platform;

/// <summary>Waits for an archive while it is made, brings it, and puts it into the cache only when it is whole.</summary>
internal sealed class ContentTransfer
{
    private const float PartOfMaking = 0.9f;
    private const int Tries = 3; // An archive can be made anew between its promise and its coming.
    private static readonly TimeSpan _pause = TimeSpan.FromSeconds(0.25), _patience = TimeSpan.FromSeconds(30);

    private readonly CancellationTokenSource _stop = new();
    private readonly ContentStore _store;
    private readonly Web _web;
    private readonly string _name, _address;
    private readonly Task<bool> _work;
    private int _waiting;
    private float _made;

    /// <param name="before">A stopped one that may still hold the same file.</param>
    public ContentTransfer(ContentStore store, Web web, string name, string address, ContentTransfer? before)
    {
        (_store, _web, _name, _address) = (store, web, name, address);
        _work = Task.Run(() => BringOrTell(before?._work ?? Task.CompletedTask));
    }

    public float Done { get; private set; }

    public string Folder { get; private set; } = "";

    public bool IsOver => _work.IsCompleted;

    public bool HasFailed => _work.IsCompleted && !_work.Result;

    /// <summary>It was stopped and is about to end.</summary>
    public bool IsForNobody => _stop.IsCancellationRequested;

    /// <summary>Somebody waits for it. It stops when nobody does any more.</summary>
    public Fetch Join()
    {
        Interlocked.Increment(ref _waiting);
        return new Waiting(this);
    }

    private async Task<bool> BringOrTell(Task before)
    {
        try
        {
            await before;
            await Bring(_stop.Token);
            Done = 1;
            return true;
        }
        catch (OperationCanceledException)
        {
            return false;
        }
        catch (Exception trouble) // A full disk, a server that is off: whoever waits sees it, and can try again.
        {
            Log.Write($"{_address} doesn't come: {trouble.Message}");
            return false;
        }
    }

    private async Task Bring(CancellationToken token)
    {
        for (int tries = Tries; tries > 0;)
        {
            BundleEntry entry = await _store.Find(_name, token) ?? throw new InvalidDataException("it isn't in the catalogue");
            string file = _store.PathOf(entry), part = file + ".part";
            Folder = Path.GetFileName(Path.GetDirectoryName(file)!);
            if (_store.IsHere(entry))
                return;

            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            try
            {
                long most = entry.Sha256 == "" ? long.MaxValue : entry.Size; // While it is being made, its size is only guessed.
                WebReply reply = await _web.Save(_address, part, _patience, came => Done = _made + ((1 - _made) * Math.Min(1, (float)came / entry.Size)), most, token);
                if (!reply.IsGood)
                    throw new InvalidDataException(reply.Status == 0 ? reply.Trouble : $"the answer is {reply.Status}");
                if (reply.Status == 202)
                {
                    // However long it takes: the server says so only while somebody is at work on it.
                    float made = JsonSerializer.Deserialize<Progress>(reply.Bytes)?.Made ?? 0;
                    Done = _made = Math.Max(_made, PartOfMaking * Math.Clamp(made, 0, 1));
                    await Task.Delay(_pause, token);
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

    private sealed record Progress(float Made);

    private sealed class Waiting(ContentTransfer transfer) : Fetch
    {
        private bool _hasStopped;

        public override float Done => transfer.Done;
        public override bool IsOver => _hasStopped || transfer.IsOver;
        public override bool HasFailed => _hasStopped || transfer.HasFailed;
        public override string Folder => transfer.Folder;

        public override void Stop()
        {
            if (IsOver)
                return;
            _hasStopped = true;
            if (Interlocked.Decrement(ref transfer._waiting) == 0)
                transfer._stop.Cancel();
        }
    }
}
