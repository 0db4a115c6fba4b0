using System.Net.WebSockets;
using System.Text.Json;

namespace Platform;

/// <summary>
/// Hears of changes at the harbour as they happen. It connects when somebody listens first, and again after each interruption, when all
/// that is listened to is told anew. All of it is on the game's thread.
/// </summary>
public sealed class LiveLine
{
    private const int FirstPause = 2, LongestPause = 30, LargestMessage = 4 << 20;

    private readonly IHarbour _harbour;
    private readonly Dictionary<int, Listener> _listeners = [];
    private WebSocket? _socket;
    private CancellationTokenSource _pause = new();
    private bool _isRunning;
    private int _lastNumber;

    public LiveLine(IHarbour harbour)
    {
        _harbour = harbour;
        string place = harbour.Address;
        harbour.Changed += () =>
        {
            if (place == harbour.Address)
                return;
            place = harbour.Address;
            _socket?.Abort();
            _pause.Cancel(); // Nobody waits for the old one.
        };
    }

    /// <summary>Its id, kind, sender's name, and whether it has waited.</summary>
    public event Action<int, Push>? PushCame;

    /// <param name="told">Gets the documents as they were sent.</param>
    public IDisposable Listen(string path, string? order, Action<JsonElement> told)
    {
        var listener = new Listener(this, ++_lastNumber, path, order, told);
        _listeners[listener.Number] = listener;
        Say(listener.Order);
        Start();
        return listener;
    }

    public void Start()
    {
        if (!_isRunning)
            _ = Run();
        _isRunning = true;
    }

    /// <summary>Whoever says something while there is no connection isn't heard.</summary>
    public async void Say(object order)
    {
        if (_socket is not { State: WebSocketState.Open } socket)
            return;
        try
        {
            await socket.SendAsync(JsonSerializer.SerializeToUtf8Bytes(order), WebSocketMessageType.Text, true, default);
        }
        catch (Exception trouble) when (trouble is WebSocketException or OperationCanceledException or InvalidOperationException or ObjectDisposedException)
        {
            socket.Abort();
        }
    }

    private async Task Run()
    {
        for (int pause = FirstPause; ; pause = Math.Min(pause * 2, LongestPause))
        {
            _socket = await _harbour.Connect("/live");
            if (_socket != null)
            {
                pause = FirstPause;
                foreach (Listener listener in _listeners.Values.ToArray())
                    Say(listener.Order);
                await Hear(_socket);
                _socket.Dispose();
                _socket = null;
            }

            try
            {
                await Task.Delay(TimeSpan.FromSeconds(pause), _pause.Token);
            }
            catch (OperationCanceledException)
            {
                _pause = new CancellationTokenSource();
            }
        }
    }

    private async Task Hear(WebSocket socket)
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
                        Array.Resize(ref buffer, buffer.Length < LargestMessage ? buffer.Length * 2 : throw new JsonException("endless"));
                    part = await socket.ReceiveAsync(buffer.AsMemory(length), default);
                    length += part.Count;
                }
                while (!part.EndOfMessage);
                if (part.MessageType != WebSocketMessageType.Text)
                    return;
                using JsonDocument message = JsonDocument.Parse(buffer.AsMemory(0, length));
                Tell(message.RootElement);
            }
        }
        catch (Exception trouble) when (trouble is WebSocketException or OperationCanceledException or ObjectDisposedException or JsonException or InvalidOperationException or FormatException)
        {
            socket.Abort(); // The next connection tells everything anew.
        }
    }

    private void Tell(JsonElement message)
    {
        if (message.TryGetProperty("Listen", out JsonElement number) && _listeners.TryGetValue(number.GetInt32(), out Listener? listener))
            listener.Told(message.GetProperty("Documents"));
        if (message.TryGetProperty("Push", out JsonElement push))
        {
            PushCame?.Invoke(push.GetProperty("Id").GetInt32(), new Push(
                push.GetProperty("Type").GetString() ?? "", PlayerText.Name(push.GetProperty("From").GetString() ?? ""), push.GetProperty("HasWaited").GetBoolean(),
                push.TryGetProperty("Sender", out JsonElement sender) ? sender.GetString() ?? "" : ""));
        }
    }

    private sealed class Listener(LiveLine line, int number, string path, string? order, Action<JsonElement> told) : IDisposable
    {
        public int Number => number;
        public object Order => new { Listen = number, Path = path, Order = order };
        public Action<JsonElement> Told => told;

        public void Dispose()
        {
            if (line._listeners.Remove(number))
                line.Say(new { Stop = number });
        }
    }
}
