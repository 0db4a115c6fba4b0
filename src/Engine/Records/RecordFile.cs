using System.Buffers;

namespace Engine;

/// <summary>The files of one saved record: the record itself, its backup, and older files that were found damaged.</summary>
internal sealed class RecordFile(string path)
{
    private readonly Lock _lock = new();
    private byte[] _latest = [];
    private int _latestLength;
    private bool _needsBackup;

    public string Path { get; } = path;
    public string BackupPath => Path + ".copy";

    /// <summary>
    /// Encrypts and saves the record. The new file replaces the old one in a single step, so there is a complete one at every moment.
    /// It survives a crash of the game; against power cuts, <see cref="WriteBackup"/> flushes it to the disk later.
    /// </summary>
    /// <returns>False if that isn't possible, for example because the disk is full. The old file stays then.</returns>
    public bool Write(ReadOnlySpan<byte> plain, RecordCipher cipher)
    {
        lock (_lock)
        {
            int length = RecordCipher.EncryptedLength(plain.Length);
            if (_latest.Length < length)
                _latest = new byte[length * 5 / 4]; // With some room, because records get longer during play.
            _latestLength = cipher.Encrypt(plain, _latest);
            _needsBackup = Try(() => Disk.Write(Path, _latest.AsSpan(0, _latestLength)));
            return _needsBackup;
        }
    }

    /// <summary>
    /// Flushes the latest save to the disk, and then makes it the backup. Does nothing if it is the backup already. This is slow, so it is called on a thread
    /// of its own.
    /// </summary>
    /// <param name="scratch">A buffer that is used for all records, to save memory.</param>
    public void WriteBackup(ArrayBufferWriter<byte> scratch)
    {
        scratch.ResetWrittenCount();
        lock (_lock)
        {
            if (!_needsBackup)
                return;
            _needsBackup = false;
            scratch.Write(_latest.AsSpan(0, _latestLength));
        }

        string newBackup = BackupPath + ".new";
        try
        {
            Disk.Flush(Path);
            File.WriteAllBytes(newBackup, scratch.WrittenSpan);
            Disk.Flush(newBackup);
            lock (_lock)
            {
                // If the record was deleted meanwhile, its backup would bring it back.
                if (File.Exists(Path))
                    Disk.Replace(newBackup, BackupPath);
                else
                    File.Delete(newBackup);
            }

            Disk.FlushFolder(Path);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"No copy of {Path}: {trouble.Message}");
            Try(() => File.Delete(newBackup)); // On a full disk, its first part would take the room that the records need.
        }
    }

    /// <summary>Renames the file, which is damaged, so that it may be repaired.</summary>
    /// <returns>False if that isn't possible, for example because another program uses the file. Then it may not be damaged at all.</returns>
    public bool SetAside()
    {
        int number = 1;
        while (File.Exists($"{Path}.damaged-{number}"))
            number++;
        return Try(() => File.Move(Path, $"{Path}.damaged-{number}"));
    }

    /// <summary>Makes the backup the record's file. If that isn't possible, the next save does it.</summary>
    public void RestoreBackup() => Try(() => Disk.Write(Path, File.ReadAllBytes(BackupPath)));

    /// <returns>False if the file couldn't be deleted.</returns>
    public bool Delete()
    {
        lock (_lock)
        {
            _needsBackup = false;
            return Try(() =>
            {
                File.Delete(BackupPath); // First: if the game ended between the two, the backup would bring the record back.
                File.Delete(Path);
            });
        }
    }

    private bool Try(Action change)
    {
        try
        {
            change();
            return true;
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"{Path} can't be changed: {trouble.Message}");
            return false;
        }
    }
}
