using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Engine.Tests.Assets;

public sealed class BundleArchiveTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("bundle").FullName;

    private string File => Path.Combine(_folder, "level.bundle");

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void Files_are_read_and_an_archive_of_another_size_or_hash_is_refused()
    {
        Pack("scenes/Quor_716.pack", "scenes/Earned Coins/Manager.pack", "pictures.json");
        byte[] bytes = System.IO.File.ReadAllBytes(File);
        var promised = new BundleEntry("716", "level.bundle", bytes.Length, Convert.ToHexStringLower(SHA256.HashData(bytes)));
        using (var bundle = BundleArchive.Open(File, promised))
        {
            using Stream? scene = bundle.Open("scenes/Quor_716.pack");
            Assert.Equal("scenes/Quor_716.pack", new StreamReader(scene!).ReadToEnd());
            Assert.Null(bundle.Open("scenes"));
        }

        Assert.Throws<InvalidDataException>(() => BundleArchive.Open(File, promised with { Size = promised.Size + 1 }));
        bytes[^30] ^= 1;
        System.IO.File.WriteAllBytes(File, bytes);
        Assert.Throws<InvalidDataException>(() => BundleArchive.Open(File, promised));
    }

    // On Windows and macOS, these two names are the same file.
    [Theory]
    [InlineData("../outside.txt")]
    [InlineData("/etc/outside.txt")]
    [InlineData("pictures/../../outside.txt")]
    [InlineData("C:outside.txt")]
    [InlineData("pictures\\..\\..\\outside.txt")]
    [InlineData("hall.png", "Hall.png")]
    public void An_archive_with_unsafe_or_ambiguous_file_names_is_refused(params string[] names)
    {
        Pack(names);
        Assert.Throws<InvalidDataException>(() => new BundleArchive(File));
    }

    [Fact]
    public void An_archive_with_a_symbolic_link_is_refused()
    {
        Pack("hall.png");
        using (ZipArchive zip = ZipFile.Open(File, ZipArchiveMode.Update))
            zip.Entries[0].ExternalAttributes = unchecked((int)0xA1FF0000);
        Assert.Throws<InvalidDataException>(() => new BundleArchive(File));
    }

    [Fact]
    public void Opening_a_file_that_is_shorter_than_the_archive_says_fails()
    {
        Pack("hall.png");
        byte[] bytes = System.IO.File.ReadAllBytes(File);
        int directory = bytes.AsSpan().IndexOf("PK\u0001\u0002"u8);
        bytes[directory + 24] = 200; // Changes the unpacked size in the archive's directory.
        System.IO.File.WriteAllBytes(File, bytes);
        using var bundle = new BundleArchive(File);
        Assert.Throws<InvalidDataException>(() => bundle.Open("hall.png"));
    }

    /// <summary>Writes an archive with these files. Each holds its own name as text.</summary>
    private void Pack(params string[] names)
    {
        using ZipArchive zip = ZipFile.Open(File, ZipArchiveMode.Create);
        foreach (string name in names)
        {
            using Stream stream = zip.CreateEntry(name).Open();
            stream.Write(Encoding.UTF8.GetBytes(name));
        }
    }
}
