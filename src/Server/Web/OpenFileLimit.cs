using System.Globalization;

namespace Server.Web;

/// <summary>Keeps the server below the system's limit of open files, to which connections count, too.</summary>
internal static class OpenFileLimit
{
    private const int OtherFiles = 300; // .NET itself opens nearly 200. The others are for the database and for connections that are being rejected.

    /// <summary>
    /// Returns the wanted number of connections, or fewer if the system allows no more open files. With too many, the database couldn't open its files.
    /// </summary>
    public static int MaxConnections(int wanted) => SystemLimit() is { } files ? Math.Clamp(files - OtherFiles, 1, wanted) : wanted;

    /// <summary>
    /// How many files this process can open; null if unknown, or unlimited as on Windows. .NET has raised it to the hard limit ("ulimit -Hn").
    /// </summary>
    private static int? SystemLimit()
    {
        const string LimitsFile = "/proc/self/limits", Label = "Max open files";
        string? line = File.Exists(LimitsFile) ? File.ReadLines(LimitsFile).FirstOrDefault(line => line.StartsWith(Label, StringComparison.Ordinal)) : null;
        return int.TryParse(line?[Label.Length..].Split(' ', StringSplitOptions.RemoveEmptyEntries)[0], CultureInfo.InvariantCulture, out int files)
            ? files
            : null;
    }
}
