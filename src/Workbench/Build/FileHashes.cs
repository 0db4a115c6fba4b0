using System.Security.Cryptography;

namespace Workbench.Build;

internal static class FileHashes
{
    /// <summary>Changes when the code in a folder does. A compiled program would also change with its settings and place.</summary>
    public static string OfCode(string folder) =>
        Convert.ToHexStringLower(Together(Directory.GetFiles(folder, "*.cs").Order(StringComparer.Ordinal).Select(file => SHA256.HashData(File.ReadAllBytes(file)))));

    public static byte[] Together(IEnumerable<byte[]> hashes) => SHA256.HashData([.. hashes.SelectMany(hash => hash)]);
}
