using System.Runtime.InteropServices;
using Engine;

namespace Game;

/// <summary>Finds out whether a copy for players has the native libraries that it needs. Without one of them, the program would end without a word.</summary>
internal static class NativeLibraries
{
    /// <summary>What Linux has to bring, by the names of packages, each with the files that can stand for it.</summary>
    private static readonly (string Name, string[] Files)[] _ofSystem =
    [
        ("OpenSSL", ["libssl.so.3", "libssl.so.1.1"]),
        ("fontconfig", ["libfontconfig.so.1"]),
    ];

    /// <summary>What lies beside the program, as it is called on Windows.</summary>
    private static readonly string[] _own = ["SDL3", "libSkiaSharp", "libHarfBuzzSharp", "e_sqlite3"];

    /// <summary>What is missing, and what the player can do. Null if nothing is.</summary>
    public static string? Trouble
    {
        get
        {
            // Those of the system come first, as libSkiaSharp can't be loaded without fontconfig.
            string[] ofSystem = !OperatingSystem.IsLinux() ? []
                : [.. _ofSystem.Where(library => !Array.Exists(library.Files, file => NativeLibrary.TryLoad(file, out _))).Select(library => library.Name)];
            if (ofSystem.Length > 0)
                return $"{GameStart.Title} needs {string.Join(", ", ofSystem)}. Please install it first.";

            string[] own = [.. _own.Where(name => !NativeLibrary.TryLoad(name, typeof(App).Assembly, null, out _)).Select(FileOf)];
            return own.Length == 0 ? null
                : $"""
                {GameStart.Title} can't start without {string.Join(", ", own)}.
                That belongs in {AppContext.BaseDirectory}, but is missing or can't be opened.
                Perhaps a virus scanner has taken it away. Please unpack the whole download again.
                """; // In lines, as some dialogs are as wide as their text.
        }
    }

    private static string FileOf(string name) => OperatingSystem.IsWindows() ? $"{name}.dll"
        : (name.StartsWith("lib", StringComparison.Ordinal) ? name : $"lib{name}") + (OperatingSystem.IsMacOS() ? ".dylib" : ".so");
}
