using Engine;

namespace Server.Storage;

/// <summary>
/// Reserves a data folder for the one server that is open to players. With a second one, players of one would never hear live what those of the other do.
/// </summary>
internal sealed class FolderLock(string folder) : IDisposable
{
    private static readonly TimeSpan _timeout = TimeSpan.FromSeconds(1), _pause = TimeSpan.FromMilliseconds(50); // A server that is just ending still has the folder.

    private readonly Lock _lock = new();
    private FileStream? _file;

    /// <summary>Reserves the folder until <see cref="Dispose"/>. The system frees it when the program ends, even by a crash.</summary>
    /// <returns>False if another program has it. True if it can't be written at all: then the data is kept in memory.</returns>
    public bool TryTake()
    {
        lock (_lock)
        {
            if (_file != null)
                return true;
            try
            {
                Directory.CreateDirectory(folder);
                long end = Environment.TickCount64 + (long)_timeout.TotalMilliseconds;
                while ((_file = Disk.TryLock(folder)) == null && Environment.TickCount64 < end)
                    Thread.Sleep(_pause);
                return _file != null;
            }
            catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
            {
                return true;
            }
        }
    }

    public void Dispose()
    {
        lock (_lock)
            _file?.Dispose();
    }
}
