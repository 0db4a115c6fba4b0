using System.Runtime.InteropServices;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>Puts files in their places, and waits until the disk itself has what the system was given.</summary>
public static partial class Disk
{
    private const int Tries = 6, PauseMilliseconds = 5;

    /// <summary>
    /// Writes a file, in a new folder if there is none. Whoever reads it meanwhile, or after the game was cut off, finds the old one or the new one,
    /// and never a half.
    /// </summary>
    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        string aside = path + ".new";
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.WriteAllBytes(aside, content);
        Replace(aside, path);
    }

    /// <inheritdoc cref="Write(string, ReadOnlySpan{byte})"/>
    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// The new file takes the old one's place in a single step. Windows refuses that while somebody reads the old one, and scanners and
    /// backups do so for a moment whenever a file has changed.
    /// </summary>
    public static void Replace(string aside, string path)
    {
        for (int tries = 1; ; tries++)
        {
            try
            {
                File.Move(aside, path, overwrite: true);
                return;
            }
            catch (Exception trouble) when (OperatingSystem.IsWindows() && tries < Tries && trouble is (IOException or UnauthorizedAccessException))
            {
                Thread.Sleep(PauseMilliseconds);
            }
        }
    }

    internal static void Flush(string path)
    {
        // Windows refuses to replace a file while it is open, and the game may want to at any moment.
        if (OperatingSystem.IsWindows() && !path.EndsWith(".new", StringComparison.Ordinal))
            return;
        using SafeFileHandle file = File.OpenHandle(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete);
        RandomAccess.FlushToDisk(file);
    }

    /// <summary>A new name in a folder is safe only when the folder is.</summary>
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
