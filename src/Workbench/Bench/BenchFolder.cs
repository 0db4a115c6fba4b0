namespace Workbench.Bench;

/// <summary>Where a measured game saves.</summary>
internal static class BenchFolder
{
    /// <summary>An empty one, which goes when the process does.</summary>
    public static string New()
    {
        string outer = Directory.CreateTempSubdirectory("bench").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Remove(outer);
        return Path.Combine(outer, "saves"); // The game keeps more beside it.
    }

    private static void Remove(string folder)
    {
        try
        {
            Directory.Delete(folder, true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"{folder} is left behind: {e.Message}");
        }
    }
}
