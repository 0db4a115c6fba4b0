namespace ArtKit;

/// <summary>Finds the folder that has palette.txt and the shared pictures. Paths in SVG files that begin with a slash start there.</summary>
public static class ArtFolder
{
    private const string Palette = "palette.txt";

    /// <summary>Finds the nearest folder with a palette.txt: this one, one above it, or a folder <c>art</c> within one of these.</summary>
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

    /// <summary>Turns a path in an SVG file of this folder into a full path.</summary>
    public static string Find(string folder, string address) =>
        Path.GetFullPath(address.StartsWith('/') ? Path.Combine(Above(folder), address[1..]) : Path.Combine(folder, address));
}
