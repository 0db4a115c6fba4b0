using System.Net.WebSockets;
using System.Text.Json;
using Engine;

namespace Platform;

/// <summary>Asks over the web, and tells harbours who asks.</summary>
public sealed partial class Harbour
{
    private const int NotThere = 404; // An answer like any other: that player has no time on that board.
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(5);

    /// <summary>For harbours, which take what players own: one may be far away, and the own one waits while this machine makes the next level.</summary>
    private static readonly TimeSpan _morePatience = TimeSpan.FromSeconds(10);

    private readonly HashSet<string> _told = [];
    private string? _key;

    public Task<WebReply> Ask(string address, IEnumerable<KeyValuePair<string, string>>? form, CancellationToken token)
    {
        KeyValuePair<string, string>[]? fields = form?.ToArray(); // Read now: it may speak of what changes.
        return Ask(address, () => fields == null
            ? new(HttpMethod.Get, address)
            : new(HttpMethod.Post, address) { Content = new FormUrlEncodedContent(fields) }, token);
    }

    public Task<WebReply> Send(string method, string path, byte[]? body, CancellationToken token)
    {
        string address = Address + path;
        return Ask(address, () => new HttpRequestMessage(new HttpMethod(method), address) { Content = body == null ? null : new ByteArrayContent(body) }, token);
    }

    public async Task<WebSocket?> Connect(string path)
    {
        string harbour = Address;
        int question = ++_lastQuestion;
        if (harbour == "" || identity == null || (_key == null && await Greet(question, harbour, default) != null))
            return null;

        var socket = new ClientWebSocket();
        try
        {
            socket.Options.SetRequestHeader(HarbourGreeting.KeyHeader, _key);
            (socket.Options.KeepAliveInterval, socket.Options.KeepAliveTimeout) = (_patience, _patience);
            using var limit = new CancellationTokenSource(_morePatience);
            await Task.Run(() => socket.ConnectAsync(new Uri("ws" + harbour["http".Length..] + path), limit.Token), limit.Token);
            if (harbour == Address)
                Notice(question, true);
            return socket;
        }
        catch (Exception trouble) when (trouble is WebSocketException or OperationCanceledException)
        {
            socket.Dispose();
            _key = null; // Somebody else may answer there next time.
            return null;
        }
    }

    private async Task<WebReply> Ask(string where, Func<HttpRequestMessage> request, CancellationToken token)
    {
        if (!Uri.TryCreate(where, UriKind.Absolute, out Uri? address) || address.Scheme is not ("http" or "https"))
            return new WebReply(false, 0, [], "this game has no server");

        string harbour = Address;
        int question = ++_lastQuestion;
        bool isHarbour = harbour != "" && IsAt(address, harbour);
        if (isHarbour && identity != null && _key == null && await Greet(question, harbour, token) is { } trouble)
            return trouble;

        string? key = isHarbour ? _key : null;
        WebReply reply = await Send(request, key, isHarbour ? _morePatience : _patience, token);
        if (!reply.IsGood && reply.Status != NotThere && !token.IsCancellationRequested)
            Tell(address, reply.Status);
        if (isHarbour && !token.IsCancellationRequested && harbour == Address)
            Notice(question, reply.Status is not (0 or HarbourGreeting.FullStatus), reply.Status == HarbourGreeting.FullStatus);
        return reply;
    }

    /// <summary>Learns whose key is asked for.</summary>
    /// <returns>Null if all is well.</returns>
    private async Task<WebReply?> Greet(int question, string harbour, CancellationToken token)
    {
        WebReply reply = await Hail(harbour, token);
        if (reply.IsGood && ReadGreeting(reply) is { Version: HarbourGreeting.CurrentVersion } greeting)
        {
            if (harbour != Address)
                return new WebReply(false, 0, [], "the player has gone elsewhere");
            (Id, _key) = (greeting.Id, identity!.KeyFor(greeting.Id));
            return null;
        }

        if (!token.IsCancellationRequested)
        {
            Tell(new Uri(harbour), 0);
            if (harbour == Address)
                Notice(question, false, reply.Status == HarbourGreeting.FullStatus);
        }

        return new WebReply(false, 0, [], "no harbour answers");
    }

    private Task<WebReply> Hail(string harbour, CancellationToken token = default) =>
        Send(() => new(HttpMethod.Get, harbour + HarbourGreeting.Page), null, _patience, token);

    /// <summary>Everything to do with the web happens beside the game: its first use takes longer than a frame may.</summary>
    private async Task<WebReply> Send(Func<HttpRequestMessage> make, string? key, TimeSpan patience, CancellationToken token)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(token);
        limit.CancelAfter(patience);
        try
        {
            return await Task.Run(() =>
            {
                HttpRequestMessage request = make();
                if (key != null)
                    request.Headers.Add(HarbourGreeting.KeyHeader, key);
                return web.Ask(request, limit.Token);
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

    /// <summary>Each trouble once: a server that isn't there would fill the player's terminal.</summary>
    private void Tell(Uri address, int status)
    {
        string trouble = status == 0
            ? $"{address.Authority} can't be reached; the game goes on without it."
            : $"{address.Authority}{address.AbsolutePath} answers with {status}.";
        if (_told.Add(trouble))
            Log.Write(trouble);
    }
}
