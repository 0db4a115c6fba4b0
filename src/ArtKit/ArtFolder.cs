namespace ArtKit;

/// <summary>
/// Finds the folder that has palette.txt, the list of colours, and the shared pictures. Paths in SVG files that begin with a slash start there.
/// </summary>
public static class ArtFolder
{
    private const string Palette = "palette.txt";

    /// <summary>
    /// Finds the nearest folder with a palette.txt: this one, one above it, or a folder <c>art</c> within one of these. Throws if there is none.
    /// </summary>
    public static string Above(string folder)
    {
        for (string? at = folder; at != null; at = Path.GetDirectoryName(at))
        {
            if (File.Exists(Path.Combine(at, Palette)))
                return at;
            if (File.Exists(Path.Combine(at, "art", Palette)))
                return Path.Combine(at, "art");
        }

        throw new FileNotFoundException($"no {Palette} in or above {folder}");
    }

    /// <summary>Converts a path that an SVG file refers to into a full path.</summary>
    /// <param name="folder">The folder of the SVG file.</param>
    /// <param name="address">A path from that folder or, if it begins with a slash, from the folder with palette.txt.</param>
    public static string Find(string folder, string address) =>
        Path.GetFullPath(address.StartsWith('/') ? Path.Combine(Above(folder), address[1..]) : Path.Combine(folder, address));
}
