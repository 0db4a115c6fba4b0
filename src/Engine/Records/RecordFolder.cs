using System.Buffers;
using System.Security.Cryptography;
using System.Text.Json;

namespace Engine;

/// <summary>What became of a record that was to be read.</summary>
public enum RecordFate
{
    /// <summary>There is no such file.</summary>
    Missing,
    Read,

    /// <summary>The file was damaged or lost; its last good copy was read and has taken its place.</summary>
    Restored,

    /// <summary>Neither the file nor its copy can be read.</summary>
    Lost,
}

/// <summary>
/// A folder of saved records, each whole in its own encrypted file.
/// When <see cref="Save"/> returns, the system has the new file, and a game that is killed the next moment loses nothing.
/// The disk is never waited for: a thread of its own makes files safe against a power cut, and keeps a good copy of each beside it.
/// </summary>
public sealed class RecordFolder : IDisposable
{
    private static readonly TimeSpan _diskPause = TimeSpan.FromSeconds(1); // A player taps faster than a disk likes to be flushed.

    private readonly RecordCipher _cipher;
    private readonly FileStream? _claim;
    private readonly Dictionary<string, RecordFile> _files = [];
    private readonly ArrayBufferWriter<byte> _text = new();
    private readonly ManualResetEventSlim _isEnding = new();
    private readonly AutoResetEvent _hasSaved = new(false);
    private readonly Thread? _keeper;

    public RecordFolder(string path, RecordCipher cipher)
    {
        Path = path;
        _cipher = cipher;
        try
        {
            Directory.CreateDirectory(path);
            _claim = new FileStream(System.IO.Path.Combine(path, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            IsInUse = IsClaimed(trouble);
            Log.Write($"Nothing will be saved: {trouble.Message}");
            return;
        }

        _keeper = new Thread(KeepCopies) { IsBackground = true, Name = "Saved records" };
        _keeper.Start();
    }

    /// <summary>Tells each file that was written. Whatever ends the game now, this is what it finds again.</summary>
    public event Action<string>? Saved;

    public string Path { get; }

    /// <summary>The folder can't be written to, or is in use: records are read, and nothing is saved.</summary>
    public bool IsReadOnly => _claim == null;

    /// <summary>Another game was there first. The system lets go of its claim when that game ends, however it ends.</summary>
    public bool IsInUse { get; }

    /// <param name="name">A file name, with its sub-folder if it has one.</param>
    /// <exception cref="IOException">Such as a full disk. The file is as it was.</exception>
    public void Save<T>(string name, T record)
    {
        if (IsReadOnly)
            return;

        _text.ResetWrittenCount();
        RecordJson.Write(record, _text);
        try
        {
            FileOf(name).Write(_text.WrittenSpan, _cipher);
        }
        finally
        {
            _hasSaved.Set(); // Also if it failed: what lies aside is tried again.
        }

        Saved?.Invoke(name);
    }

    /// <summary>A damaged file is kept beside the others, for someone may yet mend it.</summary>
    /// <param name="record">Stays as it is unless one could be read.</param>
    public RecordFate Load<T>(string name, ref T record)
    {
        RecordFile file = FileOf(name);
        if (file.IsAside && TryRead(file.AsidePath, ref record))
            return RecordFate.Read;
        bool isThere = File.Exists(file.Path);
        if (!isThere && !File.Exists(file.CopyPath))
            return RecordFate.Missing;
        if (isThere && TryRead(file.Path, ref record))
            return RecordFate.Read;

        if (isThere && !IsReadOnly)
            file.KeepDamaged();
        if (!TryRead(file.CopyPath, ref record))
            return RecordFate.Lost;
        if (!IsReadOnly)
            file.PutBackCopy();
        return RecordFate.Restored;
    }

    public bool Has(string name) => File.Exists(FileOf(name).Path);

    public void Delete(string name)
    {
        if (!IsReadOnly)
            FileOf(name).Delete();
    }

    /// <summary>Waits until all that was saved is safe on the disk.</summary>
    public void Dispose()
    {
        _isEnding.Set();
        _hasSaved.Set();
        _keeper?.Join();
        _claim?.Dispose();
    }

    private static bool IsClaimed(Exception trouble) => (trouble.HResult & 0xFFFF) is 11 or 35 or 32; // As Linux, macOS and Windows say it.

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

    private void KeepCopies()
    {
        var scratch = new ArrayBufferWriter<byte>();
        bool isLastRound;
        do
        {
            _hasSaved.WaitOne();
            isLastRound = _isEnding.IsSet;
            RecordFile[] files;
            lock (_files)
                files = [.. _files.Values];
            foreach (RecordFile file in files)
            {
                file.PutAsideInPlace();
                file.KeepCopy(scratch);
            }

            _isEnding.Wait(_diskPause);
            if (files.Any(file => file.IsAside))
                _hasSaved.Set();
        }
        while (!isLastRound);
    }
}
