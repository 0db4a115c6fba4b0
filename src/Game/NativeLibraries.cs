using System.Runtime.InteropServices;
using Engine;

namespace Game;

/// <summary>
/// Checks at the start whether the native libraries can be loaded. Without this check, the program would end without a message if one is missing.
/// </summary>
internal static class NativeLibraries
{
    /// <summary>Libraries that players must install on Linux: the name that the message shows, and possible file names, of which one must exist.</summary>
    private static readonly (string Name, string[] Files)[] _systemLibraries =
    [
        ("OpenSSL", ["libssl.so.3", "libssl.so.1.1"]),
        ("fontconfig", ["libfontconfig.so.1"]),
    ];

    /// <summary>Libraries that come with the game, by their file names on Windows without ".dll".</summary>
    private static readonly string[] _ownLibraries = ["SDL3", "libSkiaSharp", "libHarfBuzzSharp", "e_sqlite3"];

    /// <summary>A message that tells the player which libraries are missing and what to do. Null if all can be loaded.</summary>
    public static string? Problem
    {
        get
        {
            // The system's libraries are checked first, because libSkiaSharp can't be loaded without fontconfig.
            string[] ofSystem = !OperatingSystem.IsLinux() ? []
                : [.. _systemLibraries.Where(library => !Array.Exists(library.Files, file => NativeLibrary.TryLoad(file, out _))).Select(library => library.Name)];
            if (ofSystem.Length > 0)
                return $"{GameStart.Title} needs {string.Join(", ", ofSystem)}. Please install it first.";

            string[] own = [.. _ownLibraries.Where(name => !NativeLibrary.TryLoad(name, typeof(App).Assembly, null, out _)).Select(FileOf)];
            return own.Length == 0 ? null
                : $"""
                {GameStart.Title} can't start without {string.Join(", ", own)}.
                That belongs in {AppContext.BaseDirectory}, but is missing or can't be opened.
                Perhaps a virus scanner has taken it away. Please unpack the whole download again.
                """; // With line breaks, because some systems make the dialog as wide as its text.
        }
    }

    private static string FileOf(string name) => OperatingSystem.IsWindows() ? $"{name}.dll"
        : (name.StartsWith("lib", StringComparison.Ordinal) ? name : $"lib{name}") + (OperatingSystem.IsMacOS() ? ".dylib" : ".so");
}
