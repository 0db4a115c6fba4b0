using System.Security.Cryptography;
using System.Text;

namespace Workbench.Build;

/// <summary>Hashes of source code, by which builds notice that a kind of content must be made anew.</summary>
internal static class FileHashes
{
    /// <summary>Returns the paths of the C# files that lie directly in a folder. They begin with the folder's own path.</summary>
    public static string[] CodeFiles(string folder) => Directory.GetFiles(folder, "*.cs");

    /// <summary>
    /// Hash of the contents of source files. It is used instead of a hash of the compiled program, which also changes with the build's settings and folder.
    /// Lines that hold only a comment don't count, so that a reworded comment doesn't make all pictures or sounds anew.
    /// </summary>
    public static string OfCode(string[] paths) =>
        Convert.ToHexStringLower(Combine(paths.Order(StringComparer.Ordinal).Select(path => SHA256.HashData(Encoding.UTF8.GetBytes(WithoutComments(path))))));

    /// <summary>
    /// Whether the assembly that contains a type was compiled after these source files were last saved. If not, it does something else than the files say, and
    /// what it makes must not be cached under their hash.
    /// </summary>
    /// <param name="program">Any type in the assembly.</param>
    public static bool IsCurrent(Type program, IEnumerable<string> code) =>
        code.All(file => File.GetLastWriteTimeUtc(file) <= File.GetLastWriteTimeUtc(program.Assembly.Location));

    public static byte[] Combine(IEnumerable<byte[]> hashes) => SHA256.HashData([.. hashes.SelectMany(hash => hash)]);

    private static string WithoutComments(string file) =>
        string.Join('\n', File.ReadLines(file).Where(line => !line.AsSpan().TrimStart().StartsWith("//", StringComparison.Ordinal)));
}
