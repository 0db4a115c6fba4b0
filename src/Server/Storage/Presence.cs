using System.Collections.Concurrent;

namespace Server.Storage;

/// <summary>Who has been heard of just now.</summary>
internal sealed class Presence
{
    private static readonly TimeSpan _memory = TimeSpan.FromMinutes(2);

    private readonly ConcurrentDictionary<string, long> _heard = new();

    private readonly ConcurrentDictionary<string, int> _listening = new();

    public void Hear(string player) => _heard[player] = Environment.TickCount64;

    /// <summary>A game that listens is there, though it says nothing.</summary>
    public void Listen(string player, bool isOn) => _listening.AddOrUpdate(player, isOn ? 1 : 0, (_, lines) => lines + (isOn ? 1 : -1));

    public bool IsHere(string player) => _listening.GetValueOrDefault(player) > 0 || _heard.TryGetValue(player, out long then) && Environment.TickCount64 - then < _memory.TotalMilliseconds;
}
