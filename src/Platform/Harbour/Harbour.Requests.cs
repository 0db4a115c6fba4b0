// Requests to servers. Only the server on which players meet gets the player's key with them.
using System.Net.WebSockets;
using System.Text.Json;
using Engine;

namespace Platform;

public sealed partial class Harbour
{
    private const int Unauthorized = 401;
    private const int NotFound = 404; // Never logged: it is a usual answer, such as for a player without a score on a board.
    private static readonly TimeSpan _timeout = TimeSpan.FromSeconds(5);

    /// <summary>
    /// How long the server on which players meet may take to answer. It may be far away, or run on this machine, which may be busy making the next level.
    /// </summary>
    private static readonly TimeSpan _harbourTimeout = TimeSpan.FromSeconds(10);

    private readonly HashSet<string> _logged = [];
    private string? _key;

    public Task<WebReply> Ask(string address, IEnumerable<KeyValuePair<string, string>>? form, CancellationToken token)
    {
        KeyValuePair<string, string>[]? fields = form?.ToArray(); // Copied now: the fields may be computed from values that change before they are sent.
        return Ask(address, () => fields == null
            ? new(HttpMethod.Get, address)
            : new(HttpMethod.Post, address) { Content = new FormUrlEncodedContent(fields) }, token);
    }

    public Task<WebReply> Send(string method, string path, byte[]? body, CancellationToken token)
    {
        string address = Address + path;
        return Ask(address, Make, token);

        HttpRequestMessage Make() => new(new HttpMethod(method), address) { Content = body == null ? null : new ByteArrayContent(body) };
    }

    public async Task<WebSocket?> Connect(string path)
    {
        string harbour = Address;
        int number = ++_lastRequest;
        if (harbour == "" || identity == null || (_key == null && await FetchKey(number, harbour, default) != null))
            return null;

        var socket = new ClientWebSocket();
        try
        {
            socket.Options.SetRequestHeader(HarbourGreeting.KeyHeader, _key);
            (socket.Options.KeepAliveInterval, socket.Options.KeepAliveTimeout) = (_timeout, _timeout);
            using var limit = new CancellationTokenSource(_harbourTimeout);
            await Task.Run(() => socket.ConnectAsync(new Uri("ws" + harbour["http".Length..] + path), limit.Token), limit.Token);
            if (harbour != Address)
            {
                socket.Dispose(); // The player has joined or left a server meanwhile, so this connection leads to the wrong one.
                return null;
            }

            UpdateState(number, true);
            return socket;
        }
        catch (Exception trouble) when (trouble is WebSocketException or OperationCanceledException)
        {
            socket.Dispose();
            _key = null; // Another server, with another key, may answer at this address next time.
            return null;
        }
    }

    private async Task<WebReply> Ask(string where, Func<HttpRequestMessage> request, CancellationToken token)
    {
        if (!Uri.TryCreate(where, UriKind.Absolute, out Uri? address) || address.Scheme is not ("http" or "https"))
            return new WebReply(false, 0, [], "this game has no server");

        string harbour = Address;
        int number = ++_lastRequest;
        bool isHarbour = harbour != "" && IsAt(address, harbour);
        if (isHarbour && identity != null && _key == null && await FetchKey(number, harbour, token) is { } trouble)
            return trouble;

        string? key = isHarbour ? _key : null;
        WebReply reply = await Send(request, key, isHarbour ? _harbourTimeout : _timeout, token);
        if (!reply.IsGood && reply.Status != NotFound && !token.IsCancellationRequested)
            LogOnce(address, reply.Status);
        if (isHarbour && reply.Status == Unauthorized)
            Refusals++;
        if (isHarbour && !token.IsCancellationRequested && harbour == Address)
            UpdateState(number, reply.Status is not (0 or HarbourGreeting.FullStatus), reply.Status == HarbourGreeting.FullStatus);
        return reply;
    }

    /// <summary>
    /// Asks the server on which players meet for its id, and makes the player's key for it. If that fails, the state changes as after any request.
    /// </summary>
    /// <param name="number">Number of the request that needs the key, for <see cref="UpdateState"/>.</param>
    /// <param name="harbour">The server's address.</param>
    /// <returns>Null if that has worked; otherwise the failed reply to hand on.</returns>
    private async Task<WebReply?> FetchKey(int number, string harbour, CancellationToken token)
    {
        WebReply reply = await GetGreeting(harbour, token);
        if (reply.IsGood && ReadGreeting(reply) is { Version: HarbourGreeting.CurrentVersion } greeting)
        {
            if (harbour != Address)
                return new WebReply(false, 0, [], "the player has gone elsewhere");
            (Id, _key) = (greeting.Id, identity!.KeyFor(greeting.Id));
            return null;
        }

        if (!token.IsCancellationRequested)
        {
            LogOnce(new Uri(harbour), 0);
            if (harbour == Address)
                UpdateState(number, false, reply.Status == HarbourGreeting.FullStatus);
        }

        return new WebReply(false, 0, [], "no harbour answers");
    }

    private Task<WebReply> GetGreeting(string harbour, CancellationToken token = default) =>
        Send(() => new(HttpMethod.Get, harbour + HarbourGreeting.Page), null, _timeout, token);

    /// <summary>
    /// Sends a request on another thread, because the first use of the HTTP client takes longer than a frame. The status is 0 if the server can't be reached,
    /// or doesn't answer in time.
    /// </summary>
    /// <param name="make">Makes the request. Called on that thread.</param>
    /// <param name="key">The player's key to send along; null for none.</param>
    private async Task<WebReply> Send(Func<HttpRequestMessage> make, string? key, TimeSpan timeout, CancellationToken token)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(token);
        limit.CancelAfter(timeout);
        try
        {
            return await Task.Run(() =>
            {
                HttpRequestMessage request = make();
                if (key != null)
                    request.Headers.Add(HarbourGreeting.KeyHeader, key);
                return web.Send(request, limit.Token);
            }, limit.Token);
        }
        catch (OperationCanceledException)
        {
            return new WebReply(false, 0, [], "no answer in time");
        }
    }

    private static HarbourGreeting? ReadGreeting(WebReply reply)
    {
        try
        {
            return JsonSerializer.Deserialize<HarbourGreeting>(reply.Bytes) is { Id.Length: > 0 and <= 64 } greeting ? greeting : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static bool IsAt(Uri address, string server) => Uri.TryCreate(server, UriKind.Absolute, out Uri? uri) && uri.Authority == address.Authority;

    /// <summary>Logs a failure, unless the same one was logged before: a server that can't be reached would fill the player's terminal.</summary>
    /// <param name="status">The HTTP status; 0 if there was no answer.</param>
    private void LogOnce(Uri address, int status)
    {
        string trouble = status == 0
            ? $"{address.Authority} can't be reached; the game goes on without it."
            : $"{address.Authority}{address.AbsolutePath} answers with {status}.";
        if (_logged.Add(trouble))
            Log.Write(trouble);
    }
}
