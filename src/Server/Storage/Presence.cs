using System.Collections.Concurrent;

namespace Server.Storage;

/// <summary>
/// Keeps track of which players are online: those with an open WebSocket, and those who have sent a request in the last 15 seconds, because their game may not
/// have opened its WebSocket yet.
/// </summary>
internal sealed class Presence
{
    private static readonly TimeSpan _timeout = TimeSpan.FromSeconds(15);

    private readonly ConcurrentDictionary<string, long> _lastRequest = new();

    private readonly ConcurrentDictionary<string, int> _connections = new();

    public void NoteRequest(string player) => _lastRequest[player] = Environment.TickCount64;

    /// <summary>Counts a player's open WebSockets. Call it when one has opened (true), and when it has closed (false).</summary>
    public void CountConnection(string player, bool isOpen) => _connections.AddOrUpdate(player, isOpen ? 1 : 0, (_, count) => count + (isOpen ? 1 : -1));

    public bool IsOnline(string player) => _connections.GetValueOrDefault(player) > 0
        || _lastRequest.TryGetValue(player, out long then) && Environment.TickCount64 - then < _timeout.TotalMilliseconds;
}
