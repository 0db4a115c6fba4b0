using System.Security.Cryptography;
using Engine;
using Microsoft.Data.Sqlite;

namespace Server.Storage;

/// <summary>The one file in which a server keeps everything.</summary>
internal sealed class Database : IDisposable
{
    private const int NotADatabase = 26, Corrupt = 11;
    private const int PageSize = 4096;
    private const int AtOnce = 4; // One works, and the next ones stand ready: the disk would idle while they are called.
    private static readonly string[] _files = ["", "-wal", "-shm"];

    private readonly SqliteConnection _connection;
    private readonly Lock _lock = new();
    private readonly SemaphoreSlim _turn = new(AtOnce);

    private Database(string source)
    {
        _connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = source, Pooling = false }.ToString());
        try
        {
            _connection.Open();
            _connection.CreateFunction<string, bool>("is_here", Presence.IsHere);
            using (SqliteCommand command = _connection.CreateCommand())
            {
                command.CommandText = $"PRAGMA journal_mode=WAL; PRAGMA synchronous=FULL; PRAGMA foreign_keys=ON; PRAGMA max_page_count={RoomFor(source) / PageSize}";
                command.ExecuteNonQuery();
            }

            Do(Schema.Update);
            Id = Do(FindId);
        }
        catch
        {
            _connection.Dispose();
            throw;
        }
    }

    /// <summary>Tells this harbour from others, for ever.</summary>
    public string Id { get; }

    public Presence Presence { get; } = new();

    /// <summary>A damaged file is set aside, and where nothing can be written, all is kept in memory: the game must go on.</summary>
    public static Database Open(string folder)
    {
        string file = Path.Combine(folder, "harbour.db");
        try
        {
            Directory.CreateDirectory(folder);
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

    /// <summary>All or nothing. It is safe on the disk when the call returns.</summary>
    public T Do<T>(Func<Table, T> work)
    {
        lock (_lock)
        {
            using SqliteTransaction transaction = _connection.BeginTransaction();
            T result = work(new Table(_connection, transaction));
            transaction.Commit();
            return result;
        }
    }

    /// <summary>The same, for callers: few of those who wait hold a thread, so that all else is answered meanwhile.</summary>
    /// <param name="token">Ends the waiting, and never the work.</param>
    public async Task<T> DoInTurn<T>(Func<Table, T> work, CancellationToken token)
    {
        await _turn.WaitAsync(token);
        try
        {
            return Do(work);
        }
        finally
        {
            _turn.Release();
        }
    }

    public void Do(Action<Table> work) => Do(table =>
    {
        work(table);
        return 0;
    });

    public void Dispose()
    {
        lock (_lock)
            _connection.Dispose();
    }

    /// <summary>Whatever strangers leave here, half of what is free on the disk now stays free: the player's own game is saved there.</summary>
    private static long RoomFor(string file)
    {
        const long Most = int.MaxValue * (long)PageSize, Least = 100 << 20; // A disk that is full now may be tidied up in a moment.
        try
        {
            return Math.Min(new FileInfo(file).Length + Math.Max(new DriveInfo(Path.GetFullPath(file)).AvailableFreeSpace / 2, Least), Most);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return Most; // In memory, or on another machine's disk.
        }
    }

    /// <summary>What players say to each other is for nobody else who uses this machine.</summary>
    private static void KeepPrivate(string file)
    {
        if (OperatingSystem.IsWindows())
            return; // There, the folder belongs to its user anyway.
        File.Open(file, FileMode.OpenOrCreate, FileAccess.Write, FileShare.ReadWrite).Dispose();
        foreach (string end in _files.Where(end => File.Exists(file + end)))
            File.SetUnixFileMode(file + end, UnixFileMode.UserRead | UnixFileMode.UserWrite); // New logs do as their file does.
    }

    private static string FindId(Table table)
    {
        if (table.Setting("id") is { } known)
            return known;
        string id = RandomNumberGenerator.GetHexString(32, lowercase: true);
        table.Set("id", id);
        return id;
    }

    /// <summary>The log belongs to its file: without it, the next one would be damaged, too.</summary>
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
