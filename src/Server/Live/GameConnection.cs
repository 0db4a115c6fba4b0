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
/// The WebSocket to one game, by which it gets new notifications, and the lists of documents to which it has subscribed. A change only marks a list, so that a
/// slow game gets just the newest state.
/// </summary>
/// <param name="player">The player's id.</param>
/// <param name="key">Hash of the key with which the player's game has connected.</param>
/// <param name="waitForLimit">Called for each message from the game. Completes as soon as the limit for requests from its address allows one more.</param>
internal sealed class GameConnection(WebSocket socket, Database database, string player, string key, Func<CancellationToken, Task> waitForLimit)
{
    private const int MaxSubscriptions = 60, MaxMessageBytes = 1000;

    private readonly ConcurrentDictionary<int, Subscription> _subscriptions = new();
    private readonly SemaphoreSlim _wakeUp = new(1); // Begins with 1, so that waiting notifications are sent at once.
    private readonly long _openedAt = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
    private volatile bool _hasPushes = true;
    private long _lastPushId;

    public string Player => player;

    public void ListChanged(string path)
    {
        foreach ((_, Subscription subscription) in _subscriptions)
        {
            if (subscription.Path != path)
                continue; // All connections hear of each change, and most haven't subscribed to its list.
            subscription.HasChanged = true;
            Wake();
        }
    }

    public void PushAdded()
    {
        _hasPushes = true;
        Wake();
    }

    public void Abort() => socket.Abort();

    public async Task Run(CancellationToken aborted)
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(aborted);
        Task sending = SendChanges(end.Token);
        try
        {
            await Receive(end.Token);
        }
        catch (Exception trouble) when (trouble is WebSocketException or OperationCanceledException or JsonException or Refusal)
        {
            // The connection was lost, or the game has sent something invalid. Either way it ends here.
        }

        socket.Abort();
        await end.CancelAsync();
        await sending;
    }

    private async Task Receive(CancellationToken token)
    {
        byte[] buffer = new byte[MaxMessageBytes];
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
            if (part.MessageType != WebSocketMessageType.Text || JsonSerializer.Deserialize<ClientMessage>(buffer.AsSpan(0, length)) is not { } message)
                return;
            await waitForLimit(token);
            await Handle(message, token);
        }
    }

    private async Task Handle(ClientMessage message, CancellationToken token)
    {
        if (message.Listen is { } number && message.Path is { } path && (_subscriptions.Count < MaxSubscriptions || _subscriptions.ContainsKey(number)))
        {
            _subscriptions[number] = new Subscription(path, message.Order ?? "");
            Wake();
        }

        if (message.Stop is { } stopped)
            _subscriptions.TryRemove(stopped, out _);
        if (message.Seen is { } seen)
            await DeletePush(seen, token);
    }

    /// <summary>
    /// Deletes a notification that the game has shown. A database error is only logged: if it closed the connection, the game would connect again and get the
    /// same notification.
    /// </summary>
    private async Task DeletePush(long push, CancellationToken token)
    {
        try
        {
            await database.RunTransactionAsync(sql => sql.Run($"DELETE FROM pushes WHERE id = {push} AND receiver = {player}"), token);
        }
        catch (SqliteException trouble)
        {
            Log.Write($"A notice that was seen can't be removed: {trouble.Message}");
        }
    }

    private async Task SendChanges(CancellationToken token)
    {
        try
        {
            while (true)
            {
                await _wakeUp.WaitAsync(token);
                foreach ((int number, Subscription subscription) in _subscriptions)
                {
                    if (!subscription.HasChanged)
                        continue;
                    subscription.HasChanged = false; // Reset before the list is read, so that a change meanwhile sends the list again.
                    JsonArray documents = await database.RunTransactionAsync(sql => DocumentStore.Read(sql, subscription.Path, player, key, subscription.Order), token);
                    await Send(new JsonObject { ["Listen"] = number, ["Documents"] = documents }, token);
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
        foreach ((long id, string type, string sender, string from, long at) in await database.RunTransactionAsync(sql => sql.Rows($"""
            SELECT pushes.id, type, sender, name, at FROM pushes JOIN players ON players.id = sender
            WHERE receiver = {player} AND pushes.id > {_lastPushId} ORDER BY pushes.id
            """, row => (row.GetInt64(0), row.GetString(1), row.GetString(2), row.GetString(3), row.GetInt64(4))), token))
        {
            _lastPushId = id;
            var push = new JsonObject { ["Id"] = id, ["Type"] = type, ["Sender"] = sender, ["From"] = from, ["HasWaited"] = at < _openedAt };
            await Send(new JsonObject { ["Push"] = push }, token);
        }
    }

    private ValueTask Send(JsonObject message, CancellationToken token) =>
        socket.SendAsync(JsonSerializer.SerializeToUtf8Bytes(message).AsMemory(), WebSocketMessageType.Text, true, token);

    private void Wake()
    {
        if (_wakeUp.CurrentCount == 0)
            _wakeUp.Release();
    }

    private sealed class Subscription(string path, string order)
    {
        public string Path => path;
        public string Order => order;
        public volatile bool HasChanged = true; // A new subscription gets the list at once, even if it is empty.
    }

    private sealed record ClientMessage(int? Listen, string? Path, string? Order, int? Stop, long? Seen);
}
