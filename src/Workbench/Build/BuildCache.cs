using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Workbench.Build;

/// <summary>
/// A cache of built files that all checkouts on this machine share. The files of each key are in one archive, which appears complete or not at all, so that
/// several builds can use the cache at once. Errors are ignored: the files are built instead.
/// </summary>
/// <param name="folder">The cache's folder; null for a cache that stays empty.</param>
/// <param name="limit">Size in bytes above which <see cref="Trim"/> deletes files.</param>
public sealed class BuildCache(string? folder, long limit = 4L << 30)
{
    private const string Note = ".note";

    private bool _hasGrown;

    /// <summary>The cache in the user's own folder for caches.</summary>
    public static BuildCache ForUser()
    {
        string caches = Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } chosen ? chosen
            : OperatingSystem.IsWindows() ? Path.GetTempPath() // Not the folder for programs' data, where this name belongs to the game's saves.
            : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache");
        return new BuildCache(Path.Combine(caches, "The Long Ebb", "built"));
    }

    /// <summary>Copies the files of a key from the cache into a folder.</summary>
    /// <returns>The note that was stored with the files; null if the cache doesn't have them.</returns>
    public byte[]? Restore(string key, string output)
    {
        if (folder == null || !File.Exists(PathOf(key)))
            return null;
        byte[]? note = null;
        Try(() =>
        {
            using ZipArchive archive = ZipFile.OpenRead(PathOf(key));
            foreach (ZipArchiveEntry entry in archive.Entries.Where(entry => entry.Name != Note))
            {
                string file = Path.Combine(output, entry.FullName);
                Directory.CreateDirectory(Path.GetDirectoryName(file)!);
                entry.ExtractToFile(file, true);
                File.SetLastWriteTimeUtc(file, DateTime.UtcNow);
            }

            using var content = new MemoryStream();
            using Stream stream = archive.GetEntry(Note)!.Open();
            stream.CopyTo(content);
            note = content.ToArray();
        });
        Try(() => File.SetLastWriteTimeUtc(PathOf(key), DateTime.UtcNow)); // Marks the archive as used just now. See Trim.
        return note;
    }

    /// <summary>Stores built files under a key.</summary>
    /// <param name="key">Must change with the files' sources, so it usually contains a hash of these.</param>
    /// <param name="output">The folder in which the files are.</param>
    /// <param name="files">Paths within <paramref name="output"/>.</param>
    /// <param name="note">Any data, which <see cref="Restore"/> returns.</param>
    public void Store(string key, string output, IEnumerable<string> files, byte[] note)
    {
        if (folder == null)
            return;
        string unfinished = Path.Combine(folder, Path.GetRandomFileName());
        Try(() =>
        {
            Directory.CreateDirectory(folder);
            using (ZipArchive archive = ZipFile.Open(unfinished, ZipArchiveMode.Create))
            {
                foreach (string file in files)
                    archive.CreateEntryFromFile(Path.Combine(output, file), file, CompressionLevel.NoCompression);
                using Stream stream = archive.CreateEntry(Note, CompressionLevel.NoCompression).Open();
                stream.Write(note);
            }

            File.Move(unfinished, PathOf(key), true);
            _hasGrown = true;
        });
        Try(() => File.Delete(unfinished));
    }

    /// <summary>If <see cref="Store"/> has made the cache larger than its limit, deletes the files that weren't used for the longest time.</summary>
    public void Trim()
    {
        if (folder == null || !_hasGrown)
            return;
        Try(() =>
        {
            FileInfo[] files = [.. new DirectoryInfo(folder).GetFiles().OrderBy(file => file.LastWriteTimeUtc)];
            long size = files.Sum(file => file.Length);
            long wanted = size > limit ? limit * 3 / 4 : size; // Less than the limit, so that the next build needn't delete again.
            foreach (FileInfo file in files.TakeWhile(_ => size > wanted))
            {
                size -= file.Length;
                file.Delete();
            }
        });
    }

    private string PathOf(string key) => Path.Combine(folder!, Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(key))));

    private static void Try(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            // Another build has deleted the archive, or the disk is full. The build goes on without the cache.
        }
    }
}
