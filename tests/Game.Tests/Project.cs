namespace Game.Tests;

/// <summary>Where the tests find what they read.</summary>
internal static class Project
{
    public static string Folder { get; } = FindFolder();

    /// <summary>What <c>workbench build</c> has made.</summary>
    public static string Content => Path.Combine(Folder, "build/content");

    /// <summary>A folder that is gone when the tests have ended.</summary>
    public static string MakeFolder()
    {
        string folder = Directory.CreateTempSubdirectory("game-tests").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        return folder;
    }

    private static string FindFolder()
    {
        string folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Adventure.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The tests have to lie in the project's folder.");
        return folder;
    }
}
