using System.Security.Cryptography;

namespace Workbench.Build;

/// <summary>Hashes by which builds find out what has changed.</summary>
internal static class FileHashes
{
    /// <summary>The C# files that lie directly in a folder.</summary>
    public static string[] CodeFiles(string folder) => Directory.GetFiles(folder, "*.cs");

    /// <summary>Hash of source files' contents. The compiled program isn't hashed, since it also changes with its settings and folder.</summary>
    public static string OfCode(string[] files) =>
        Convert.ToHexStringLower(Combine(files.Order(StringComparer.Ordinal).Select(file => SHA256.HashData(File.ReadAllBytes(file)))));

    /// <summary>Whether a type's program was compiled after these source files were saved. Only then does their hash tell what it makes.</summary>
    public static bool IsCurrent(Type program, IEnumerable<string> code) =>
        code.All(file => File.GetLastWriteTimeUtc(file) <= File.GetLastWriteTimeUtc(program.Assembly.Location));

    public static byte[] Combine(IEnumerable<byte[]> hashes) => SHA256.HashData([.. hashes.SelectMany(hash => hash)]);
}
