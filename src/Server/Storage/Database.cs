using System.Security.Cryptography;
using Engine;
using Microsoft.Data.Sqlite;

namespace Server.Storage;

/// <summary>The server's SQLite database, which is a single file. Any thread can use it; transactions run one after the other.</summary>
internal sealed class Database : IDisposable
{
    private const int NotADatabase = 26, Corrupt = 11;
    private const int PageSize = 4096;
    private const int MaxThreads = 4; // One thread writes while the next ones wait for the lock, so that the disk is never idle between them.
    private static readonly string[] _files = ["", "-wal", "-shm"];

    private readonly SqliteConnection _connection;
    private readonly Lock _lock = new();
    private readonly SemaphoreSlim _threads = new(MaxThreads);

    private Database(string source)
    {
        _connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = source, Pooling = false }.ToString());
        try
        {
            _connection.Open();
            _connection.CreateFunction<string, bool>("is_online", Presence.IsOnline);
            _connection.CreateFunction<string, string, bool>("is_same_place", PlaceName.AreSame);
            using (SqliteCommand command = _connection.CreateCommand())
            {
                command.CommandText = $"PRAGMA journal_mode=WAL; PRAGMA synchronous=FULL; PRAGMA foreign_keys=ON; PRAGMA max_page_count={MaxSize(source) / PageSize}";
                command.ExecuteNonQuery();
            }

            RunTransaction(Schema.Update);
            Id = RunTransaction(FindId);
        }
        catch
        {
            _connection.Dispose();
            throw;
        }
    }

    /// <summary>A random id by which games recognise this server, whatever its address. It is made with the database and never changes.</summary>
    public string Id { get; }

    public Presence Presence { get; } = new();

    /// <summary>
    /// Opens the database, or makes a new one. A damaged file is renamed first. If the folder can't be written, all data is kept in memory and lost at the end.
    /// </summary>
    public static Database Open(string folder)
    {
        string file = Path.Combine(folder, "harbour.db");
        try
        {
            Directory.CreateDirectory(folder);
            foreach (string end in _files)
                Disk.AllowWriting(file + end);
            KeepPrivate(file);
            try
            {
                return new Database(file);
            }
            catch (SqliteException trouble) when (trouble.SqliteErrorCode is NotADatabase or Corrupt)
            {
                SetAside(file);
                return new Database(file);
            }
        }
        catch (Exception trouble) when (trouble is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.Write($"{file} can't be used: {trouble.Message}. What players leave here is forgotten at the end.");
            return new Database(":memory:");
        }
    }

    /// <summary>Runs a transaction: when this returns, it is committed to the disk. If the work throws, it is rolled back.</summary>
    public T RunTransaction<T>(Func<Sql, T> work)
    {
        lock (_lock)
        {
            using SqliteTransaction transaction = _connection.BeginTransaction();
            T result = work(new Sql(_connection, transaction));
            transaction.Commit();
            return result;
        }
    }

    /// <summary>
    /// Runs a transaction for a request. While many requests wait for the database, only four of them occupy a thread, so that other requests are still
    /// answered.
    /// </summary>
    /// <param name="token">Cancels only the wait, not a transaction that has begun.</param>
    public async Task<T> RunTransactionAsync<T>(Func<Sql, T> work, CancellationToken token)
    {
        await _threads.WaitAsync(token);
        try
        {
            return RunTransaction(work);
        }
        finally
        {
            _threads.Release();
        }
    }

    public void RunTransaction(Action<Sql> work) => RunTransaction(sql =>
    {
        work(sql);
        return 0;
    });

    public void Dispose()
    {
        lock (_lock)
            _connection.Dispose();
    }

    /// <summary>
    /// How many bytes the database may take up: half of the sum of its present size and the drive's free space, but at least 100 MB. So other players can't
    /// fill the drive, on which the player's own game is saved. Without the present size in the sum, each start would give the database half of what is left.
    /// </summary>
    private static long MaxSize(string file)
    {
        const long Max = int.MaxValue * (long)PageSize, Min = 100 << 20; // The latter even on a full disk: space may be freed soon.
        try
        {
            return Math.Clamp((new FileInfo(file).Length + new DriveInfo(Path.GetFullPath(file)).AvailableFreeSpace) / 2, Min, Max);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return Max; // The database is in memory, or the drive doesn't tell its free space.
        }
    }

    /// <summary>Lets only the current user read the database: it holds what players write to each other.</summary>
    private static void KeepPrivate(string file)
    {
        if (OperatingSystem.IsWindows())
            return; // The user's folder is private there.
        File.Open(file, FileMode.OpenOrCreate, FileAccess.Write, FileShare.ReadWrite).Dispose();
        foreach (string end in _files.Where(end => File.Exists(file + end)))
            File.SetUnixFileMode(file + end, UnixFileMode.UserRead | UnixFileMode.UserWrite); // SQLite gives new log files the mode of the database.
    }

    private static string FindId(Sql sql)
    {
        if (sql.Setting("id") is { } known)
            return known;
        string id = RandomNumberGenerator.GetHexString(32, lowercase: true);
        sql.SaveSetting("id", id);
        return id;
    }

    /// <summary>Renames a damaged database together with its log files, which would damage the new one, too.</summary>
    private static void SetAside(string file)
    {
        int number = 1;
        while (File.Exists($"{file}.damaged-{number}"))
            number++;
        foreach (string end in _files)
        {
            if (File.Exists(file + end))
                File.Move(file + end, $"{file}.damaged-{number}{end}");
        }

        Log.Write($"{file} was damaged. It is set aside, and a new one begins.");
    }
}
