using System.Globalization;

namespace Server.Web;

/// <summary>Each connection counts as an open file, and systems allow only so many.</summary>
internal static class OpenFiles
{
    private const int ForTheRest = 300; // .NET itself has nearly 200, and there are the database and those who are turned away.

    /// <summary>How many connections fit, at most so many. Beyond that the server could take nobody in, and write nothing either.</summary>
    public static int RoomFor(int connections) => Allowed() is { } files ? Math.Clamp(files - ForTheRest, 1, connections) : connections;

    /// <summary>As "ulimit -Hn" says it, for .NET takes all that it may have. Null where nothing is known; Windows has no such limit.</summary>
    private static int? Allowed()
    {
        const string Told = "/proc/self/limits", Line = "Max open files";
        string? line = File.Exists(Told) ? File.ReadLines(Told).FirstOrDefault(line => line.StartsWith(Line, StringComparison.Ordinal)) : null;
        return int.TryParse(line?[Line.Length..].Split(' ', StringSplitOptions.RemoveEmptyEntries)[0], CultureInfo.InvariantCulture, out int files) ? files : null;
    }
}
