using System.Security.Cryptography;

namespace Workbench.Build;

internal static class FileHashes
{
    public static string[] Code(string folder) => Directory.GetFiles(folder, "*.cs");

    /// <summary>Changes when the code does. A compiled program would also change with its settings and place.</summary>
    public static string OfCode(string[] files) =>
        Convert.ToHexStringLower(Together(files.Order(StringComparer.Ordinal).Select(file => SHA256.HashData(File.ReadAllBytes(file)))));

    /// <summary>Whether a program was compiled from the code as it is now: only then does the code's hash tell what it makes.</summary>
    public static bool IsCurrent(Type program, IEnumerable<string> code) =>
        code.All(file => File.GetLastWriteTimeUtc(file) <= File.GetLastWriteTimeUtc(program.Assembly.Location));

    public static byte[] Together(IEnumerable<byte[]> hashes) => SHA256.HashData([.. hashes.SelectMany(hash => hash)]);
}
