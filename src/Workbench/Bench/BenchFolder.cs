namespace Workbench.Bench;

/// <summary>
/// Makes temporary folders for saved games. The command <c>bench</c> starts the game with them, so that the author's own saved game stays as it is.
/// </summary>
internal static class BenchFolder
{
    /// <summary>Returns the path for a new, empty folder. The game creates it, and it is deleted when this process ends.</summary>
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
