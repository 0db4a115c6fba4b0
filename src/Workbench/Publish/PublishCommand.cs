using System.Diagnostics;
using Engine;
using Game;
using Workbench.Build;

namespace Workbench.Publish;

/// <summary>The command <c>publish</c>: makes a copy of the game for players, with all content. Players needn't have .NET to run it.</summary>
internal static class PublishCommand
{
    public static int Run(string[] args)
    {
        if (args is not [var system, var folder])
            throw new AuthorException("For which system, and where to? Such as: win-x64 /tmp/game. There are linux-x64, linux-arm64, osx-arm64 and others");
        if (Directory.Exists(folder) && Directory.EnumerateFileSystemEntries(folder).Any())
            throw new AuthorException($"There is something in {folder} already.");

        ProjectFolder project = ProjectFolder.Find();
        ContentBuild.Require(project);
        var copy = new PlayersCopy(system, Path.GetFullPath(folder));
        var icon = new ProgramIcon(project);
        AddProgram(project, copy, icon);
        AddContent(project, copy.Data);
        File.WriteAllText(Path.Combine(copy.Data, "licences.txt"), Licences.Collect(Path.Combine(project.Root, "src", "Game", "obj", "project.assets.json")));
        copy.Complete(icon);
        Console.WriteLine($"{GameStart.Title} is in {copy.Folder}.");
        return 0;
    }

    private static void AddProgram(ProjectFolder project, PlayersCopy copy, ProgramIcon icon)
    {
        string iconFile = Path.Combine(project.BuildState, "icon.ico");
        File.WriteAllBytes(iconFile, icon.ForWindows());
        string[] words =
        [
            "publish", Path.Combine(project.Root, "src", "Game"), "-r", copy.System, "-o", copy.Programs,
            "-v", "quiet", "-clp:ErrorsOnly;NoSummary", $"-p:ApplicationIcon={iconFile}",
        ];
        using Process publish = Process.Start(new ProcessStartInfo("dotnet", words) { WorkingDirectory = project.Root })!;
        publish.WaitForExit();
        if (publish.ExitCode != 0)
            throw new AuthorException("The program can't be made.");
    }

    /// <summary>
    /// Copies all built content into the players' copy of the game. Only the news are packed into an archive, since the game downloads them from its own
    /// server.
    /// </summary>
    /// <param name="data">The folder in which the copy looks for its content.</param>
    private static void AddContent(ProjectFolder project, string data)
    {
        Bundle news = Array.Find(Bundle.All(project), bundle => bundle.Name == BundleEntry.News)!;
        foreach (string file in Directory.GetFiles(project.Built, "*", SearchOption.AllDirectories)
            .Where(file => !file.StartsWith(news.Output, StringComparison.Ordinal)))
        {
            string copy = Path.Combine(data, "content", Path.GetRelativePath(project.Built, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }

        string bundles = Path.Combine(data, "bundles");
        BundleEntry entry = BundleWriter.Write(bundles, news);
        File.WriteAllBytes(Path.Combine(bundles, BundleEntry.Catalogue), BuildJson.Write<BundleEntry[]>([entry]));
    }
}
