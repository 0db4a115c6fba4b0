using System.Globalization;
using System.IO.Compression;
using System.Security.Cryptography;
using Engine;

namespace Workbench.Build;

/// <summary>Packs built bundles into archives for players to fetch, with a catalogue. The same content gives the same bytes.</summary>
internal static class BundleWriter
{
    private static readonly DateTimeOffset _anyDay = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public static void Write(ProjectFolder project, Bundle[] bundles)
    {
        Directory.CreateDirectory(project.Bundles);
        BundleEntry[] entries = [.. bundles.AsParallel().AsOrdered().Select(bundle => Pack(bundle, project.Bundles))];
        File.WriteAllBytes(Path.Combine(project.Bundles, "catalogue.json"), BuildJson.Write(entries));
        foreach (BundleEntry entry in entries)
            Console.WriteLine($"{entry.File}: {entry.Size / 1e6:0.0} MB");
    }

    private static BundleEntry Pack(Bundle bundle, string folder)
    {
        string name = FileName(bundle.Name), path = Path.Combine(folder, name);
        using (var zip = new ZipArchive(File.Create(path), ZipArchiveMode.Create))
        {
            foreach (string file in Directory.GetFiles(bundle.Output, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
                Add(zip, file, Path.GetRelativePath(bundle.Output, file).Replace('\\', '/'));
        }

        new BundleArchive(path).Dispose(); // What the game would refuse must fail here.
        using FileStream packed = File.OpenRead(path);
        return new BundleEntry(bundle.Name, name, packed.Length, Convert.ToHexStringLower(SHA256.HashData(packed)));
    }

    private static void Add(ZipArchive zip, string file, string name)
    {
        bool isPacked = Path.GetExtension(file) is ".png" or ".webp" or ".ogg";
        ZipArchiveEntry entry = zip.CreateEntry(name, isPacked ? CompressionLevel.NoCompression : CompressionLevel.SmallestSize);
        entry.LastWriteTime = _anyDay;
        using Stream to = entry.Open(), from = File.OpenRead(file);
        from.CopyTo(to);
    }

    /// <summary>The game knows a level's archive by this name.</summary>
    private static string FileName(string bundle) =>
        int.TryParse(bundle, CultureInfo.InvariantCulture, out int level) ? $"quor1level{level}_scenes_all.bundle" : $"{bundle}.bundle";
}
