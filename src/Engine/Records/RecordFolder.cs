using System.Buffers;
using System.Security.Cryptography;
using System.Text.Json;

namespace Engine;

/// <summary>How the loading of a record went.</summary>
public enum RecordFate
{
    /// <summary>There is neither a file of this name nor a backup of one.</summary>
    Missing,
    Read,

    /// <summary>The file was damaged or missing, and the record was read from its backup. That has replaced the file, if it could be written.</summary>
    Restored,

    /// <summary>Neither the file nor its backup can be read. A copy of the damaged file was kept, if it could be written.</summary>
    Lost,
}

/// <summary>
/// A folder of saved records, each in an encrypted file of its own.
/// Once <see cref="Save"/> has returned, a crash of the game loses nothing. Records that can't be written are kept in memory, so that the game can go on.
/// A thread in the background flushes the files to the disk, which protects them from power cuts, and keeps a backup of each.
/// </summary>
public sealed class RecordFolder : IDisposable
{
    private static readonly TimeSpan _backupInterval = TimeSpan.FromSeconds(1); // The game may save several times a second, and flushing is slow.

    // When the game ends while another program blocks a file, the last save is tried again for up to a second.
    private const int LastRounds = 20, LastPauseMilliseconds = 50;

    private readonly RecordCipher _cipher;
    private readonly FileStream? _lockFile;
    private readonly Dictionary<string, RecordFile> _files = [];
    private readonly Dictionary<string, byte[]> _kept = []; // The text of records that are newer than their files.
    private readonly ArrayBufferWriter<byte> _text = new();
    private readonly ManualResetEventSlim _isEnding = new();
    private readonly AutoResetEvent _hasSaved = new(false);
    private readonly Thread? _backupThread;

    public RecordFolder(string path, RecordCipher cipher)
    {
        Path = path;
        _cipher = cipher;
        try
        {
            Directory.CreateDirectory(path);
            _lockFile = Disk.TryLock(path);
            IsInUse = _lockFile == null;
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"Nothing will be saved: {trouble.Message}");
        }

        if (IsInUse)
            Log.Write($"Nothing will be saved: another game uses {path}.");
        if (IsReadOnly)
            return;

        _backupThread = new Thread(WriteBackups) { IsBackground = true, Name = "Saved records" };
        _backupThread.Start();
    }

    /// <summary>
    /// Raised when a record has been written to its file, with the record's name.
    /// </summary>
    public event Action<string>? Saved;

    public string Path { get; }

    /// <summary>
    /// Whether the folder couldn't be written to when it was opened, or another game was using it. Then deleting does nothing, and saved records are only kept
    /// in memory.
    /// </summary>
    public bool IsReadOnly => _lockFile == null;

    /// <summary>
    /// Whether another running game had locked the folder when this one opened it. Stays true when that game ends, until this game opens the folder anew.
    /// </summary>
    public bool IsInUse { get; }

    /// <param name="name">The record's file in this folder. It can lie in a sub-folder, which must exist.</param>
    /// <exception cref="IOException">
    /// The record can't be written, for example because the disk is full. The old file stays. If only another program was reading it, the new one replaces it
    /// soon.
    /// </exception>
    /// <exception cref="UnauthorizedAccessException">The same, but the system has refused access to the file.</exception>
    public void Save<T>(string name, T record)
    {
        ReadOnlySpan<byte> text = ToText(record);
        if (IsReadOnly)
            _kept[name] = text.ToArray();
        else
            Write(name, text);
    }

    /// <summary>Keeps a record in memory until it is saved again or <see cref="WriteKept"/> is called. <see cref="Load"/> reads it from there.</summary>
    /// <param name="name">See <see cref="Save"/>.</param>
    public void SaveLater<T>(string name, T record) => _kept[name] = ToText(record).ToArray();

    /// <summary>Whether the latest version of a record is only kept in memory.</summary>
    public bool IsKept(string name) => _kept.ContainsKey(name);

    /// <summary>Writes all records that are only kept in memory. Those that still can't be written stay there.</summary>
    public void WriteKept()
    {
        foreach (string name in IsReadOnly ? [] : _kept.Keys.ToArray())
        {
            try
            {
                if (_kept.TryGetValue(name, out byte[]? text)) // False if a listener of Saved has saved the record meanwhile.
                    Write(name, text);
            }
            catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
            {
                Log.Write($"{name} still can't be saved: {trouble.Message}");
            }
        }
    }

    /// <summary>
    /// Reads a record, or its backup if the file is damaged or missing. A copy of a damaged file is kept, in case it can be repaired. If that copy can't be
    /// written, the file is left alone: saving the record then throws an <see cref="IOException"/>.
    /// </summary>
    /// <param name="record">Gets the record that was read. Stays as it is if none could be read.</param>
    public RecordFate Load<T>(string name, ref T record)
    {
        if (_kept.TryGetValue(name, out byte[]? text))
        {
            record = RecordJson.Read<T>(text);
            return RecordFate.Read;
        }

        RecordFile file = FileOf(name);
        bool isThere = File.Exists(file.Path);
        if (!isThere && !File.Exists(file.BackupPath))
            return RecordFate.Missing;
        if (isThere && TryRead(file.Path, ref record))
            return RecordFate.Read;

        if (isThere && !IsReadOnly)
            file.CopyDamagedFile();
        if (!TryRead(file.BackupPath, ref record))
            return RecordFate.Lost;
        if (!IsReadOnly)
            file.RestoreBackup();
        return RecordFate.Restored;
    }

    /// <summary>Whether the record's file exists. A backup alone doesn't count, although <see cref="Load"/> would restore it.</summary>
    public bool Has(string name) => File.Exists(FileOf(name).Path);

    public void Delete(string name)
    {
        if (IsReadOnly)
            return;
        _kept.Remove(name);
        FileOf(name).Delete();
    }

    /// <summary>Waits until all saved records are flushed to the disk and backed up, then unlocks the folder.</summary>
    public void Dispose()
    {
        _isEnding.Set();
        _hasSaved.Set();
        _backupThread?.Join();
        _lockFile?.Dispose();
    }

    /// <summary>Writes a record's text to its file. If that fails, keeps the text, and throws the exception.</summary>
    private void Write(string name, ReadOnlySpan<byte> text)
    {
        try
        {
            FileOf(name).Write(text, _cipher);
            _kept.Remove(name);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            _kept[name] = text.ToArray();
            throw;
        }
        finally
        {
            _hasSaved.Set(); // Also after a failure, so that the thread tries again to replace the old file.
        }

        Saved?.Invoke(name);
    }

    /// <summary>Returns a record as text. The next call overwrites it.</summary>
    private ReadOnlySpan<byte> ToText<T>(T record)
    {
        _text.ResetWrittenCount();
        RecordJson.Write(record, _text);
        return _text.WrittenSpan;
    }

    private RecordFile FileOf(string name)
    {
        lock (_files)
        {
            if (!_files.TryGetValue(name, out RecordFile? file))
                _files.Add(name, file = new RecordFile(System.IO.Path.Combine(Path, name)));
            return file;
        }
    }

    private bool TryRead<T>(string path, ref T record)
    {
        try
        {
            record = RecordJson.Read<T>(_cipher.Decrypt(File.ReadAllBytes(path)));
            return true;
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException or CryptographicException or JsonException)
        {
            Log.Write($"{path} can't be read: {trouble.Message}");
            return false;
        }
    }

    private void WriteBackups()
    {
        var scratch = new ArrayBufferWriter<byte>();
        int roundsLeft = LastRounds;
        while (true)
        {
            _hasSaved.WaitOne();
            bool isEnding = _isEnding.IsSet;
            RecordFile[] files;
            lock (_files)
                files = [.. _files.Values];
            foreach (RecordFile file in files)
            {
                file.RetryReplace();
                file.WriteBackup(scratch);
            }

            bool isPending = files.Any(file => file.IsPending);
            if (isEnding && (!isPending || --roundsLeft == 0))
                return;
            if (isEnding)
                Thread.Sleep(LastPauseMilliseconds);
            else
                _isEnding.Wait(_backupInterval);
            if (isPending)
                _hasSaved.Set();
        }
    }
}
