namespace ArtKit;

/// <summary>The folder that holds palette.txt and what all pictures share. An address that begins with a slash is counted from there.</summary>
public static class ArtFolder
{
    private const string Mark = "palette.txt";

    /// <summary>The nearest one: above a picture, or named <c>art</c> beside a folder above it.</summary>
    public static string Above(string folder)
    {
        for (string? at = folder; at != null; at = Path.GetDirectoryName(at))
        {
            if (File.Exists(Path.Combine(at, Mark)))
                return at;
            if (File.Exists(Path.Combine(at, "art", Mark)))
                return Path.Combine(at, "art");
        }

        throw new FileNotFoundException($"no {Mark} in or above {folder}");
    }

    /// <summary>The file that an address in a picture means.</summary>
    public static string Find(string folder, string address) =>
        Path.GetFullPath(address.StartsWith('/') ? Path.Combine(Above(folder), address[1..]) : Path.Combine(folder, address));
}
