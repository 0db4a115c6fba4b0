using System.Collections.Concurrent;

namespace Server.Storage;

/// <summary>Who has been heard of just now.</summary>
internal sealed class Presence
{
    private static readonly TimeSpan _memory = TimeSpan.FromMinutes(2);

    private readonly ConcurrentDictionary<string, long> _heard = new();

    public void Hear(string player) => _heard[player] = Environment.TickCount64;

    public bool IsHere(string player) => _heard.TryGetValue(player, out long then) && Environment.TickCount64 - then < _memory.TotalMilliseconds;
}
