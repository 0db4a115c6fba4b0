using System.Collections.Concurrent;

namespace Server.Live;

/// <summary>The open WebSockets, one for each running game that is connected to this server.</summary>
internal sealed class GameConnections
{
    private const int MaxPerPlayer = 4;

    private readonly ConcurrentDictionary<GameConnection, bool> _open = new();

    /// <returns>False if the player has too many connections already; then it isn't added.</returns>
    public bool Add(GameConnection connection)
    {
        if (_open.Keys.Count(other => other.Player == connection.Player) >= MaxPerPlayer)
            return false;
        _open[connection] = true;
        return true;
    }

    public void Remove(GameConnection connection) => _open.TryRemove(connection, out _);

    /// <summary>Sends a changed list of documents to all games that have subscribed to it.</summary>
    /// <param name="path">The list's path, as in <see cref="Documents.DocumentList"/>.</param>
    public void NotifyList(string path)
    {
        foreach (GameConnection connection in _open.Keys)
            connection.ListChanged(path);
    }

    /// <summary>Sends the notifications that the database has for a player, and that weren't sent yet, to all games in which the player is online.</summary>
    public void NotifyPush(string player)
    {
        foreach (GameConnection connection in _open.Keys.Where(connection => connection.Player == player))
            connection.PushAdded();
    }

    public void Close()
    {
        foreach (GameConnection connection in _open.Keys)
            connection.Abort();
    }
}
