using System.Runtime.InteropServices;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>Replaces files in a single step, flushes them to the disk, and locks folders.</summary>
public static partial class Disk
{
    private const int Tries = 6, PauseMilliseconds = 5;

    /// <summary>
    /// Writes a file, and creates its folder if there is none. If the game is killed meanwhile, the old file is still there, or the new one is complete; there
    /// is never a half one. Throws if the disk is full or the file can't be written; the old one stays then.
    /// </summary>
    /// <param name="isFlushed">
    /// Whether the new file is flushed to the disk before it replaces the old one. Then this also holds for a power cut, but takes some milliseconds longer.
    /// </param>
    public static void Write(string path, ReadOnlySpan<byte> content, bool isFlushed = false)
    {
        string newFile = path + ".new";
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        try
        {
            File.WriteAllBytes(newFile, content);
            if (isFlushed)
                Flush(newFile);
            Replace(newFile, path);
        }
        catch
        {
            File.Delete(newFile); // On a full disk, its first part would take the room that other files need.
            throw;
        }
    }

    /// <inheritdoc cref="Write(string, ReadOnlySpan{byte}, bool)"/>
    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Moves a new file to a path in a single step, in place of the old one if there is any. Windows refuses that if the old one is write-protected, or while
    /// a program reads it, as scanners and backups do for a moment after each change, so it is tried a few times. Throws if the last try fails, too.
    /// </summary>
    public static void Replace(string newFile, string path)
    {
        for (int tries = 1; ; tries++)
        {
            try
            {
                File.Move(newFile, path, overwrite: true);
                return;
            }
            catch (Exception trouble) when (OperatingSystem.IsWindows() && tries < Tries && trouble is (IOException or UnauthorizedAccessException))
            {
                AllowWriting(path);
                Thread.Sleep(PauseMilliseconds);
            }
        }
    }

    /// <summary>
    /// Removes the write protection of a file, which it can have if the folder was restored from a read-only backup. Does nothing if there is no such file.
    /// </summary>
    public static void AllowWriting(string path)
    {
        if (new FileInfo(path) is { Exists: true, IsReadOnly: true } file)
            file.IsReadOnly = false;
    }

    /// <summary>
    /// Locks a folder for this program, by a file in the folder. The system unlocks it when that file is closed or the program ends, even by a crash.
    /// </summary>
    /// <returns>The open file; null if another program has locked the folder.</returns>
    /// <exception cref="IOException">The folder can't be written to.</exception>
    /// <exception cref="UnauthorizedAccessException">The folder can't be written to.</exception>
    public static FileStream? TryLock(string folder)
    {
        string path = Path.Combine(folder, "in-use");
        bool isWritable = new FileInfo(path) is not { Exists: true, IsReadOnly: true }; // False if the folder was restored from a backup that was read-only.
        try
        {
            return new FileStream(path, FileMode.OpenOrCreate, isWritable ? FileAccess.ReadWrite : FileAccess.Read, FileShare.None);
        }
        catch (IOException trouble) when ((trouble.HResult & 0xFFFF) is 11 or 35 or 32) // On Linux, macOS and Windows.
        {
            return null;
        }
    }

    internal static void Flush(string path)
    {
        // Windows can't replace an open file, and the game may want to replace this one at any moment. So only files that aren't in use yet are flushed there.
        if (OperatingSystem.IsWindows() && !path.EndsWith(".new", StringComparison.Ordinal))
            return;
        using SafeFileHandle file = File.OpenHandle(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete);
        RandomAccess.FlushToDisk(file);
    }

    /// <summary>Flushes the folder of a file, without which a power cut could undo the file's creation or replacement. Does nothing on Windows.</summary>
    internal static void FlushFolder(string fileInside)
    {
        if (OperatingSystem.IsWindows())
            return;
        int folder = Open(Path.GetDirectoryName(fileInside)!, 0);
        if (folder < 0)
            return;
        _ = Fsync(folder);
        _ = Close(folder);
    }

    [LibraryImport("libc", EntryPoint = "open", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Open(string path, int flags);

    [LibraryImport("libc", EntryPoint = "fsync")]
    private static partial int Fsync(int file);

    [LibraryImport("libc", EntryPoint = "close")]
    private static partial int Close(int file);
}
