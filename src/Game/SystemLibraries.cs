using System.Runtime.InteropServices;

namespace Game;

/// <summary>What a copy for players takes from a Linux desktop. Where one is missing, the program would end without a word.</summary>
internal static class SystemLibraries
{
    private static readonly (string Name, string[] Files)[] _needed =
    [
        ("OpenSSL", ["libssl.so.3", "libssl.so.1.1"]),
        ("fontconfig", ["libfontconfig.so.1"]),
    ];

    /// <summary>As packages are called; empty if all is there.</summary>
    public static string Missing => OperatingSystem.IsLinux()
        ? string.Join(", ", _needed.Where(library => !Array.Exists(library.Files, file => NativeLibrary.TryLoad(file, out _))).Select(library => library.Name))
        : "";
}
