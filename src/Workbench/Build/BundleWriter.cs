using System.IO.Compression;
using System.Security.Cryptography;
using Engine;

namespace Workbench.Build;

/// <summary>Packs built bundles into archives that players download. If the content hasn't changed, neither do the archive's bytes.</summary>
internal static class BundleWriter
{
    private static readonly DateTimeOffset _fixedTime = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>Packs a bundle. Returns its entry for the catalogue, the list of bundles that players can download.</summary>
    /// <param name="folder">The folder in which the archive is written.</param>
    public static BundleEntry Write(string folder, Bundle bundle)
    {
        Directory.CreateDirectory(folder);
        string name = Catalogue.FileOf(bundle.Name), path = Path.Combine(folder, name), unfinished = path + ".new";
        using (var zip = new ZipArchive(File.Create(unfinished), ZipArchiveMode.Create))
        {
            foreach (string file in Directory.GetFiles(bundle.Output, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
                Add(zip, file, Path.GetRelativePath(bundle.Output, file).Replace('\\', '/'));
        }

        new BundleArchive(unfinished).Dispose(); // Opened as a test: this throws if the game would refuse the archive.
        string hash;
        long size;
        using (FileStream packed = File.OpenRead(unfinished))
            (hash, size) = (Convert.ToHexStringLower(SHA256.HashData(packed)), packed.Length);
        Disk.Replace(unfinished, path); // Replaced in one step, since a player may be downloading the old one.
        return new BundleEntry(bundle.Name, name, size, hash);
    }

    private static void Add(ZipArchive zip, string file, string name)
    {
        bool isCompressed = Path.GetExtension(file) is ".png" or ".webp" or ".ogg";
        ZipArchiveEntry entry = zip.CreateEntry(name, isCompressed ? CompressionLevel.NoCompression : CompressionLevel.SmallestSize);
        entry.LastWriteTime = _fixedTime;
        using Stream to = entry.Open(), from = File.OpenRead(file);
        from.CopyTo(to);
    }
}
