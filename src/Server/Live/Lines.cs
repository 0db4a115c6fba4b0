using System.Collections.Concurrent;

namespace Server.Live;

/// <summary>Everybody who listens just now.</summary>
internal sealed class Lines
{
    private const int MostOfAPlayer = 4;

    private readonly ConcurrentDictionary<Line, bool> _open = new();

    /// <returns>False if the player has too many already.</returns>
    public bool Add(Line line)
    {
        if (_open.Keys.Count(other => other.Player == line.Player) >= MostOfAPlayer)
            return false;
        _open[line] = true;
        return true;
    }

    public void Remove(Line line) => _open.TryRemove(line, out _);

    /// <summary>Something in this list has changed.</summary>
    public void TellList(string path)
    {
        foreach (Line line in _open.Keys)
            line.ListChanged(path);
    }

    public void TellPush(string player)
    {
        foreach (Line line in _open.Keys.Where(line => line.Player == player))
            line.PushCame();
    }

    public void Close()
    {
        foreach (Line line in _open.Keys)
            line.Abort();
    }
}
