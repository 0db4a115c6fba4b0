using System.Buffers;

namespace Engine;

/// <summary>The files of one saved record: the record itself, its backup, and copies of files that were found damaged.</summary>
internal sealed class RecordFile(string path)
{
    private readonly Lock _lock = new();
    private byte[] _latest = [];
    private int _latestLength;
    private bool _needsBackup;
    private bool _isPending;
    private bool _mustNotOverwrite;

    public string Path { get; } = path;
    public string BackupPath => Path + ".copy";

    /// <summary>
    /// Whether the latest save is still in <see cref="PendingPath"/>, because it couldn't replace the old file yet. That happens on Windows
    /// while another program reads the old file.
    /// </summary>
    public bool IsPending => Volatile.Read(ref _isPending);

    public string PendingPath => Path + ".new";

    /// <summary>
    /// Encrypts and saves the record. The new file replaces the old one in a single step, so there is a complete one at every moment.
    /// It survives a crash of the game; against power cuts, <see cref="WriteBackup"/> flushes it to the disk later.
    /// </summary>
    public void Write(ReadOnlySpan<byte> plain, RecordCipher cipher)
    {
        if (_mustNotOverwrite)
            throw new IOException($"{Path} could be neither read nor kept, so it is left alone.");

        lock (_lock)
        {
            int length = RecordCipher.EncryptedLength(plain.Length);
            if (_latest.Length < length)
                _latest = new byte[length * 5 / 4]; // With some room, because records get longer during play.
            _latestLength = cipher.Encrypt(plain, _latest);
            _isPending = false;
            File.WriteAllBytes(PendingPath, _latest.AsSpan(0, _latestLength));
            _isPending = true;
            ReplaceOldFile();
        }
    }

    /// <summary>Tries again to replace the old file, if <see cref="Write"/> couldn't.</summary>
    public void RetryReplace()
    {
        lock (_lock)
        {
            if (!_isPending)
                return;
            try
            {
                ReplaceOldFile();
            }
            catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
            {
                // Write has already thrown this exception. There will be another try.
            }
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

        try
        {
            Disk.Flush(Path);
            string newBackup = BackupPath + ".new";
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
        }
    }

    public void CopyDamagedFile()
    {
        try
        {
            int number = 1;
            while (File.Exists(DamagedPath(number)))
                number++;
            File.Copy(Path, DamagedPath(number));
            Log.Write($"The damaged file is kept as {DamagedPath(number)}");
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"The damaged file can't be kept: {trouble.Message}");
            _mustNotOverwrite = true; // The file may be fine, and only locked by another program for now.
        }
    }

    public void RestoreBackup()
    {
        if (_mustNotOverwrite)
            return;
        try
        {
            File.Copy(BackupPath, PendingPath, overwrite: true);
            Disk.Replace(PendingPath, Path);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"The copy of {Path} can't be put back: {trouble.Message}"); // The next save will replace it.
        }
    }

    public void Delete()
    {
        lock (_lock)
        {
            _needsBackup = false;
            _isPending = false;
            File.Delete(BackupPath); // First: if the game ended between the two, the backup would bring the record back.
            File.Delete(Path);
        }
    }

    private void ReplaceOldFile()
    {
        Disk.Replace(PendingPath, Path);
        _isPending = false;
        _needsBackup = true; // Only now is there a new file to back up.
    }

    private string DamagedPath(int number) => $"{Path}.damaged-{number}";
}
