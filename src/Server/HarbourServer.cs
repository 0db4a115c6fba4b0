using System.Net;
using System.Net.Sockets;
using Engine;
using Platform;
using Server.Content;
using Server.Live;
using Server.Storage;
using Server.Web;

namespace Server;

/// <summary>
/// The HTTP server within a game, which can be opened to other players. Its address is known at once; requests that come before it has started wait in the
/// socket's queue.
/// </summary>
public sealed class HarbourServer : ILocalServer, IDisposable
{
    private static readonly TimeSpan _stopTimeout = TimeSpan.FromSeconds(2);

    private readonly Socket _socket = Sockets.Local();
    private readonly TaskCompletionSource<AllPages> _ready = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly GameConnections _connections = new();
    private readonly Lock _publicLock = new();
    private readonly ServerOptions _options;
    private readonly FolderLock _folder;
    private readonly Thread _start;
    private readonly ContentFiles _files;
    private Database? _database;
    private Listener? _localListener, _publicListener;
    private int? _publicPort; // Where others have found this server last. It is opened there again if the port is still free.
    private bool _isOver;

    public HarbourServer(ServerOptions options)
    {
        _options = options;
        _folder = new FolderLock(options.Data);
        _files = new ContentFiles(options.Bundles, options.Walkthroughs ?? options.Bundles, options.BuildTool);
        Address = $"http://{_socket.LocalEndPoint}";
        _start = new Thread(Start) { IsBackground = true, Name = "Server", Priority = ThreadPriority.BelowNormal };
        _start.Start();
    }

    public string Address { get; }

    /// <summary>Completes when the server answers requests, or has failed to start. Never throws: after a failure, all requests fail at once.</summary>
    public Task Ready => _ready.Task.ContinueWith(_ => { }, TaskScheduler.Default);

    public bool IsInUse { get; private set; }

    public async Task<string[]> Open()
    {
        AllPages pages = await _ready.Task;
        return await Task.Run(() => Open(pages));
    }

    public Task<string[]> JoinAddresses() => Task.Run(() =>
    {
        lock (_publicLock)
            return _publicListener?.Addresses() ?? [];
    });

    public Task Close() => Task.Run(() =>
    {
        lock (_publicLock)
        {
            _publicListener?.Dispose();
            _publicListener = null;
        }
    });

    /// <summary>
    /// Stops the server, and waits for that for two seconds at most. It is done on a new thread, since tasks on the game's thread go on only in the next frame.
    /// </summary>
    public void Dispose()
    {
        var stop = new Thread(Stop) { IsBackground = true, Name = "Server's end" };
        stop.Start();
        stop.Join(_stopTimeout);
    }

    private void Stop()
    {
        _files.Dispose();
        _start.Join();
        lock (_publicLock)
        {
            _isOver = true;
            _connections.Close(); // Open WebSockets would delay the listeners' end.
            _publicListener?.Dispose();
            _localListener?.Dispose();
        }

        _socket.Dispose();
        _database?.Dispose();
        _folder.Dispose();
    }

    private void Start()
    {
        try
        {
            _database = Database.Open(_options.Data);
            var pages = new AllPages(_database, _options, _connections, _files);
            _localListener = Listener.Start(_socket, [.. pages.Own, .. pages.Harbour], isPublic: false);
            _ready.SetResult(pages);
            _folder.TryTake(); // If another game or ./serve has the folder, both share the database, but only that one can be open to others.
        }
        catch (Exception trouble) // The game works without the server. With the socket closed, its requests fail at once instead of waiting.
        {
            Log.Write($"The game's server can't start: {trouble}");
            _socket.Dispose();
            _ready.SetException(trouble);
        }
    }

    private string[] Open(AllPages pages)
    {
        lock (_publicLock)
        {
            IsInUse = !_folder.TryTake();
            if (_isOver || IsInUse)
                return [];
            if (_publicListener == null && (Sockets.Public(_publicPort) ?? Sockets.Public()) is { } socket)
            {
                _publicPort = ((IPEndPoint)socket.LocalEndPoint!).Port;
                _publicListener = Listener.Start(socket, pages.Harbour, isPublic: true);
            }

            return _publicListener?.Addresses() ?? [];
        }
    }
}
