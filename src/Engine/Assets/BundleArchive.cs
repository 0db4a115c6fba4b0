using System.IO.Compression;
using System.Security.Cryptography;

namespace Engine;

/// <summary>
/// A bundle in one file, read where it lies. It came from the net, so nothing in it is believed: an archive that breaks a rule is refused
/// whole, before anything of it is used.
/// </summary>
public sealed class BundleArchive : IAssetSource, IDisposable
{
    private const long LargestFile = 256L << 20, LargestSum = 2L << 30;

    private readonly ZipArchive _zip;
    private readonly Dictionary<string, ZipArchiveEntry> _entries = new(StringComparer.OrdinalIgnoreCase); // As some disks do, so that no two become one.
    private readonly Lock _lock = new();

    /// <exception cref="InvalidDataException">It is damaged or tries a trick.</exception>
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

    /// <summary>Opens an archive only if it is the one that the catalogue promised.</summary>
    /// <exception cref="InvalidDataException">It is another one, is damaged or tries a trick.</exception>
    public static BundleArchive Open(string file, BundleEntry promised)
    {
        using (FileStream stream = File.OpenRead(file))
        {
            if (stream.Length != promised.Size || !Convert.ToHexStringLower(SHA256.HashData(stream)).Equals(promised.Sha256, StringComparison.OrdinalIgnoreCase))
                throw new InvalidDataException($"{Path.GetFileName(file)} isn't what the catalogue promised");
        }

        return new BundleArchive(file);
    }

    public Stream? Open(string path) => _entries.TryGetValue(path, out ZipArchiveEntry? entry) ? new MemoryStream(Read(entry), false) : null;

    public void Dispose()
    {
        lock (_lock) // Somebody may still be reading beside the game.
            _zip.Dispose();
    }

    private byte[] Read(ZipArchiveEntry entry)
    {
        var bytes = new byte[entry.Length];
        lock (_lock) // All entries are read through one file.
        {
            using Stream stream = entry.Open(); // Never gives more than the length that was checked.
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

    /// <summary>Folders and a file, of harmless letters: nothing that leads out of the folder on any system.</summary>
    private static bool IsPlainName(string name) => name.Split('/').All(part =>
        part.Length > 0 && part[0] is not ('.' or ' ') && part[^1] is not ('.' or ' ') && part.All(c => char.IsAsciiLetterOrDigit(c) || c is '-' or '_' or '.' or ' '));

    private static bool IsPlainFile(ZipArchiveEntry entry) => ((entry.ExternalAttributes >> 16) & 0xF000) is 0 or 0x8000;
}

/// <summary>A line of <c>catalogue.json</c>, the list of all bundles that can be fetched.</summary>
/// <param name="Name">The level, or <c>common</c>; with <c>/texts</c> at its end, the texts of a level alone.</param>
/// <param name="File">The archive's file name.</param>
/// <param name="Sha256">Of the archive, in hexadecimal digits. Empty if it isn't made yet; its size is then the usual one.</param>
public sealed record BundleEntry(string Name, string File, long Size, string Sha256)
{
    public const string Catalogue = "catalogue.json";

    /// <summary>The bundle that holds what is new: lists and pages in its folder <c>pages</c>, and pictures.</summary>
    public const string News = "news";
}
