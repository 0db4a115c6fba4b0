using Workbench.Build;

namespace Workbench;

/// <summary>The folders of a checkout of this project: that of the authors' files, and those of the built content.</summary>
/// <param name="Root">The folder that holds <c>content</c>.</param>
public sealed record ProjectFolder(string Root)
{
    public string Content => Path.Combine(Root, "content");
    public string Built => Path.Combine(Root, "build", "content");

    /// <summary>Folder of the archives that players download.</summary>
    public string Bundles => Path.Combine(Root, "build", "bundles");

    /// <summary>Folder in which a build saves what the next one must know, such as hashes of the sources.</summary>
    public string BuildState => Path.Combine(Root, "build", "memory");

    /// <summary>A cache of built files, which all checkouts on this machine share. It stays empty unless <see cref="Find"/> has made this object.</summary>
    public BuildCache Cache { get; init; } = new(null);

    /// <summary>Prints the progress of a build for a person or another program that waits for it; null if there is none.</summary>
    public BuildProgress? Progress { get; init; }

    /// <summary>Converts a path to the form that messages show: relative to the project's folder, with slashes on all systems.</summary>
    public string Shown(string path) => Path.GetRelativePath(Root, path).Replace('\\', '/');

    /// <summary>Waits until no other build runs in this checkout. Further builds then wait until the result is disposed.</summary>
    public IDisposable Lock()
    {
        Directory.CreateDirectory(BuildState);
        for (int tries = 1; ; tries++)
        {
            try
            {
                return new FileStream(Path.Combine(BuildState, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (File.Exists(Path.Combine(BuildState, "lock")))
            {
                if (tries == 10)
                    Console.Error.WriteLine("Another build is running in this folder, perhaps for a game that is open. Waiting for its end …");
                Thread.Sleep(100);
            }
        }
    }

    /// <summary>Finds the checkout that contains the current folder.</summary>
    /// <exception cref="AuthorException">The current folder is in no checkout.</exception>
    public static ProjectFolder Find()
    {
        for (string? at = Directory.GetCurrentDirectory(); at != null; at = Path.GetDirectoryName(at))
        {
            if (File.Exists(Path.Combine(at, "content", "art", "palette.txt")))
                return new ProjectFolder(at) { Cache = BuildCache.ForUser(), Progress = BuildProgress.ForTerminal() };
        }

        throw new AuthorException("Run this inside the project's folder.");
    }
}
