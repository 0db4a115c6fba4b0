using System.IO.Compression;
using System.Security.Cryptography;
using Engine;

namespace Workbench.Build;

/// <summary>Packs built bundles into archives for players to fetch. The same content gives the same bytes.</summary>
internal static class BundleWriter
{
    private static readonly DateTimeOffset _anyDay = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <param name="folder">Gets the archive.</param>
    public static BundleEntry Write(string folder, Bundle bundle)
    {
        Directory.CreateDirectory(folder);
        string name = Catalogue.FileOf(bundle.Name), path = Path.Combine(folder, name), half = path + ".new";
        using (var zip = new ZipArchive(File.Create(half), ZipArchiveMode.Create))
        {
            foreach (string file in Directory.GetFiles(bundle.Output, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
                Add(zip, file, Path.GetRelativePath(bundle.Output, file).Replace('\\', '/'));
        }

        new BundleArchive(half).Dispose(); // What the game would refuse must fail here.
        string hash;
        long size;
        using (FileStream packed = File.OpenRead(half))
            (hash, size) = (Convert.ToHexStringLower(SHA256.HashData(packed)), packed.Length);
        File.Move(half, path, true); // A player may be fetching the old one.
        return new BundleEntry(bundle.Name, name, size, hash);
    }

    private static void Add(ZipArchive zip, string file, string name)
    {
        bool isPacked = Path.GetExtension(file) is ".png" or ".webp" or ".ogg";
        ZipArchiveEntry entry = zip.CreateEntry(name, isPacked ? CompressionLevel.NoCompression : CompressionLevel.SmallestSize);
        entry.LastWriteTime = _anyDay;
        using Stream to = entry.Open(), from = File.OpenRead(file);
        from.CopyTo(to);
    }
}
