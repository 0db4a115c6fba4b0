using Engine;

namespace Server.Storage;

/// <summary>
/// Reserves a database's folder for one server that is open to players. If a second one used it, players at one server wouldn't be told at once of changes that
/// are made at the other.
/// </summary>
internal sealed class FolderLock(string folder) : IDisposable
{
    private static readonly TimeSpan _timeout = TimeSpan.FromSeconds(1); // For an earlier server to end, which still has the folder.
    private static readonly TimeSpan _pause = TimeSpan.FromMilliseconds(50);

    private readonly Lock _lock = new();
    private FileStream? _file;

    /// <summary>
    /// Reserves the folder until <see cref="Dispose"/>. Waits for up to a second if another program has it. The system frees it when the program ends, even by
    /// a crash.
    /// </summary>
    /// <returns>False if the other program still has it. True if the folder can't be written at all, since the data is then kept in memory.</returns>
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
