using System.Net.WebSockets;
using System.Text.Json;

namespace Platform;

/// <summary>
/// The WebSocket to the server on which players meet, which sends new notifications and changed lists of documents by it at once. It connects when it is first
/// needed, and again after each interruption; then all lists are sent anew. Use it only on the game's thread.
/// </summary>
public sealed class LiveConnection
{
    private const int MinPauseSeconds = 2, MaxPauseSeconds = 30, MaxMessageBytes = 4 << 20;

    private readonly IHarbour _harbour;
    private readonly Dictionary<int, Subscription> _subscriptions = [];
    private WebSocket? _socket;
    private CancellationTokenSource _pause = new();
    private bool _isRunning;
    private int _lastNumber;

    public LiveConnection(IHarbour harbour)
    {
        _harbour = harbour;
        string place = harbour.Address;
        harbour.Changed += () =>
        {
            if (place == harbour.Address)
            {
                if (harbour.State != HarbourState.Away)
                    ConnectNow();
                return;
            }

            place = harbour.Address;
            _socket?.Abort();
            _pause.Cancel(); // Connects to the new server at once.
        };
    }

    /// <summary>
    /// Raised on the game's thread for each notification, with its id. Whoever has shown it must call <see cref="Send"/> with { Seen = id }; otherwise, the
    /// server sends it again after each interruption.
    /// </summary>
    public event Action<int, Push>? PushReceived;

    /// <summary>Subscribes to a list of documents. Dispose the result to end that.</summary>
    /// <param name="path">The list's path, such as "QuorPlayers/PLAYER/Sharing", where PLAYER is a player's id.</param>
    /// <param name="order">The field to sort by, the smallest value first; null for the order in which they were sent.</param>
    /// <param name="received">
    /// Called on the game's thread with all documents of the list, at first and after each change. The JSON can only be read during the call.
    /// </param>
    public IDisposable Listen(string path, string? order, Action<JsonElement> received)
    {
        var subscription = new Subscription(this, ++_lastNumber, path, order, received);
        _subscriptions[subscription.Number] = subscription;
        Send(subscription.Request);
        Start();
        return subscription;
    }

    /// <summary>Connects, unless that has begun already. Only needed to get notifications, since <see cref="Listen"/> calls it, too.</summary>
    public void Start()
    {
        if (!_isRunning)
            _ = Run();
        _isRunning = true;
    }

    /// <summary>
    /// Ends the pause that follows a failure to connect. Called when the server has answered a request, so that news don't wait until the pause is over. Does
    /// nothing if there is a connection.
    /// </summary>
    public void ConnectNow()
    {
        if (_socket == null)
            _pause.Cancel();
    }

    /// <summary>
    /// Sends a message, such as new { Seen = id }, to the server as JSON. Without a connection, it is lost. Only subscriptions are sent again when
    /// there is a connection.
    /// </summary>
    public async void Send(object message)
    {
        if (_socket is not { State: WebSocketState.Open } socket)
            return;
        try
        {
            await socket.SendAsync(JsonSerializer.SerializeToUtf8Bytes(message), WebSocketMessageType.Text, true, default);
        }
        catch (Exception trouble) when (trouble is WebSocketException or OperationCanceledException or InvalidOperationException or ObjectDisposedException)
        {
            socket.Abort();
        }
    }

    private async Task Run()
    {
        int pause = MinPauseSeconds;
        while (true)
        {
            _socket = await _harbour.Connect("/live");
            if (_socket != null)
            {
                pause = MinPauseSeconds;
                foreach (Subscription subscription in _subscriptions.Values.ToArray())
                    Send(subscription.Request);
                await Receive(_socket);
                _socket.Dispose();
                _socket = null;
            }

            try
            {
                await Task.Delay(TimeSpan.FromSeconds(pause), _pause.Token);
                pause = Math.Min(pause * 2, MaxPauseSeconds);
            }
            catch (OperationCanceledException)
            {
                _pause = new CancellationTokenSource();
                pause = MinPauseSeconds;
            }
        }
    }

    private async Task Receive(WebSocket socket)
    {
        byte[] buffer = new byte[4096];
        try
        {
            while (true)
            {
                int length = 0;
                ValueWebSocketReceiveResult part;
                do
                {
                    if (length == buffer.Length)
                        Array.Resize(ref buffer, buffer.Length < MaxMessageBytes ? buffer.Length * 2 : throw new JsonException("endless"));
                    part = await socket.ReceiveAsync(buffer.AsMemory(length), default);
                    length += part.Count;
                }
                while (!part.EndOfMessage);
                if (part.MessageType != WebSocketMessageType.Text)
                    return;
                using JsonDocument message = JsonDocument.Parse(buffer.AsMemory(0, length));
                Handle(message.RootElement);
            }
        }
        catch (Exception trouble) // No failure may end Run: there would be no more news until the next start of the game.
        {
            socket.Abort(); // Run connects again, and the server then sends all lists anew.
            if (trouble is not (WebSocketException or OperationCanceledException or ObjectDisposedException)) // These mean that the connection was lost.
                Engine.Log.Write($"A message from the server can't be used: {trouble}");
        }
    }

    private void Handle(JsonElement message)
    {
        if (message.TryGetProperty("Listen", out JsonElement number) && _subscriptions.TryGetValue(number.GetInt32(), out Subscription? subscription))
            subscription.Received(message.GetProperty("Documents"));
        if (message.TryGetProperty("Push", out JsonElement push))
        {
            string type = push.GetProperty("Type").GetString() ?? "", from = PlayerText.Name(push.GetProperty("From").GetString() ?? "");
            string sender = push.TryGetProperty("Sender", out JsonElement id) ? id.GetString() ?? "" : "";
            PushReceived?.Invoke(push.GetProperty("Id").GetInt32(), new Push(type, from, push.GetProperty("HasWaited").GetBoolean(), sender));
        }
    }

    private sealed class Subscription(LiveConnection connection, int number, string path, string? order, Action<JsonElement> received) : IDisposable
    {
        public int Number => number;
        public object Request => new { Listen = number, Path = path, Order = order };
        public Action<JsonElement> Received => received;

        public void Dispose()
        {
            if (connection._subscriptions.Remove(number))
                connection.Send(new { Stop = number });
        }
    }
}
