using System.Net.Sockets;
using Engine;
using Platform;
using Server.Content;
using Server.Live;
using Server.Storage;
using Server.Web;

namespace Server;

/// <summary>The server within a game. It has an address at once and gets ready beside the game: whoever asks early waits a moment.</summary>
public sealed class HarbourServer : ILocalServer, IDisposable
{
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(2);

    private readonly Socket _socket = Sockets.Local();
    private readonly TaskCompletionSource<Subjects> _ready = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly Lines _lines = new();
    private readonly Lock _doorway = new();
    private readonly ServerOptions _options;
    private readonly Thread _start;
    private readonly Shelf _shelf;
    private Database? _database;
    private Listener? _own, _toAll;
    private bool _isOver;

    public HarbourServer(ServerOptions options)
    {
        _options = options;
        _shelf = new Shelf(options.Bundles, options.Films ?? options.Bundles, options.Maker);
        Address = $"http://{_socket.LocalEndPoint}";
        _start = new Thread(Start) { IsBackground = true, Name = "Server", Priority = ThreadPriority.BelowNormal };
        _start.Start();
    }

    public string Address { get; }

    /// <summary>Over when it answers, or never will.</summary>
    public Task Ready => _ready.Task.ContinueWith(_ => { }, TaskScheduler.Default);

    public async Task<string[]> Open()
    {
        Subjects subjects = await _ready.Task;
        return await Task.Run(() => Open(subjects));
    }

    public Task<string[]> JoinAddresses() => Task.Run(() =>
    {
        lock (_doorway)
            return _toAll?.Ways() ?? [];
    });

    public Task Close() => Task.Run(() =>
    {
        lock (_doorway)
        {
            _toAll?.Dispose();
            _toAll = null;
        }
    });

    /// <summary>On a thread of its own: work that the game's thread waits for must not wait for that thread.</summary>
    public void Dispose()
    {
        var end = new Thread(End) { IsBackground = true, Name = "Server's end" };
        end.Start();
        end.Join(_patience);
    }

    private void End()
    {
        _shelf.Dispose();
        _start.Join();
        lock (_doorway)
        {
            _isOver = true;
            _lines.Close(); // They would hold up the rest.
            _toAll?.Dispose();
            _own?.Dispose();
        }

        _socket.Dispose();
        _database?.Dispose();
    }

    private void Start()
    {
        try
        {
            _database = Database.Open(_options.Data);
            var subjects = new Subjects(_database, _options, _lines, _shelf);
            _own = Listener.Start(_socket, [.. subjects.Own, .. subjects.Harbour], isForAll: false);
            _ready.SetResult(subjects);
        }
        catch (Exception trouble) // The game goes on without it; requests must fail at once then.
        {
            Log.Write($"The game's server can't start: {trouble}");
            _socket.Dispose();
            _ready.SetException(trouble);
        }
    }

    private string[] Open(Subjects subjects)
    {
        lock (_doorway)
        {
            if (_isOver)
                return [];
            if (_toAll == null && Sockets.ForAll() is { } socket)
                _toAll = Listener.Start(socket, subjects.Harbour, isForAll: true);
            return _toAll?.Ways() ?? [];
        }
    }
}
