namespace Game.Tests;

/// <summary>Folders from which the tests read, and temporary ones to write to.</summary>
internal static class Project
{
    /// <summary>The project's root folder.</summary>
    public static string Folder { get; } = FindFolder();

    /// <summary>The folder with the content that <c>workbench build</c> has made.</summary>
    public static string Content => Path.Combine(Folder, "build/content") is var content && Directory.Exists(content) ? content
        : throw new DirectoryNotFoundException("There is no content yet. Run ./workbench build first.");

    /// <summary>Makes a temporary folder, which is deleted when the tests have ended.</summary>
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
