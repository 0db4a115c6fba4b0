using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Workbench.Build;

/// <summary>
/// What any checkout on this machine has built, for all the others. Each key has one archive, which appears whole or not at all,
/// so any number of builds may read and write at once. Trouble here costs time, never the build.
/// </summary>
/// <param name="folder">Without one, nothing is shared.</param>
public sealed class SharedFiles(string? folder, long limit = 4L << 30)
{
    private const string Note = ".note";

    private bool _hasGrown;

    /// <summary>In the user's cache, which may be emptied at any time.</summary>
    public static SharedFiles OfUser()
    {
        string caches = Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } chosen ? chosen
            : OperatingSystem.IsWindows() ? Path.GetTempPath() // Its other folder for programs' files has the saves under this name.
            : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache");
        return new SharedFiles(Path.Combine(caches, "The Long Ebb", "built"));
    }

    /// <summary>Puts the files of a key into a folder.</summary>
    /// <returns>The note that was kept with them, or null if they must be made.</returns>
    public byte[]? Take(string key, string output)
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

            using var told = new MemoryStream();
            using Stream stream = archive.GetEntry(Note)!.Open();
            stream.CopyTo(told);
            note = told.ToArray();
        });
        Try(() => File.SetLastWriteTimeUtc(PathOf(key), DateTime.UtcNow)); // What is in use stays longest.
        return note;
    }

    /// <param name="files">Below <paramref name="output"/>.</param>
    public void Keep(string key, string output, IEnumerable<string> files, byte[] note)
    {
        if (folder == null)
            return;
        string half = Path.Combine(folder, Path.GetRandomFileName());
        Try(() =>
        {
            Directory.CreateDirectory(folder);
            using (ZipArchive archive = ZipFile.Open(half, ZipArchiveMode.Create))
            {
                foreach (string file in files)
                    archive.CreateEntryFromFile(Path.Combine(output, file), file, CompressionLevel.NoCompression);
                using Stream stream = archive.CreateEntry(Note, CompressionLevel.NoCompression).Open();
                stream.Write(note);
            }

            File.Move(half, PathOf(key), true);
            _hasGrown = true;
        });
        Try(() => File.Delete(half));
    }

    /// <summary>Removes what nobody has used for longest, if there is too much.</summary>
    public void Trim()
    {
        if (folder == null || !_hasGrown)
            return;
        Try(() =>
        {
            FileInfo[] files = [.. new DirectoryInfo(folder).GetFiles().OrderBy(file => file.LastWriteTimeUtc)];
            long size = files.Sum(file => file.Length);
            long wanted = size > limit ? limit * 3 / 4 : size; // Not again at the next build.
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
            // Another build has removed it, or the disk is full: the files are made, and not shared.
        }
    }
}
