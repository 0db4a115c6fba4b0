using System.IO.Compression;
using System.Security.Cryptography;

namespace Engine;

/// <summary>
/// A downloaded bundle: a zip archive that is read without being unpacked to the disk. An archive with a file of an unsafe name, kind or
/// size is refused before anything of it is used.
/// </summary>
public sealed class BundleArchive : IAssetSource, IDisposable
{
    private const long LargestFile = 256L << 20, LargestSum = 2L << 30;

    private readonly ZipArchive _zip;
    private readonly Dictionary<string, ZipArchiveEntry> _entries = new(StringComparer.OrdinalIgnoreCase); // Some disks ignore case, too.
    private readonly Lock _lock = new();

    /// <exception cref="InvalidDataException">The archive is damaged or not safe.</exception>
    public BundleArchive(string file)
    {
        _zip = ZipFile.OpenRead(file);
        try
        {
            long sum = 0;
            foreach (ZipArchiveEntry entry in _zip.Entries)
            {
                sum += entry.Length;
                if (!IsPlainName(entry.FullName) || !IsPlainFile(entry) || !_entries.TryAdd(entry.FullName, entry))
                    throw new InvalidDataException($"{Path.GetFileName(file)} holds a file that isn't allowed: {entry.FullName}");
                if (entry.Length > LargestFile || sum > LargestSum)
                    throw new InvalidDataException($"{Path.GetFileName(file)} is too large when unpacked");
            }
        }
        catch
        {
            _zip.Dispose();
            throw;
        }
    }

    /// <summary>Opens an archive after comparing its size and hash with its entry in the catalogue.</summary>
    /// <exception cref="InvalidDataException">The archive differs from the catalogue, is damaged, or isn't safe.</exception>
    public static BundleArchive Open(string file, BundleEntry expected)
    {
        using (FileStream stream = File.OpenRead(file))
        {
            if (stream.Length != expected.Size
                || !Convert.ToHexStringLower(SHA256.HashData(stream)).Equals(expected.Sha256, StringComparison.OrdinalIgnoreCase))
                throw new InvalidDataException($"{Path.GetFileName(file)} isn't what the catalogue promised");
        }

        return new BundleArchive(file);
    }

    public Stream? Open(string path) => _entries.TryGetValue(path, out ZipArchiveEntry? entry) ? new MemoryStream(Read(entry), false) : null;

    public void Dispose()
    {
        lock (_lock) // Another thread may still be reading.
            _zip.Dispose();
    }

    private byte[] Read(ZipArchiveEntry entry)
    {
        var bytes = new byte[entry.Length];
        lock (_lock) // All entries share one stream, so only one thread may read at a time.
        {
            using Stream stream = entry.Open(); // Never gives more than the length that the constructor has checked.
            try
            {
                stream.ReadExactly(bytes);
            }
            catch (EndOfStreamException e)
            {
                throw new InvalidDataException($"{entry.FullName} is shorter than it says", e);
            }
        }

        return bytes;
    }

    /// <summary>Whether the name is a relative path of harmless letters, which can't lead out of the bundle's folder on any system.</summary>
    private static bool IsPlainName(string name) => name.Split('/').All(part =>
        part.Length > 0 && part[0] is not ('.' or ' ') && part[^1] is not ('.' or ' ')
            && part.All(c => char.IsAsciiLetterOrDigit(c) || c is '-' or '_' or '.' or ' '));

    /// <summary>Whether the entry is an ordinary file, and no link or device.</summary>
    private static bool IsPlainFile(ZipArchiveEntry entry) => ((entry.ExternalAttributes >> 16) & 0xF000) is 0 or 0x8000;
}

/// <summary>An entry in <c>catalogue.json</c>, the list of all bundles that can be downloaded.</summary>
/// <param name="Name">
/// <c>common</c>, <c>news</c>, the number of a level, such as <c>716</c>, or the name of a small game's folder. <c>716/texts</c> is a bundle with only the
/// texts of that level.
/// </param>
/// <param name="File">The archive's file name.</param>
/// <param name="Size">Size of the archive in bytes.</param>
/// <param name="Sha256">Hash of the archive in hexadecimal digits. Empty if the archive isn't made yet; then the size is only an estimate.</param>
public sealed record BundleEntry(string Name, string File, long Size, string Sha256)
{
    public const string Catalogue = "catalogue.json";

    /// <summary>Name of the bundle with the news that the game shows: lists and pages in its folder <c>pages</c>, and pictures.</summary>
    public const string News = "news";
}
