using System.Buffers;

namespace Engine;

/// <summary>One saved record on the disk: its file, the last good copy, and files that were found damaged.</summary>
internal sealed class RecordFile(string path)
{
    private readonly Lock _lock = new();
    private byte[] _latest = [];
    private int _latestLength;
    private bool _needsCopy;
    private bool _isAside;
    private bool _isOutOfReach;

    public string Path { get; } = path;
    public string CopyPath => Path + ".copy";

    /// <summary>The latest file is whole and couldn't take its place yet, such as while a backup reads the old one on Windows.</summary>
    public bool IsAside => Volatile.Read(ref _isAside);

    public string AsidePath => Path + ".new";

    /// <summary>
    /// The new file is written aside and then takes the old one's place in a single step, so that there is a whole one at every moment.
    /// It isn't flushed: what the system has been given outlives the game.
    /// </summary>
    public void Write(ReadOnlySpan<byte> plain, RecordCipher cipher)
    {
        if (_isOutOfReach)
            throw new IOException($"{Path} could be neither read nor kept, so it is left alone.");

        lock (_lock)
        {
            int length = RecordCipher.EncryptedLength(plain.Length);
            if (_latest.Length < length)
                _latest = new byte[length * 5 / 4]; // Room to grow: records get longer while one plays.
            _latestLength = cipher.Encrypt(plain, _latest);
            _isAside = false;
            File.WriteAllBytes(AsidePath, _latest.AsSpan(0, _latestLength));
            _isAside = true;
            PutInPlace();
        }
    }

    /// <summary>Tries once more what <see cref="Write"/> couldn't do.</summary>
    public void PutAsideInPlace()
    {
        lock (_lock)
        {
            if (!_isAside)
                return;
            try
            {
                PutInPlace();
            }
            catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
            {
                // Whoever saved was told already.
            }
        }
    }

    /// <summary>Makes the file safe against a power cut, then its copy. Slow, and never done where a player waits.</summary>
    public void KeepCopy(ArrayBufferWriter<byte> scratch)
    {
        scratch.ResetWrittenCount();
        lock (_lock)
        {
            if (!_needsCopy)
                return;
            _needsCopy = false;
            scratch.Write(_latest.AsSpan(0, _latestLength));
        }

        try
        {
            Disk.Flush(Path);
            string aside = CopyPath + ".new";
            File.WriteAllBytes(aside, scratch.WrittenSpan);
            Disk.Flush(aside);
            Disk.Replace(aside, CopyPath);
            Disk.FlushFolder(Path);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"No copy of {Path}: {trouble.Message}");
        }
    }

    public void KeepDamaged()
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
            _isOutOfReach = true; // It may well be whole, and only barred to us for now.
        }
    }

    public void PutBackCopy()
    {
        if (_isOutOfReach)
            return;
        try
        {
            File.Copy(CopyPath, AsidePath, overwrite: true);
            Disk.Replace(AsidePath, Path);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"The copy of {Path} can't be put back: {trouble.Message}"); // It has been read, and the next save does the same.
        }
    }

    public void Delete()
    {
        lock (_lock)
        {
            _needsCopy = false;
            _isAside = false;
            File.Delete(CopyPath); // First, or it could bring the record back.
            File.Delete(Path);
        }
    }

    private void PutInPlace()
    {
        Disk.Replace(AsidePath, Path);
        _isAside = false;
        _needsCopy = true; // Not before: there would be nothing to make safe yet.
    }

    private string DamagedPath(int number) => $"{Path}.damaged-{number}";
}
