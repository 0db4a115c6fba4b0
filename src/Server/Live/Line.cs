using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;
using Microsoft.Data.Sqlite;
using Server.Documents;
using Server.Storage;
using Server.Web;

namespace Server.Live;

/// <summary>
/// The open line to one game. Changes only mark what is to be told, so a slow game gets the newest state and never a queue of old ones.
/// </summary>
/// <param name="mayAsk">Waits while the player's machine asks too much: wishes count as requests do.</param>
internal sealed class Line(WebSocket socket, Database database, string player, Func<CancellationToken, Task> mayAsk)
{
    private const int MostLists = 60, LongestMessage = 1000;

    private readonly ConcurrentDictionary<int, Listening> _lists = new();
    private readonly SemaphoreSlim _news = new(1); // What waited is told at once.
    private readonly long _since = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
    private volatile bool _hasPushes = true;
    private long _lastPush;

    public string Player => player;

    public void ListChanged(string path)
    {
        foreach ((_, Listening list) in _lists)
        {
            if (list.Path != path)
                continue; // Each change comes to all lines of the harbour, and few listen to it.
            list.HasChanged = true;
            Wake();
        }
    }

    public void PushCame()
    {
        _hasPushes = true;
        Wake();
    }

    public void Abort() => socket.Abort();

    public async Task Run(CancellationToken aborted)
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(aborted);
        Task telling = Tell(end.Token);
        try
        {
            await Hear(end.Token);
        }
        catch (Exception trouble) when (trouble is WebSocketException or OperationCanceledException or JsonException or Refusal)
        {
            // Whoever sends nonsense is cut off like one whose cable was pulled.
        }

        socket.Abort();
        await end.CancelAsync();
        await telling;
    }

    private async Task Hear(CancellationToken token)
    {
        byte[] buffer = new byte[LongestMessage];
        while (true)
        {
            int length = 0;
            ValueWebSocketReceiveResult part;
            do
            {
                if (length == buffer.Length)
                    return;
                part = await socket.ReceiveAsync(buffer.AsMemory(length), token);
                length += part.Count;
            }
            while (!part.EndOfMessage);
            if (part.MessageType != WebSocketMessageType.Text || JsonSerializer.Deserialize<Wish>(buffer.AsSpan(0, length)) is not { } wish)
                return;
            await mayAsk(token);
            await Obey(wish, token);
        }
    }

    private async Task Obey(Wish wish, CancellationToken token)
    {
        if (wish.Listen is { } number && wish.Path is { } path && (_lists.Count < MostLists || _lists.ContainsKey(number)))
        {
            _lists[number] = new Listening(path, wish.Order ?? "");
            Wake();
        }

        if (wish.Stop is { } stopped)
            _lists.TryRemove(stopped, out _);
        if (wish.Seen is { } seen)
            await Forget(seen, token);
    }

    /// <summary>If that can't be written, it comes once more with the player's next line. Who was cut off for it would read it again every other second.</summary>
    private async Task Forget(long push, CancellationToken token)
    {
        try
        {
            await database.DoInTurn(table => table.Run($"DELETE FROM pushes WHERE id = {push} AND receiver = {player}"), token);
        }
        catch (SqliteException trouble)
        {
            Log.Write($"A notice that was seen can't be removed: {trouble.Message}");
        }
    }

    private async Task Tell(CancellationToken token)
    {
        try
        {
            while (true)
            {
                await _news.WaitAsync(token);
                foreach ((int number, Listening list) in _lists)
                {
                    if (!list.HasChanged)
                        continue;
                    list.HasChanged = false; // Before it is read: what comes meanwhile counts as new.
                    await Send(new JsonObject { ["Listen"] = number, ["Documents"] = await database.DoInTurn(table => DocumentStore.Read(table, list.Path, player, list.Order), token) }, token);
                }

                if (_hasPushes)
                    await SendPushes(token);
            }
        }
        catch (Exception trouble) when (trouble is WebSocketException or OperationCanceledException or Refusal or ObjectDisposedException or SqliteException)
        {
            socket.Abort();
        }
    }

    private async Task SendPushes(CancellationToken token)
    {
        _hasPushes = false;
        foreach ((long id, string type, string sender, string from, long at) in await database.DoInTurn(table => table.Rows(
            $"SELECT pushes.id, type, sender, name, at FROM pushes JOIN players ON players.id = sender WHERE receiver = {player} AND pushes.id > {_lastPush} ORDER BY pushes.id",
            row => (row.GetInt64(0), row.GetString(1), row.GetString(2), row.GetString(3), row.GetInt64(4))), token))
        {
            _lastPush = id;
            await Send(new JsonObject { ["Push"] = new JsonObject { ["Id"] = id, ["Type"] = type, ["Sender"] = sender, ["From"] = from, ["HasWaited"] = at < _since } }, token);
        }
    }

    private ValueTask Send(JsonObject message, CancellationToken token) =>
        socket.SendAsync(JsonSerializer.SerializeToUtf8Bytes(message).AsMemory(), WebSocketMessageType.Text, true, token);

    private void Wake()
    {
        if (_news.CurrentCount == 0)
            _news.Release();
    }

    private sealed class Listening(string path, string order)
    {
        public string Path => path;
        public string Order => order;
        public volatile bool HasChanged = true; // The first state is always told, also an empty one.
    }

    private sealed record Wish(int? Listen, string? Path, string? Order, int? Stop, long? Seen);
}
