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

    /// <summary>The file was damaged; its last good copy was read and has taken its place.</summary>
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
    private static readonly TimeSpan DiskPause = TimeSpan.FromSeconds(1); // A player taps faster than a disk likes to be flushed.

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
        _claim = Claim(path);
        if (_claim == null)
            return;
        _keeper = new Thread(KeepCopies) { IsBackground = true, Name = "Saved records" };
        _keeper.Start();
    }

    public string Path { get; }

    /// <summary>Another game is using this folder, or it can't be written to: records are read, and nothing is saved.</summary>
    public bool IsReadOnly => _claim == null;

    /// <param name="name">A file name, with its sub-folder if it has one.</param>
    /// <exception cref="IOException">Such as a full disk. The file is as it was.</exception>
    public void Save<T>(string name, T record)
    {
        if (IsReadOnly)
            return;

        _text.ResetWrittenCount();
        RecordJson.Write(record, _text);
        FileOf(name).Write(_text.WrittenSpan, _cipher);
        _hasSaved.Set();
    }

    /// <summary>A damaged file is kept beside the others, for someone may yet mend it.</summary>
    /// <param name="record">Stays as it is unless one could be read.</param>
    public RecordFate Load<T>(string name, ref T record)
    {
        RecordFile file = FileOf(name);
        if (!File.Exists(file.Path))
            return RecordFate.Missing;
        if (TryRead(file.Path, ref record))
            return RecordFate.Read;

        if (!IsReadOnly)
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

    /// <summary>The system lets go of the claim when the game ends, however it ends.</summary>
    private static FileStream? Claim(string path)
    {
        try
        {
            Directory.CreateDirectory(path);
            return new FileStream(System.IO.Path.Combine(path, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"Nothing will be saved: {trouble.Message}");
            return null;
        }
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
                file.KeepCopy(scratch);
            _isEnding.Wait(DiskPause);
        }
        while (!isLastRound);
    }
}
