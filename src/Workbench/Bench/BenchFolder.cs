namespace Workbench.Bench;

/// <summary>Makes folders in which measured games save.</summary>
internal static class BenchFolder
{
    /// <summary>Returns a new folder. It is deleted when the process ends.</summary>
    public static string New()
    {
        string outer = Directory.CreateTempSubdirectory("bench").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Remove(outer);
        return Path.Combine(outer, "saves"); // A folder within, since the game also writes files beside its saves.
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
