using System.Buffers;
using System.Security.Cryptography;
using System.Text;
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

    /// <summary>Neither the file nor its backup can be read. A damaged file was renamed.</summary>
    Lost,
}

/// <summary>
/// A folder of saved records, each in an encrypted file of its own.
/// Whenever the game ends, even by a crash, the folder has all records as they were after the last save that has succeeded. If a record can't be written, for
/// example because the disk is full, the game can go on: this record and all that are saved after it are kept in memory, and the next save that succeeds
/// writes them together. So the game only has to save its records in the right order.
/// A thread in the background flushes the files to the disk, which protects them from power cuts, and keeps a backup of each.
/// </summary>
public sealed class RecordFolder : IDisposable
{
    private static readonly TimeSpan _backupInterval = TimeSpan.FromSeconds(1); // The game may save several times a second, and flushing is slow.

    private const string WaitingFile = "Waiting.json"; // Holds the WaitingRecords, and is deleted when all of them are in their own files.

    private readonly RecordCipher _cipher;
    private readonly FileStream? _lockFile;
    private readonly Dictionary<string, RecordFile> _files = [];
    private readonly Dictionary<string, string> _waiting = []; // The text of records that are newer than their files; empty for a deleted record.
    private readonly ArrayBufferWriter<byte> _text = new();
    private readonly ManualResetEventSlim _isEnding = new();
    private readonly AutoResetEvent _hasSaved = new(false);
    private readonly Thread? _backupThread;
    private bool _hasBlockedFile, _isSavingTogether;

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
        var waiting = new WaitingRecords();
        Load(WaitingFile, ref waiting);
        foreach ((string name, string text) in waiting.Names.Zip(waiting.Texts))
            _waiting[name] = text;
        if (IsReadOnly)
            return;

        _backupThread = new Thread(WriteBackups) { IsBackground = true, Name = "Saved records" };
        _backupThread.Start();
    }

    /// <summary>Raised when a file has been written, with its name. That is a record's name, or that of the file for several records together.</summary>
    public event Action<string>? Saved;

    /// <summary>Raised when a save fails. Not raised again before one has succeeded, which then has also written what couldn't be saved before.</summary>
    public event Action? Failed;

    public string Path { get; }

    /// <summary>
    /// Whether the folder couldn't be written to when it was opened, or another game was using it, or a file in it can be neither read nor renamed. Then
    /// deleting does nothing, and saved records are only kept in memory.
    /// </summary>
    public bool IsReadOnly => _lockFile == null || _hasBlockedFile;

    /// <summary>
    /// Whether another running game had locked the folder when this one opened it. Stays true when that game ends, until this game opens the folder anew.
    /// </summary>
    public bool IsInUse { get; }

    /// <summary>Whether the last save has failed, so that a kill would now lose what was saved since the last one that has succeeded.</summary>
    public bool HasFailed { get; private set; }

    private bool CanWriteAtOnce => _waiting.Count == 0 && !_isSavingTogether && !IsReadOnly;

    /// <summary>Saves a record as it is now, and all records that couldn't be saved before.</summary>
    /// <param name="name">The record's file in this folder. It can lie in a sub-folder.</param>
    /// <returns>
    /// False if that isn't possible now, for example because the disk is full. The next save of any record tries again. Always true if
    /// <see cref="IsReadOnly"/>, and within <see cref="SaveTogether"/>.
    /// </returns>
    public bool Save<T>(string name, T record)
    {
        ReadOnlySpan<byte> text = ToText(record);
        return (CanWriteAtOnce && Write(name, text)) || SaveWithOthers(name, Encoding.UTF8.GetString(text));
    }

    /// <summary>
    /// Runs an action that saves several records, and then writes them in one step: after a kill, either all of them are saved or none. If the action throws an
    /// exception, they are written with the next save. Calls can't be nested.
    /// </summary>
    /// <returns>See <see cref="Save"/>.</returns>
    public bool SaveTogether(Action saves)
    {
        _isSavingTogether = true;
        try
        {
            saves();
        }
        finally
        {
            _isSavingTogether = false;
        }

        return WriteWaiting();
    }

    /// <summary>Reads a record, or its backup if the file is damaged or missing. A damaged file is renamed, in case it can be repaired.</summary>
    /// <param name="record">Gets the record that was read. Stays as it is if none could be read.</param>
    public RecordFate Load<T>(string name, ref T record)
    {
        if (_waiting.TryGetValue(name, out string? text))
        {
            if (text == "")
                return RecordFate.Missing;
            record = RecordJson.FromText<T>(text);
            return RecordFate.Read;
        }

        RecordFile file = FileOf(name);
        bool isThere = File.Exists(file.Path);
        if (!isThere && !File.Exists(file.BackupPath))
            return RecordFate.Missing;
        if (isThere && TryRead(file.Path, ref record))
            return RecordFate.Read;

        if (isThere && !IsReadOnly && !file.SetAside())
        {
            _hasBlockedFile = true; // The file may be fine, and only used by another program for now. What is saved without it wouldn't fit to it.
            Fail();
        }

        if (!TryRead(file.BackupPath, ref record))
            return RecordFate.Lost;
        if (!IsReadOnly)
            file.RestoreBackup();
        return RecordFate.Restored;
    }

    /// <summary>Whether the record was saved. A backup alone doesn't count, although <see cref="Load"/> would restore it.</summary>
    public bool Has(string name) => _waiting.TryGetValue(name, out string? text) ? text != "" : File.Exists(FileOf(name).Path);

    /// <summary>Deletes a record and its backup. Does nothing if <see cref="IsReadOnly"/>.</summary>
    /// <returns>See <see cref="Save"/>.</returns>
    public bool Delete(string name) => IsReadOnly || (CanWriteAtOnce && FileOf(name).Delete()) || SaveWithOthers(name, "");

    /// <summary>Waits until all saved records are flushed to the disk and backed up, then unlocks the folder.</summary>
    public void Dispose()
    {
        _isEnding.Set();
        _hasSaved.Set();
        _backupThread?.Join();
        _lockFile?.Dispose();
    }

    /// <param name="text">The record's text; empty to delete the record.</param>
    private bool SaveWithOthers(string name, string text)
    {
        _waiting[name] = text;
        return _isSavingTogether || WriteWaiting();
    }

    /// <summary>
    /// Writes the records that are newer than their files: first all into one file, from which the next start reads them if the game is killed now, and then
    /// each into its own.
    /// </summary>
    /// <returns>False if none could be written.</returns>
    private bool WriteWaiting()
    {
        if (IsReadOnly)
            return true;
        if (!Write(WaitingFile, ToText(new WaitingRecords { Names = [.. _waiting.Keys], Texts = [.. _waiting.Values] })))
        {
            Fail();
            return false;
        }

        if (_waiting.All(WriteToItsFile) && FileOf(WaitingFile).Delete())
            _waiting.Clear();
        return true;
    }

    private bool WriteToItsFile(KeyValuePair<string, string> record) =>
        record.Value == "" ? FileOf(record.Key).Delete() : Write(record.Key, Encoding.UTF8.GetBytes(record.Value));

    private bool Write(string name, ReadOnlySpan<byte> text)
    {
        if (!FileOf(name).Write(text, _cipher))
            return false;
        HasFailed = false;
        _hasSaved.Set();
        Saved?.Invoke(name);
        return true;
    }

    private void Fail()
    {
        if (!HasFailed)
            Failed?.Invoke();
        HasFailed = true;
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
        while (true)
        {
            _hasSaved.WaitOne();
            bool isEnding = _isEnding.IsSet;
            RecordFile[] files;
            lock (_files)
                files = [.. _files.Values];
            foreach (RecordFile file in files)
                file.WriteBackup(scratch);
            if (isEnding)
                return;
            _isEnding.Wait(_backupInterval);
        }
    }
}

/// <summary>Records that are saved in one file until they can be written to their own: the names of these, and the records' texts in the same order.</summary>
[Savable]
internal sealed class WaitingRecords
{
    public List<string> Names = [], Texts = [];
}
